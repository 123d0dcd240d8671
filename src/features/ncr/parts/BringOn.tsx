import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { hasCtl, hasStart, lastStage } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrMulti, NcrPart } from '../records';
import { decideParts } from './decide';
import { nextText, WAITING } from './rules';
import { needSaved } from './usePart';

type Props = NcrPieceProps & {
  multi: NcrMulti;
  tab: string;
  chosen: readonly NcrPart[];
  onDone(ids: number[]): void;
};

/** Accepts the selected parts of a tab, or sends them on to the next stage. */
export function BringOn({ record, multi, actions, tab, chosen, onDone }: Props) {
  const isCheck = tab === WAITING;
  const title = isCheck ? wt('ncr.ck_bulk_ok') : nextText(Number(tab), multi);

  async function bringOn() {
    needSaved(record, chosen);
    const ids = chosen.map(({ id }) => id);
    const lacksPhoto = (part: NcrPart) => (isCheck ? !hasCtl(part) : tab === '0' && !hasStart(part));
    const n = chosen.filter(lacksPhoto).length;
    if (n && !(await confirm(wt(isCheck ? 'ncr.ph_qk_n' : 'ncr.ph_q0_n', { n })))) return;
    await decideParts({ record, actions }, ids, isCheck ? 'ok' : Math.min(Number(tab) + 1, lastStage(multi)));
    onDone(ids);
    await say(wt(isCheck ? 'ncr.ck_ok_t' : 'ncr.saved', { c: record.code }));
  }

  return <Button kind="pri" title={`${title} (${chosen.length})`} onPress={bringOn} />;
}
