import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, shortNumber } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { RateField } from '../RateField';
import type { AwBoard, AwSample } from './records';
import type { useBoard } from './useBoard';

type Props = {
  pid: number;
  board: AwBoard;
  sample: AwSample;
  data: ReturnType<typeof useBoard>;
  tell: (message: string) => void;
};

/** How many pieces are picked for the full check, and how many that makes in each stage. */
export function SamplePanel({ pid, board, sample, data, tell }: Props) {
  return (
    <Panel bodyStyle={styles.body}>
      <TrText role="heading" style={WT.h3}>
        {wt('hg.aw_qorder')}
      </TrText>
      <TrText style={WT.note}>{wt('hg.aw_qorder_s')}</TrText>
      {board.can.rate && (
        <RateField
          pid={pid}
          label={wt('hg.aw_rate')}
          rate={board.rate}
          onSaved={() => {
            tell(wt('common.saved'));
            return data.reload();
          }}
        />
      )}
      <TrText style={WT.bodyB}>
        {wt('hg.aw_rate_line', {
          n: numberText(toNumber(sample.n)),
          r: shortNumber(board.rate),
          t: numberText(toNumber(sample.tot)),
        })}
      </TrText>
      <TrText style={WT.note}>
        {dotted(...sample.plan.map(({ stage, picks }) => `${stage || wt('hg.no_stage')}: ${picks}`))}
      </TrText>
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 4 } });
