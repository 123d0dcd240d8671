import { useEffect, useRef } from 'react';
import { underWay as compared } from './asSeen';
import {
  answered,
  begunWith,
  changesIn,
  drafts,
  dropped,
  type Entry,
  laidOver,
  type Memory,
  type Merge,
  type Merging,
  marked,
  NOTHING,
  newsIn,
  noted,
  sent,
  shown,
  typed,
  type Values,
  valuesOf,
} from './formMemory';
import { frontForm, type Place, useIsInFront, usePlace } from './frontPage';
import { type LeaveQuestion, type Unsaved, useLeaveGuard } from './leaving';
import { liveStore, useLive } from './liveStore';
import { mayBeDone } from './offline/rules';
import { failureOf } from './server/failure';
import { t } from './texts';

export type Draft<T> = {
  /** The record as the form shows it: with what the user has changed. */
  values: T;
  /** The fields that are to be saved. One that reads as stored is among them while nobody knows what became of its last save. */
  changed: (keyof T)[];
  isDirty: boolean;
  /** When the first change was made, in milliseconds. */
  since: number;
  /** What someone else has saved in changed fields since the user began to change them. */
  newer: Partial<T>;
  edit(change: Partial<T>): void;
  /**
   * Hands over the changes, of all fields or of some, and forgets them once they are answered. What is typed meanwhile
   * stays; so does everything when the answer is undefined: nothing was sent.
   */
  save<R extends object | null>(
    send: (changes: Partial<T>) => Promise<R | undefined>,
    fields?: readonly (keyof T)[],
  ): Promise<R | undefined>;
  /**
   * The same for a record that others change too: what the user hasn't touched stays as they have left it. What somebody
   * else has put in a changed field stops the save, once, and stands in `newer`.
   */
  saveOver<Data, R extends object>(over: SaveOver<T, Data, R>): Promise<R | undefined>;
  /** For a form that sends by itself what it holds: the shell counts it while nobody has answered, as after `save`. */
  sending<R>(run: Promise<R>): Promise<R>;
  /** Forgets the changes, of all fields or of some. */
  drop(fields?: readonly (keyof T)[]): void;
  /** For the form's own ways out, such as a sheet's `onClose`: asks first when something is unsaved. */
  leave(go: () => unknown): Promise<boolean>;
};

/** What the fields of a form need of it. */
export type DraftFields<T> = Pick<Draft<T>, 'values' | 'newer' | 'edit' | 'drop'>;

type SaveOver<T, Data, R> = {
  /** Loads afresh and shows what the record is read from: `look` of `useData`. */
  look: () => Promise<Data>;
  /** The record in it, as the form got it; undefined when it is gone. */
  read: (data: Data) => T | undefined;
  /** `record` is as it is by now, with the changes in it. */
  send: (record: T, changes: Partial<T>, data: NonNullable<Data>) => Promise<R | undefined>;
  merge?: Merges<T>;
  /** Only these of the changed fields; the others stay in the form. */
  fields?: readonly (keyof T)[];
};

/** For fields that hold more than one value, such as `mergeRows` for a list. */
export type Merges<T> = { [Name in keyof T]?: Merge<T[Name]> };

type Options<T> = {
  /**
   * What the app proposes, such as today's date: all of a new record, or some fields of a stored one. It follows its
   * sources while nothing is changed. From the first change on it stays as the user has seen it.
   */
  proposed?: boolean | readonly NoInfer<keyof T>[];
  /** Null for a form that saves itself when it is left. */
  question?: LeaveQuestion | null;
  /** For a form that stays full when it is left, such as that of a day: the shell leads back here while it holds something. */
  waitsAt?: Place;
};

/** How forms have laid their changes over the record when they were saved, by their keys. */
const merges = new Map<string, Merging | undefined>();

/** Tells of every edit in a form: what stands there about the one before it is over. */
export const edited = liveStore<unknown>(null);

/**
 * A form over a stored record. Fields that the user hasn't touched follow the record. What he types outlives a reload, a
 * lost session and a change of language, and is given up only after a question.
 *
 *     const { values, edit, save } = useDraft(`risk ${risk.id}`, risk);
 *     <TextField value={values.title} onChangeText={title => edit({ title })} />
 *     <Button onPress={() => save(changes => query.change(() => api('…', { id: risk.id, ...changes }), 'reply'))} />
 *
 * The key names the area and the record. What becomes of each change stands in `formMemory`: this only tells it what happens.
 */
