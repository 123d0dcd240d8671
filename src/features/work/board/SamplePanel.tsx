import { StyleSheet } from 'react-native';
import { f0, fmtN } from '@/core/figures';
import { decimalText } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { sampleRate } from '@/features/quality/model/sampleRate';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { Panel } from '@/shell/kit/Panel';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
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
  const { values, edit, save } = useDraft(`board rate ${pid}`, { typed: decimalText(board.rate) });

  async function saveRate() {
    const rate = sampleRate(values.typed, wt('hg.aw_rate'));
    await save(() => api<object>(`/api/awform.php?a=rate_save&pid=${pid}`, { rate }));
    tell(wt('common.saved'));
    await data.reload();
  }

  return (
    <Panel bodyStyle={styles.body}>
      <TrText role="heading" style={WT.h3}>
        {wt('hg.aw_qorder')}
      </TrText>
      <TrText style={WT.r}>{wt('hg.aw_qorder_s')}</TrText>
      {board.can.rate && (
        <Row style={styles.rate}>
          <TextField
            label={wt('hg.aw_rate')}
            keyboardType="decimal-pad"
            value={values.typed}
            onChangeText={typed => edit({ typed })}
            style={styles.field}
          />
          <Button title={wt('common.save')} onPress={saveRate} />
        </Row>
      )}
      <TrText style={WT.bodyB}>
        {wt('hg.aw_rate_line', { n: f0(sample.n), r: fmtN(board.rate), t: f0(sample.tot) })}
      </TrText>
      <TrText style={WT.r}>
        {dotted(...sample.plan.map(({ stage, picks }) => `${stage || wt('hg.no_stage')}: ${picks}`))}
      </TrText>
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 4 }, rate: { alignItems: 'flex-end' }, field: { flex: 1 } });
