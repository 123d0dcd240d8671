import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { TextField } from '@/kit/TextField';

type Props = { value: string; onChange: (text: string) => void; hint?: string };

/** What will be looked at, one item a line. */
export const ChecklistField = ({ value, onChange, hint }: Props) => (
  <TextField
    multiline
    label={dotted(wt('in.checklist'), wt('in.list_hint'))}
    hint={hint}
    value={value}
    // Wholly in view, as the phone does by itself.
    inputStyle={{ minHeight: 19 * value.split('\n').length }}
    onChangeText={onChange}
  />
);