export function useDraft<T extends object>(
  key: string,
  record: T,
  { proposed = false, question, waitsAt }: Options<T> = {},
): Draft<T> {
  const draft = drafts(key);
  const memory = useLive(draft);
  const isProposed = (name: string) => (Array.isArray(proposed) ? proposed.includes(name) : !!proposed);
  const stored = begunWith(memory, record as Values, isProposed);
  /** For what goes on after a wait. */
  const latest = useRef(stored);
  latest.current = stored;
  const changed = changesIn(memory, stored);
  const isDirty = changed.length > 0;
  /** A save may send its photos by another one. */
  const saving = useRef(new Set<Promise<unknown>>()).current;
  const placeNow = usePlace();
  const isInFront = useIsInFront();

  const tell = <Told extends unknown[]>(event: (memory: Memory, ...told: Told) => Memory, ...told: Told) =>
    draft.write(event(draft.read(), ...told));

  // A page behind shows the record as it was before.
  const hasSettled = isInFront && !memory.sentFrom && changed.length < Object.keys(memory.fields).length;
  useEffect(() => {
    if (hasSettled) tell(shown, stored);
  });
  useEffect(() => {
    if (isInFront && isDirty && waitsAt) tell(marked, { waits: waitsAt });
  }, [isInFront, isDirty, waitsAt?.href]);
  useEffect(() => {
    if (!isInFront || !waitsAt) return;
    frontForm.write(waitsAt.href);
    return () => frontForm.write('');
  }, [isInFront, waitsAt?.href]);

  const changesOf = (fields?: readonly (keyof T)[]) =>
    changesIn(draft.read(), stored).filter(([name]) => !fields || fields.includes(name as keyof T));

  /** Whoever leaves meanwhile hears first what became of it. */
  function underWay<R>(send: (before: Memory, here: Place) => Promise<R>) {
    const here = waitsAt ?? placeNow();
    tell(marked, { sentFrom: here });
    const run = send(draft.read(), here);
    const running: Promise<unknown> = run
      .catch(error => {
        if (failureOf(error).kind !== 'reject') tell(marked, { waits: here });
      })
      .finally(() => {
        saving.delete(running);
        if (!saving.size) tell(marked, { sentFrom: undefined });
      });
    saving.add(running);
    return run;
  }

  async function deliver<R>(due: Entry[], send: () => Promise<R>, before: Memory, waitsAt?: Place) {
    tell(sent, due);
    const reply = await send();
    if (reply !== undefined) tell(answered, valuesOf(due), before, waitsAt);
    return reply;
  }

  const save: Draft<T>['save'] = (send, fields) =>
    underWay(before => {
      const due = changesOf(fields);
      // What he types meanwhile doesn't wait: of what is new or done by now, it would be another one. Other fields wait on.
      return deliver(due, () => send(valuesOf(due) as Partial<T>), before, waitsAt ?? (fields && before.waits));
    });

  const saveOver: Draft<T>['saveOver'] = ({ look, read, send, merge, fields }) =>
    underWay(async (before, here) => {
      merges.set(key, merge as Merging);
      const names = changesOf(fields).map(([name]) => name);
      const data = await look();
      const now = read(data);
      if (!now) throw new Error(t('Bu kayıt artık yok.'));
      tell(marked, { isAhead: false });
      const record = begunWith(draft.read(), now as Values, isProposed);
      const { due, changes, isClash } = laidOver(draft.read(), names, record, merge as Merging);
      tell(noted, due);
      if (isClash) throw new Error(t('Bu arada başkası kaydetti'));
      tell(marked, { isAhead: true });
      const sendIt = () =>
        send({ ...record, ...changes } as T, changes as Partial<T>, data as NonNullable<typeof data>);
      // The form may close at the answer: what he types meanwhile waits.
      const reply = deliver(due, () => compared(sendIt), before, here);
      reply.then(
        answer => tell(marked, { isAhead: answer !== undefined }),
        error => tell(marked, { isAhead: mayBeDone(error) }),
      );
      return reply;
    });

  async function isSaved() {
    if (!saving.size) return false;
    await Promise.all(saving);
    if (changesIn(draft.read(), latest.current).length) return false;
    // What was sent and reads as stored is over. The form closes before `shown` would forget it.
    const { fields } = draft.read();
    drop(Object.keys(fields).filter(name => fields[name]?.value === fields[name]?.known.at(-1)) as (keyof T)[]);
    return true;
  }

  const drop = (names?: readonly (keyof T)[]) => tell(dropped, names);

  return {
    values: { ...(stored as T), ...valuesOf(changed) },
    changed: changed.map(([name]) => name as keyof T),
    isDirty,
    since: Math.min(Date.now(), ...changed.flatMap(([, { at }]) => at ?? [])),
    newer: newsIn(changed, stored, merges.get(key)) as Partial<T>,
    edit(change) {
      tell(typed, change as Values, record as Values, isProposed);
      edited.write(change);
    },
    save,
    saveOver,
    sending: run => underWay(() => run),
    drop,
    leave: useLeaveGuard(isDirty && question !== null, {
      question: question ?? undefined,
      forget: drop,
      waits: () => !!draft.read().waits,
      isSaved,
      // The page behind may have the same form open.
      unsent: () => (saving.size || !isInFront ? null : valuesOf(changesOf())),
    }),
  };
}

/** What is typed over a record in a form that is out of view, for `useLeaveScreen`. */
export function unsavedIn(key: string, record: object): Unsaved[] {
  const draft = drafts(key);
  return changesIn(draft.read(), record as Values).length ? [{ forget: () => draft.write(NOTHING) }] : [];
}
