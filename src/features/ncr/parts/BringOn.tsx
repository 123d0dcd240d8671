import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { Check } from '@/shell/kit/Check';
import { hasCtl, hasStart } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrMulti, NcrPart } from '../records';
import { lastStage, nextText, WAITING } from './rules';
import type { Selection } from './useSelection';

type Props = NcrPieceProps & {
  multi: NcrMulti;
  tab: string;
  listed: readonly NcrPart[];
  selection: Selection<number>;
};

/** Accepts the selected parts of a tab, or sends them on to the next stage. */
export function BringOn({ record, multi, actions, tab, listed, selection }: Props) {
  const { selected, select, drop } = selection;
  const isCheck = tab === WAITING;
  const chosen = listed.filter(({ id }) => selected.has(id));
  const isAll = chosen.length === listed.length;
  const title = isCheck ? wt('ncr.ck_bulk_ok') : nextText(Number(tab), multi);

  async function bringOn() {
    const ids = chosen.map(({ id }) => id);
    const lacksPhoto = (part: NcrPart) => (isCheck ? !hasCtl(part) : tab === '0' && !hasStart(part));
    const n = chosen.filter(lacksPhoto).length;
    if (n && !(await confirm(wt(isCheck ? 'ncr.ph_qk_n' : 'ncr.ph_q0_n', { n })))) return;
    await (isCheck
      ? actions.change('parts_review', { ids, ok: 1, note: '' })
      : actions.change('parts_stage', { ids, stage: Math.min(Number(tab) + 1, lastStage(multi)) }));
    drop(ids);
    await say(wt(isCheck ? 'ncr.ck_ok_t' : 'ncr.saved', { c: record.code }));
  }

  return (
    <Row style={{ flexWrap: 'nowrap', justifyContent: 'space-between' }}>
      <Check
        label={wt('ncr.ck_all_sel')}
        value={isAll}
        onChange={isOn => select(isOn ? listed.map(({ id }) => id) : [])}
      />
      <Button
        kind="pri"
        title={chosen.length ? `${title} (${chosen.length})` : title}
        disabled={!chosen.length}
        onPress={bringOn}
      />
    </Row>
  );
}
