import { dayDate } from '@/core/dates';
import { t } from '@/core/texts';
import { DateBox, type DateFieldProps } from '../calendar/DateBox';

type Props = DateFieldProps & {
  /** Of the calendar; else the label. */
  title?: string;
};

/** "Fr 03.05.2030". Opens at the latest day that can be chosen, else today. */
export const DateField = (props: Props) => (
  <DateBox {...props} write={dayDate} placeholder={t('gg.aa.yyyy')} start={props.max} canClear={props.clear} />
);
