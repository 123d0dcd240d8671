import { useEffect, useRef } from 'react';
import { underWay as compared } from './asSeen';
import {
  begunWith,
  changesIn,
  drafts,
  type Edit,
  type Edits,
  isBegun,
  knownSince,
  type Merge,
  readsAs,
  replace,
  type Values,
  valuesOf,
} from './edits';
import { frontForm, type Place, useIsInFront, usePlace } from './frontPage';
import { isSame } from './isSame';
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
const merges = new Map<string, Record<string, Merge<unknown> | undefined>>();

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
 * The key names the area and the record.
 */
export function useDraft<T extends object>(
  key: string,
  record: T,
  { proposed = false, question, waitsAt }: Options<T> = {},
): Draft<T> {
  const draft = drafts(key);
  const isProposed = (name: string) => (Array.isArray(proposed) ? proposed.includes(name) : !!proposed);
  const begun = (edits: Edits, now: object) => begunWith(edits, now as Values, isProposed);
  const edits = useLive(draft);
  const stored = begun(edits, record);
  const changed = changesIn(edits, stored);
  const isDirty = changed.length > 0;
  /** A save may send its photos by another one. */
  const saving = useRef(new Set<Promise<unknown>>()).current;
  const pressed = useRef<{ at?: Place }>({}).current;
  const placeNow = usePlace();

  const put = (changed: (string | Edit)[][]) => draft.write({ ...draft.read(), ...Object.fromEntries(changed) });
  const mark = (change: (name: string) => Partial<Edit>) =>
    put(Object.entries(draft.read()).map(([name, edit]) => [name, { ...edit, ...change(name) }]));

  const isWaiting = Object.values(edits).some(({ waits }) => waits);
  const isInFront = useIsInFront();
  // An answer may be lost, but not what was sent. A page behind shows the record as it was before.
  useEffect(() => {
    if (isInFront && isWaiting && !isDirty) waitAt();
  }, [isInFront, isWaiting, isDirty]);
  // Sent unheard, it has arrived: what others make of it from now on is no change of his.
  const arrived = Object.entries(edits).flatMap(([name, { value, known, sentFrom }]) =>
    known.length > 1 && !sentFrom && [known.at(-1), stored[name]].every(each => isSame(value, each)) ? name : [],
  );
  useEffect(() => {
    if (!isInFront || !arrived.length) return;
    const { waits } = edits[arrived[0] ?? ''] ?? {};
    drop(arrived as (keyof T)[]);
    if (waits) waitAt(waits);
  }, [isInFront, `${arrived}`]);
  const shown = useRef(stored);
  useEffect(() => {
    shown.current = stored;
  });
  // What was sent and then changed back would be a change again once somebody else has written there.
  useEffect(
    () => () => {
      const left = draft.read();
      const isUnheard = Object.values(left).some(({ waits, sentFrom }) => waits || sentFrom);
      if (Object.keys(left).length && !isUnheard && !changesIn(left, shown.current).length) draft.write({});
    },
    [draft],
  );
  useEffect(() => {
    if (isInFront && isDirty && waitsAt) waitAt(waitsAt);
  }, [isInFront, isDirty, waitsAt?.href]);
  useEffect(() => {
    if (!isInFront || !waitsAt) return;
    frontForm.write(waitsAt.href);
    return () => frontForm.write('');
  }, [isInFront, waitsAt?.href]);

  /** From now on the shell counts what is changed, if anything is, and leads there. */
  function waitAt(place?: Place) {
    const changing = Object.fromEntries(changesIn(draft.read(), stored));
    mark(name => ({ waits: changing[name] && place }));
  }

  function edit(change: Partial<T>) {
    const edits = draft.read();
    const before = begun(edits, record);
    const changing = Object.fromEntries(changesIn(edits, before));
    const kept = Object.entries(before).flatMap(([name, value]) => {
      return isProposed(name) && !changing[name] ? [[name, { value, known: [value] }]] : [];
    });
    const changes = Object.entries(change).map(([name, value]) => {
      return [name, { at: Date.now(), known: [before[name]], waits: waitsAt, ...changing[name], value }];
    });
    put([...kept, ...changes]);
    edited.write(change);
  }

  const changesOf = (fields?: readonly (keyof T)[]) =>
    changesIn(draft.read(), stored).filter(([name]) => !fields || fields.includes(name as keyof T));

  async function deliver<R>(sent: [string, Edit][], send: (changes: Partial<T>) => Promise<R>, isOver = false) {
    const due = valuesOf(changesOf());
    const changes = valuesOf(sent);
    // What reads as it is stored would be a change again once somebody else has written there.
    const settled = valuesOf(Object.entries(draft.read()).filter(([name]) => !isProposed(name) && !(name in due)));
    put(sent.map(([name, edit]) => [name, { ...edit, known: [...edit.known, edit.value] }]));

    const reply = await send(changes as Partial<T>);
    if (reply === undefined) return reply;
    // What he has typed over a record since he pressed waits there: the form may close now. Of what is new or done by now,
    // it would be another one.
    const waits = waitsAt ?? (isOver ? pressed.at : undefined);
    const left = Object.entries(draft.read()).flatMap(([name, edit]) => {
      if (name in settled && isSame(edit.value, settled[name])) return [];
      if (!(name in changes)) return [[name, edit.sentFrom ? edit : { ...edit, waits }]];
      const isAnswered = isSame(edit.value, changes[name]);
      return isAnswered ? [] : [[name, { value: edit.value, known: [changes[name]], waits, isAhead: edit.isAhead }]];
    });
    const edits: Edits = Object.fromEntries(left);
    // Of a new record, what the app has proposed would wait on by itself.
    draft.write(isBegun(edits) ? edits : {});
    return reply;
  }

  /** Not so for what the user has sent himself, also where the server writes it in its own way, such as a number. */
  function isNews(name: string, { known }: Edit) {
    const now = stored[name];
    const merge = typeof now === 'string' ? merges.get(key)?.[name] : undefined;
    return !known.some(value => readsAs(value, now) || merge?.([], value, now).isClash === false);
  }

  /** The page has been looked at, and nothing was stored since. */
  const upToDate = () => mark(() => ({ isAhead: false }));

  async function saveOver<Data, R extends object>({ look, read, send, merge = {}, fields }: SaveOver<T, Data, R>) {
    merges.set(key, merge as Record<string, Merge<unknown>>);
    const names = changesOf(fields).map(([name]) => name);
    const data = await look();
    const latest = read(data);
    if (!latest) throw new Error(t('Bu kayıt artık yok.'));
    upToDate();
    const now = begun(draft.read(), latest);
    // Some of it may have been dropped meanwhile.
    const edits = Object.entries(draft.read()).filter(([name]) => names.includes(name));
    const merged = edits.map(([name, edit]) => {
      const lay = (merge[name as keyof T] ?? replace) as Merge<unknown>;
      const known = knownSince(edit.known, lay, now[name]);
      const { value, seen = known[0] } = edit;
      return { name, edit: { ...edit, known }, ...lay([...known, seen], value, now[name]) };
    });
    const clashes = merged.filter(({ isClash }) => isClash);
    if (clashes.length) {
      put(clashes.map(({ name, edit }) => [name, { ...edit, seen: now[name] }]));
      throw new Error(t('Bu arada başkası kaydetti'));
    }
    const changes = Object.fromEntries(merged.map(({ name, value }) => [name, value])) as Partial<T>;
    const sendIt = () => send({ ...(now as T), ...changes }, changes, data as NonNullable<Data>);
    const sent = merged.map(({ name, edit }): [string, Edit] => [name, { ...edit, isAhead: true }]);
    const reply = deliver(sent, () => compared(sendIt), true);
    reply.then(
      answer => answer === undefined && upToDate(),
      error => mayBeDone(error) || upToDate(),
    );
    return reply;
  }

  /** Whoever leaves meanwhile hears first what became of it. */
  function underWay<R>(run: Promise<R>) {
    const here = waitsAt ?? placeNow();
    pressed.at = here;
    mark(() => ({ sentFrom: here }));
    const running: Promise<unknown> = run
      .catch(error => {
        if (failureOf(error).kind !== 'reject') waitAt(here);
      })
      .finally(() => {
        saving.delete(running);
        if (!saving.size) mark(() => ({ sentFrom: undefined }));
      });
    saving.add(running);
    return run;
  }

  async function isSaved() {
    if (!saving.size) return false;
    await Promise.all(saving);
    return !changesIn(draft.read(), stored).length;
  }

  function drop(fields?: readonly (keyof T)[]) {
    const left = Object.entries(draft.read()).filter(([name]) => fields && !fields.includes(name as keyof T));
    draft.write(Object.fromEntries(left));
  }

  return {
    values: { ...(stored as T), ...valuesOf(changed) },
    changed: changed.map(([name]) => name as keyof T),
    isDirty,
    since: Math.min(Date.now(), ...changed.flatMap(([, { at }]) => at ?? [])),
    newer: Object.fromEntries(
      changed.flatMap(([name, edit]) => (isNews(name, edit) ? [[name, stored[name]]] : [])),
    ) as Partial<T>,
    edit,
    save: (send, fields) => underWay(deliver(changesOf(fields), send)),
    saveOver: over => underWay(saveOver(over)),
    sending: underWay,
    drop,
    leave: useLeaveGuard(isDirty && question !== null, {
      question: question ?? undefined,
      forget: drop,
      waits: () => Object.values(draft.read()).some(({ waits }) => waits),
      isSaved,
      // The page behind may have the same form open.
      unsent: () => (saving.size || !isInFront ? null : valuesOf(changesIn(draft.read(), stored))),
    }),
  };
}

/** What is typed over a record in a form that is out of view, for `useLeaveScreen`. */
export function unsavedIn(key: string, record: object): Unsaved[] {
  const draft = drafts(key);
  return changesIn(draft.read(), record as Values).length ? [{ forget: () => draft.write({}) }] : [];
}
