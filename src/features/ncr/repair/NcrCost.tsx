import { dt } from '@/core/dates';
import { say } from '@/core/dialogs';
import { n0 } from '@/core/figures';
import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Button } from '@/shell/kit/Button';
import { NoteBox } from '@/shell/kit/notices';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { money } from '../model/names';
import { checkFigures, typedFigure } from '../model/typed';
import type { NcrPieceProps } from '../pieces';
import type { NcrHours, NcrMulti } from '../records';
import { Line } from '../sheet/Line';
import { mayEdit } from '../sheet/rules';

const NO_HOURS: NcrHours = { h: 0, days: 0, people: 0, list: [] };

/** Of the days with hours, the latest ones are enough. */
const MOST_DAYS = 30;

const hoursText = (hours: unknown) => `${num(hours, 1)} ${wt('ncr.c_hs')}`;

/** As it is typed; the names are those of the request. */
const costForm = ({ hours_manual, rate, rate_set, other_cost }: NcrMulti) => ({
  hours_manual: typedFigure(hours_manual),
  rate_eur: rate_set ? typedFigure(rate) : '',
  cost: n0(other_cost) ? typedFigure(other_cost) : '',
});

type CostName = keyof ReturnType<typeof costForm>;

/** What the repair takes: hours from the timesheets and further ones, and what was bought. For records with `multi`. */
export function NcrCost({ record, actions }: NcrPieceProps) {
  const { key, code: c } = record;
  const multi = record.multi as NcrMulti;
  const { values, newer, edit, save, drop } = useDraft(`ncr ${key} cost`, costForm(multi));
  const canEdit = mayEdit(record);
  const { h, days: d, people: p, list } = multi.hours_pj ?? NO_HOURS;
  const isBooked = n0(h) !== 0;
  const labels: Record<CostName, string> = {
    hours_manual: wt('ncr.c_man'),
    rate_eur: `${wt('ncr.c_rate')} (€/${wt('ncr.c_hs')})`,
    cost: `${wt('ncr.c_other')} (€)`,
  };
  const names = Object.keys(labels) as CostName[];

  async function store() {
    checkFigures(names.map(name => [labels[name], values[name]]));
    await save(() => actions.change('extra_save', values));
    await say(wt('ncr.saved', { c }));
  }

  const field = (name: CostName, more?: { hint?: string; placeholder?: string }) => (
    <>
      <TextField
        label={labels[name]}
        inputMode="decimal"
        editable={canEdit}
        value={values[name]}
        onChangeText={typed => edit({ [name]: typed })}
        {...more}
      />
      <NewerNote text={newer[name]} onDrop={() => drop([name])} />
    </>
  );
  return (
    <>
      <TrText style={WT.bodyB}>
        {dotted(`${wt('ncr.c_pj')}: ${hoursText(h)}`, isBooked && wt('ncr.c_pj_s', { d, p }))}
      </TrText>
      {isBooked ? <NoteBox>{wt('ncr.pj_warn')}</NoteBox> : <TrText style={WT.cap}>{wt('ncr.c_pj_hint')}</TrText>}
      {list.slice(0, MOST_DAYS).map(day => (
        <TrText key={day.d} style={WT.r}>
          {dotted(dt(day.d), hoursText(day.h), wt('ncr.c_ppl', { n: day.n }))}
        </TrText>
      ))}
      {field('hours_manual', { hint: wt('ncr.c_man_hint') })}
      {field('rate_eur', { placeholder: typedFigure(multi.rate) })}
      {field('cost')}
      <Line label={wt('ncr.c_tot')} value={money(multi.total_cost)} />
      {canEdit && <Button kind="pri" title={wt('common.save')} onPress={store} />}
    </>
  );
}
