import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { Completion } from './rules';

type Props = { draft: Draft<Completion>; placeholder?: string; editable?: boolean };

export const NotesField = ({ draft: { values, newer, edit, drop }, ...field }: Props) => (
  <>
    <TextField
      {...field}
      multiline
      label={wt('kp.notes')}
      hint={wt('kp.notes_hint')}
      maxLength={4000}
      value={values.notes}
      onChangeText={notes => edit({ notes })}
    />
    <NewerNote text={newer.notes} onDrop={() => drop(['notes'])} />
  </>
);
