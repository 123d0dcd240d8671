import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { riskLevel } from './rules';

const TONES = { red: 'bad', yellow: 'soon', green: 'done' };

/** Probability times impact. */
export const Score = ({ score }: { score: number }) => (
  <Tag text={numberText(score)} tone={TONES[riskLevel(score)]} style={styles.score} />
);

export const ScoreLine = ({ prob, impact }: { prob: number; impact: number }) => (
  <Row>
    <TrText style={WT.body}>{wt('risk.f_score')}:</TrText>
    <Score score={prob * impact} />
    <TrText style={WT.note}>{wt(`risk.lv_${riskLevel(prob * impact)}`)}</TrText>
  </Row>
);

// One width for all: the texts beside them stand in line.
const styles = StyleSheet.create({ score: { minWidth: 34 * letterScale(), alignItems: 'center' } });
