import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { WhenRow } from '@/shared/forms/calendar/WhenRow';

type Props = {
  title: string;
  sub?: string;
  label: string;
  today: string;
  /** The day on which it happened. */
  min: string;
  /** Gets an empty text for today. */
  onPick: (day: string) => Promise<unknown>;
  onClose: () => void;
};

/** Asks when something was done that is only ticked off now. */
export function DayAsk({ title, sub, label, today, min, onPick, onClose }: Props) {
  const [day, setDay] = useState('');

  async function pick() {
    await onPick(day);
    onClose();
  }

  return (
    <Sheet
      visible
      title={title}
      sub={sub}
      onClose={onClose}
      actions={[{ label: wt('common.save') || t('Tamam'), primary: true, onPress: pick }]}
    >
      <WhenRow
        time={false}
        label={label}
        base={today}
        min={min}
        hint={wt('hse.when_hint')}
        value={day}
        onChange={setDay}
      />
    </Sheet>
  );
}
