import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { fmtDT } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { InclusionRecord } from './records';
import { changeInclusion } from './requests';

type Props = {
  pid: number;
  query: DataQuery<InclusionRecord>;
  tell: (text: string) => void;
  last: NonNullable<InclusionRecord['undo']>;
};

/** Who changed the inclusion last; it can be taken back. */
export function LastChange({ pid, query, tell, last }: Props) {
  const { by, at } = last;
  const n = numberText(toNumber(last.n));

  async function undo() {
    if (!(await confirm(wt('kp.undo'), wt('kp.undo_q', { n }), wt('kp.undo')))) return;
    const reply = await asSeen({
      shown: { undo: last },
      look: query.look,
      read: ({ undo }: Pick<InclusionRecord, 'undo'>) => ({ undo: undo ?? null }),
      wanted: { undo: null },
      send: () => query.change(() => changeInclusion(pid, 'undo', {}), 'reply'),
      tell: () => t('Bu arada bir şey değişti. Bakıp yeniden onaylayın.'),
    });
    tell(wt('kp.undone', { n: reply ? numberText(toNumber(reply.changed)) : n }));
  }

  return (
    <Panel>
      <TrText style={WT.text}>{wt('kp.undo_last', { n, by, at: fmtDT(at) })}</TrText>
      <Row style={{ marginTop: 8 }}>
        <Button title={wt('kp.undo')} onPress={undo} />
      </Row>
    </Panel>
  );
}
