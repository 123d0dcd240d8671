import { useCreateOnce } from '@/core/offline/useCreateOnce';
import type { SafetyHost } from './host';
import { askSafety, isShownIn, type SafetySet, viewOf } from './requests';

type Stored = { id: number; created_by?: string | null };

type New<Known> = {
  /** What the form holds, and what of it was typed. */
  values: NoInfer<Known>;
  typed: object;
  /** The day that it belongs to. */
  date: string;
  project_id: number;
  recordsIn: (set: SafetySet) => readonly (NoInfer<Known> & Stored)[];
  /** How the user knows it, from the form and from the stored record alike. */
  nameOf: (record: Known) => string;
  /** With 0 a new record. */
  store: (id: number, set: SafetySet) => Promise<SafetySet | undefined>;
};

/** Stores a new record once, whichever year it belongs to: after a lost answer it is looked for first. */
export function useNewRecord(name: string, isTyped: boolean, { data: set }: Pick<SafetyHost, 'data'>) {
  const createOnce = useCreateOnce<number, SafetySet | undefined>(name, isTyped);

  return async <Known>({ values, typed, date, project_id, recordsIn, nameOf, store }: New<Known>) => {
    const there = viewOf(set, { date, project_id });
    const isShown = isShownIn(set, there);
    const before = isShown ? set : await askSafety(there, 'list');
    return createOnce({
      known: recordsIn(before).map(({ id }) => id),
      body: { ...typed, name: nameOf(values) },
      send: () => store(0, set),
      async find(isMine) {
        // With the day corrected since, it stands where the page began.
        for (const view of isShown ? [there] : [there, set.view]) {
          const now = await askSafety(view, 'list');
          const made = recordsIn(now).find(each => each.created_by === set.me && isMine(each.id, nameOf(each)));
          if (made) return { reply: { ...now, id: made.id }, amend: () => store(made.id, now) };
        }
      },
    });
  };
}
