import { dayDate } from '@/core/dates';
import { t } from '@/core/texts';
import { DateBox, type DateFieldProps } from '../calendar/DateBox';

type Props = DateFieldProps & {
  /** Of the calendar; else the label. */
  title?: string;
  /** Where it opens without a date; else at the latest day that can be chosen. */
  start?: string;
};

/** "Fr 03.05.2030" */
export const DateField = ({ start, ...props }: Props) => (
  <DateBox {...props} write={dayDate} placeholder={t('gg.aa.yyyy')} start={start || props.max} canClear={props.clear} />
);
