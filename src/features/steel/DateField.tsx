import { dt } from '@/core/dates';
import { t } from '@/core/texts';
import { DateBox, type DateFieldProps } from '@/shared/forms/calendar/DateBox';

/** "03.05.2030" in every language. Opens at the earliest day that can be chosen. */
export const DateField = (props: DateFieldProps) => (
  <DateBox {...props} write={dt} placeholder={t('gg.aa.yyyy')} start={props.min} />
);
