import { fmtD } from '@/core/dates';
import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { NewerNote } from '@/shared/forms/NewerNote';
import { costsInShort, type HourForm, type MaterialForm } from '../costs/lines';

/** The label of each field, and where its values are codes, how the keys of their texts begin. */
export type FieldLabels<Form> = { [Name in keyof Form]?: string | readonly [label: string, codes: string] };

type Props<Form> = Pick<Draft<Form>, 'newer' | 'drop'> & { labels: FieldLabels<Form> };

/** What a colleague has put into fields that the user has changed too. At the end of a sheet, where a failed save leads. */
export const Newer = <Form extends object>({ newer, drop, labels }: Props<Form>) =>
  keysOf(newer).map(name => {
    const label = labels[name];
    if (!label) return null;
    const [key, codes] = typeof label === 'string' ? [label] : label;
    const text = `${wt(key)}: ${textOf(newer[name], codes) || '—'}`;
    return <NewerNote key={String(name)} text={text} onDrop={() => drop([name])} />;
  });

function textOf(value: unknown, codes?: string) {
  if (codes) return wt(codes + (value || 'none'));
  if (Array.isArray(value)) return costsInShort(value as (HourForm | MaterialForm)[]);
  const text = String(value ?? '');
  return /^\d{4}-\d\d-\d\d$/.test(text) ? fmtD(text) : text;
}
