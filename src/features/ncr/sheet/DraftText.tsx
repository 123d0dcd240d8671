import type { ComponentProps } from 'react';
import type { Draft } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { NcrForm } from './form';

type TextName = { [name in keyof NcrForm]: NcrForm[name] extends string ? name : never }[keyof NcrForm];

type NewerProps = {
  draft: Draft<NcrForm>;
  name: TextName;
  /** How the value reads; else as it is. */
  read?: (value: string) => string;
};

/** What a colleague has stored in a field that the user has changed too. */
export function Newer({ draft, name, read = String }: NewerProps) {
  const value = draft.newer[name];
  return <NewerNote text={value === undefined ? undefined : read(value)} onDrop={() => draft.drop([name])} />;
}

type Props = Omit<NewerProps, 'read'> & ComponentProps<typeof TextField>;

export const DraftText = ({ draft, name, ...field }: Props) => (
  <>
    <TextField {...field} value={draft.values[name]} onChangeText={text => draft.edit({ [name]: text })} />
    <Newer draft={draft} name={name} />
  </>
);
