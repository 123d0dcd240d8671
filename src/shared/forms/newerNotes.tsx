import type { Draft } from '@/core/useDraft';
import { NewerNote } from './NewerNote';

/**
 * The notes of a whole form, each to stand under its field:
 *
 *     const note = newerNotes(draft);
 *     {note('title')}
 *     {note('day', fmtD)}
 */
export const newerNotes =
  <T extends object>({ newer, drop }: Pick<Draft<T>, 'newer' | 'drop'>) =>
  <Name extends keyof T>(name: Name, write: (value: Exclude<T[Name], undefined>) => string | undefined = String) => {
    const value = newer[name];
    return (
      <NewerNote
        text={value === undefined ? undefined : write(value as Exclude<T[Name], undefined>)}
        onDrop={() => drop([name])}
      />
    );
  };
