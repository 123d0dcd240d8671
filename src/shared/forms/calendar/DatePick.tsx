import { dayDate } from '@/core/dates';
import { t } from '@/core/texts';
import { Chip } from '@/ui/Chip';
import { useCalendar } from './useCalendar';

type Props = {
  value?: string | null;
  onChange: (day: string) => void;
  min?: string;
  max?: string;
  label?: string;
  /** Of the calendar. */
  title?: string;
  /** Whether the chip is marked, when that isn't simply having a date. */
  on?: boolean;
};

/** A date as a chip, for filters and short forms. */
export function DatePick({ label = t('Tarih seç'), title = label, value, on = !!value, ...rest }: Props) {
  const [calendar, openCalendar] = useCalendar({ ...rest, value, title, start: rest.min });
  return (
    <>
      <Chip label={(on && dayDate(value)) || label} on={on} onPress={openCalendar} />
      {calendar}
    </>
  );
}
