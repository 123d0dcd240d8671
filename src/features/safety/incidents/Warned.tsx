import { wt } from '@/core/server/webDict';
import { SegTabs } from '@/kit/SegTabs';
import { Field } from '@/kit/TextField';

type Props = {
  /** "1" for yes, "0" for no; empty when nobody has said. */
  value: string;
  onChange: (value: string) => void;
};

/** Whether somebody was told on the spot that he acted unsafely. */
export const Warned = ({ value, onChange }: Props) => (
  <Field label={wt('hse.warned')}>
    <SegTabs
      options={[
        ['', '—'],
        ['1', wt('hse.yes')],
        ['0', wt('hse.no')],
      ]}
      value={value}
      onChange={onChange}
    />
  </Field>
);
