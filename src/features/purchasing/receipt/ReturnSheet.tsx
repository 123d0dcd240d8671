import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { IncomingLine } from './records';

type Props = {
  line: IncomingLine;
  today: string;
  /** Gives undefined when it wasn't sent. */
  onReturn: (day: string) => Promise<object | null | undefined>;
  onClose: () => void;
};

/** When a rented thing went back. */
export function ReturnSheet({ line, today, onReturn, onClose }: Props) {
  // The day follows until the button is pressed.
  const { values, edit, save, leave } = useDraft(`rental back ${line.id}`, { day: today });

  async function giveBack() {
    if ((await save(() => onReturn(values.day))) !== undefined) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('p5.recv.return')}
      sub={line.title}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('p5.buy.rent_ret_btn'), icon: 'undo', primary: true, onPress: giveBack }]}
    >
      <DateField
        label={wt('p5.buy.rent_ret')}
        past
        min={line.rent_from || undefined}
        max={today}
        value={values.day}
        onChange={day => edit({ day })}
      />
      <TrText style={WT.note}>{wt('p5.buy.rent_info')}</TrText>
    </Sheet>
  );
}
