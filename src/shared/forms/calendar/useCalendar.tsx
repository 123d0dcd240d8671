import { Keyboard } from 'react-native';
import { today } from '@/core/dates';
import { useOnlyOneOpen } from '@/ui/useOnlyOneOpen';
import { CalModal } from './CalModal';

export type CalendarOptions = {
  value?: string | null;
  onChange: (day: string) => void;
  min?: string;
  max?: string;
  title?: string;
  /** Where it opens while there is no value; else at the day nearest to today that can be picked. */
  start?: string;
  /** Lets the calendar empty the field. */
  canClear?: boolean;
};

/** For a date that may lie in any year: without bounds the calendar ends two years from now. */
export const EVER = { min: '1900-01-01', max: '2100-12-31' };

function nearestDay({ min, max }: Pick<CalendarOptions, 'min' | 'max'>) {
  const now = today();
  if (max && max < now) return max;
  return min && min > now ? min : now;
}

/** A calendar for one date: the element to draw under the field, and what opens it. */
export function useCalendar({ value, onChange, start, canClear, ...calendar }: CalendarOptions) {
  const [isOpen, setOpen] = useOnlyOneOpen();
  const element = (
    <CalModal
      {...calendar}
      open={isOpen}
      value={value || start || nearestDay(calendar)}
      onPick={day => {
        setOpen(false);
        onChange(day);
      }}
      onClose={() => setOpen(false)}
      onClear={canClear ? () => onChange('') : undefined}
    />
  );
  function toggle() {
    Keyboard.dismiss();
    // Inside a sheet the field stays in reach while its calendar is open: a second press closes it.
    setOpen(!isOpen);
  }
  return [element, toggle] as const;
}
