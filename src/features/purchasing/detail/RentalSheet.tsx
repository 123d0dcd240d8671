import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { type DecisionProps, useDecision } from '../decide/useDecision';
import { yearsAround } from '../rules/days';
import { rentalText } from '../rules/state';

/** Keeps a rented thing for longer, or ends its rental. */
export function RentalSheet(props: DecisionProps) {
  const { boot } = props;
  const { row } = props.record;
  const stored = { end: row.rent_to ?? '', returned: row.returned_on ?? '' };
  const draft = useDraft(`purchase rental ${row.id}`, stored);
  const { decide, isBusy, close } = useDecision(props, draft, 'rent');
  const { end, returned } = draft.values;
  const { min, max } = yearsAround(boot.today);

  const extend = () =>
    decide({
      row,
      body: { id: row.id, end },
      isIn: now => now.rent_to === end,
      message: wt('common.saved'),
    });

  function giveBack() {
    if (!returned) throw new Error(wt('p5.buy.err.retdate'));
    return decide({
      row,
      body: { id: row.id, returned },
      isIn: now => now.returned_on === returned,
      message: wt('p5.buy.returned_ok'),
    });
  }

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
      <TrText style={WT.r}>{wt('p5.buy.rent_info')}</TrText>
    </Sheet>
  );
}
