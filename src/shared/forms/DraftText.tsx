import type { ComponentProps } from 'react';
import type { DraftFields } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { NewerNote } from './NewerNote';

type Props<Name extends string> = ComponentProps<typeof TextField> & {
  draft: DraftFields<Record<NoInfer<Name>, string>>;
  name: Name;
};

/** A text of a form, and what someone else has saved there meanwhile. */
export function DraftText<Name extends string>({ draft, name, ...field }: Props<Name>) {
  const { values, newer, edit, drop } = draft;
  return (
    <>
      <TextField
        {...field}
        value={values[name]}
        onChangeText={text => edit({ [name]: text } as Partial<Record<Name, string>>)}
      />
      <NewerNote text={newer[name]} onDrop={() => drop([name])} />
    </>
  );
}
