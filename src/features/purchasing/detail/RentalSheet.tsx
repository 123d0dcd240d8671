import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Sheet } from '@/shell/kit/Sheet';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { sendAsSeen } from '../decide/asSeen';
import { type DecisionProps, useDecision } from '../decide/useDecision';
import { yearsAround } from '../rules/days';
import { rentalText } from '../rules/state';

/** Keeps a rented thing for longer, or ends its rental. */
export function RentalSheet(props: DecisionProps) {
  const { record, boot, query } = props;
  const { row, can } = record;
  const stored = { end: row.rent_to ?? '', returned: row.returned_on ?? '' };
  const draft = useDraft(`purchase rental ${row.id}`, stored);
  const { decide, close } = useDecision(props, draft);
  const { end, returned } = draft.values;
  const { min, max } = yearsAround(boot.today);
  const isLocked = query.busy || !can?.rent;

  const extend = () =>
    decide({
      send: () => sendAsSeen(row, 'rent', { id: row.id, end }),
      isIn: now => now.rent_to === end,
      message: wt('common.saved'),
    });

  function giveBack() {
    if (!returned) throw new Error(wt('p5.buy.err.retdate'));
    return decide({
      send: () => sendAsSeen(row, 'rent', { id: row.id, returned }),
      isIn: now => now.returned_on === returned,
      message: wt('p5.buy.returned_ok'),
    });
  }

  const bounds = { min: row.rent_from || min, disabled: isLocked };
  return (
    <Sheet
      visible
      title={wt('p5.buy.rent_h')}
      sub={dotted(row.no, row.title)}
      onClose={close}
      actions={[
        { label: wt('p5.buy.rent_ext_btn'), disabled: isLocked || !end || end === row.rent_to, onPress: extend },
        { label: wt('p5.buy.rent_ret_btn'), icon: 'undo', disabled: isLocked, onPress: giveBack },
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
