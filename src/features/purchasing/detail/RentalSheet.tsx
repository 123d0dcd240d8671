import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { type DecisionProps, useDecisionForm } from '../decide/useDecisionForm';
import { yearsAround } from '../rules/days';
import { rentalText } from '../rules/state';

/** Keeps a rented thing for longer, or ends its rental. */
export function RentalSheet(props: DecisionProps) {
  const { boot } = props;
  const { row } = props.record;
  const stored = { end: row.rent_to ?? '', returned: row.returned_on ?? '' };
  const draft = useDraft(`purchase rental ${row.id}`, stored);
  const { decide, change, unheard, isBusy, close } = useDecisionForm(props, draft, 'rent');
  const { end, returned } = draft.values;
  const { min, max } = yearsAround(boot.today);

  function extend() {
    if (end === stored.end && unheard()?.end !== end) throw new Error(t('Yeni bitiş gününü seçin.'));
    return save({ end }, { rent_to: end }, wt('common.saved'));
  }

  function giveBack() {
    if (!returned) throw new Error(wt('p5.buy.err.retdate'));
    return save({ returned }, { returned_on: returned }, wt('p5.buy.returned_ok'));
  }

  /** The other day stays as it is typed. */
  const save = (days: Partial<typeof stored>, wanted: object, message: string) =>
    decide(
      message,
      typed => change(typed, { body: ({ id }) => ({ id, ...days }), wanted, follows: ['total', 'quotes', 'st'] }),
      keysOf(days),
    );

  const bounds = { min: row.rent_from || min, disabled: isBusy };
  return (
    <Sheet
      visible
      title={wt('p5.buy.rent_h')}
      sub={dotted(row.no, row.title)}
      onClose={close}
      actions={[
        { label: wt('p5.buy.rent_ext_btn'), disabled: isBusy || !end, onPress: extend },
        { label: wt('p5.buy.rent_ret_btn'), icon: 'undo', disabled: isBusy, onPress: giveBack },
      ]}
    >
      <TrText style={WT.body}>{rentalText(row)}</TrText>
      <DateField
        {...bounds}
        label={wt('p5.buy.rent_ext')}
        max={max}
        value={end}
        onChange={day => draft.edit({ end: day })}
      />
      <DateField
        {...bounds}
        label={wt('p5.buy.rent_ret')}
        max={boot.today}
        value={returned}
        onChange={day => draft.edit({ returned: day })}
      />
      <TrText style={WT.note}>{wt('p5.buy.rent_info')}</TrText>
    </Sheet>
  );
}
