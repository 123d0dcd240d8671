import type { ComponentProps } from 'react';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { PartWork } from './usePart';

type Props = ComponentProps<typeof TextField> & { draft: PartWork['draft'] };

/** The note on a part's defect, as it is being written. */
export const PartNote = ({ draft, ...field }: Props) => (
  <>
    <TextField
      multiline
      maxLength={2000}
      value={draft.values.note}
      onChangeText={note => draft.edit({ note })}
      {...field}
    />
    <NewerNote text={draft.newer.note} onDrop={() => draft.drop(['note'])} />
  </>
);
