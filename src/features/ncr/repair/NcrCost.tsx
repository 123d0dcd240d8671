import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { keysOf } from '@/core/keys';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money, numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { NoteBox } from '@/kit/notices';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import { mergeFigure, plainFigures } from '../model/typed';
import type { NcrHours, NcrMulti } from '../records';
import { type FormProps, ncrForm } from '../sheet/form';
import { mayEdit } from '../sheet/rules';

const NO_HOURS: NcrHours = { h: 0, days: 0, people: 0, list: [] };

/** Of the days with hours, the latest ones are enough. */
const MOST_DAYS = 30;

const hoursText = (hours: unknown) => `${numberText(hours, 1)} ${wt('ncr.c_hs')}`;

/** What the repair takes: hours from the timesheets and further ones, and what was bought. */
export function NcrCost({ record, multi, draft, actions }: FormProps & { multi: NcrMulti }) {
  const canEdit = mayEdit(record);
  const { h, days: d, people: p, list } = multi.hours_pj ?? NO_HOURS;
  const isBooked = toNumber(h) !== 0;
  const labels = {
    hours_manual: wt('ncr.c_man'),
    rate_eur: `${wt('ncr.c_rate')} (€/${wt('ncr.c_hs')})`,
    other_cost: `${wt('ncr.c_other')} (€)`,
  };
  const names = keysOf(labels);

  async function store() {
    await draft.saveOver({
      look: actions.look,
      read: ncrForm,
      fields: names,
      merge: Object.fromEntries(names.map(name => [name, mergeFigure])),
      async send(form) {
        const { hours_manual, rate_eur, other_cost: cost } = plainFigures(form, labels);
        return actions.change('extra_save', { hours_manual, rate_eur, cost });
      },
    });
    await say(wt('ncr.saved', { c: record.code }));
  }

  const field = (name: keyof typeof labels, more?: { hint?: string; placeholder?: string }) => (
    <DraftText label={labels[name]} inputMode="decimal" editable={canEdit} draft={draft} name={name} {...more} />
  );
  return (
    <>
      <TrText style={WT.bodyB}>
        {dotted(`${wt('ncr.c_pj')}: ${hoursText(h)}`, isBooked && wt('ncr.c_pj_s', { d, p }))}
      </TrText>
      {isBooked ? <NoteBox>{wt('ncr.pj_warn')}</NoteBox> : <TrText style={WT.cap}>{wt('ncr.c_pj_hint')}</TrText>}
      {list.slice(0, MOST_DAYS).map(day => (
        <TrText key={day.d} style={WT.note}>
          {dotted(fmtD(day.d), hoursText(day.h), wt('ncr.c_ppl', { n: day.n }))}
        </TrText>
      ))}
      {field('hours_manual', { hint: wt('ncr.c_man_hint') })}
      {field('rate_eur', { placeholder: amountText(multi.rate) })}
      {field('other_cost')}
      <FactLine label={wt('ncr.c_tot')} value={money(multi.total_cost)} />
      {canEdit && <Button title={wt('common.save')} onPress={store} />}
    </>
  );
}
