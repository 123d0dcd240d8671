import { wt } from '@/core/server/webDict';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { riskLevel } from './rules';

const TONES = { red: 'bad', yellow: 'soon', green: 'done' };

/** Probability times impact. */
export const Score = ({ score }: { score: number }) => <Tag text={String(score)} tone={TONES[riskLevel(score)]} />;

export const ScoreLine = ({ prob, impact }: { prob: number; impact: number }) => (
  <Row>
    <TrText style={WT.body}>{wt('risk.f_score')}:</TrText>
    <Score score={prob * impact} />
    <TrText style={WT.r}>{wt(`risk.lv_${riskLevel(prob * impact)}`)}</TrText>
  </Row>
);
