import type { ComponentProps } from 'react';
import type { Draft } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { NewerNote } from './NewerNote';

export type DraftOf<Name extends string> = Pick<Draft<Record<Name, string>>, 'values' | 'newer' | 'edit' | 'drop'>;

type Props<Name extends string> = ComponentProps<typeof TextField> & { draft: DraftOf<NoInfer<Name>>; name: Name };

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
