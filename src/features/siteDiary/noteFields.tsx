import { wt } from '@/core/server/webDict';
import { SegTabs } from '@/kit/SegTabs';
import { Field } from '@/kit/TextField';
import { TimeField } from '@/shared/forms/calendar/TimeField';

export const LONGEST_NOTE = 2000;

type FieldOf<T> = { value: T; onChange: (value: T) => void };

export const WhenField = (field: FieldOf<string>) => (
  <TimeField label={wt('dy.ev_time')} hint={wt('dy.ev_time_h')} placeholder="14:30" {...field} />
);

/** Whether the client reads it too. */
export const Visibility = ({ value, onChange, hint }: FieldOf<boolean> & { hint?: string }) => (
  <Field label={wt('dy.vis')} hint={hint}>
    <SegTabs
      full
      value={value ? 1 : 0}
      options={[
        [0, wt('dy.vis_rep')],
        [1, wt('dy.vis_int')],
      ]}
      onChange={next => onChange(next === 1)}
    />
  </Field>
);
