import { dayDate, today } from '@/core/dates';
import { lang, t } from '@/core/texts';
import { DateBox, type DateFieldProps } from '../calendar/DateBox';

/** "Fr 03.05.2030". Opens at today, or at the latest day that can be chosen when that is past. */
export const DateField = (props: DateFieldProps) => (
  <DateBox
    {...props}
    write={dayDate}
    placeholder={lang() === 'tr' ? 'tt.aa.yyyy' : t('gg.aa.yyyy')}
    start={props.max && props.max < today() ? props.max : undefined}
    canClear={props.clear}
  />
);
