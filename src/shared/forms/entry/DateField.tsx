import { dt } from '@/core/dates';
import { DateBox, type DateFieldProps } from '../calendar/DateBox';

/** "03.05.2030" in every language, "—" without a date. Opens at the earliest day that can be chosen. */
export const DateField = (props: DateFieldProps) => <DateBox {...props} write={dt} placeholder="—" start={props.min} />;
