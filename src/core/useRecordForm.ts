import { checkSeen, decide } from './decide';
import { laidOver, type Merging, type Values } from './formMemory';
import { keysOf, recordOf } from './keys';
import type { LeaveQuestion } from './leaving';
import { changedSince, useCreateOnce, wordsReplaced } from './offline/useCreateOnce';
import { isMe } from './session/ownWork';
import { type Merges, useDraft } from './useDraft';
import { useFormKey } from './useFormKey';

type Id = string | number;

type Options<Data, Row extends object, Form extends object, Reply extends object> = {
  /** Names the area and what the record belongs to, such as `risk ${pid}`. The record's own id follows by itself. */
  name: string;
  /** What the page shows, and the same afresh. */
  host: { data: Data; look: () => Promise<Data> };
  /** Where the record stands, or is to stand: the records themselves, never selections of their fields. */
  rows: (data: Data) => readonly Row[];
  /** For records that have no `id`. */
  idOf?: (row: Row) => Id;
  /** Who has entered it, where a colleague's may read the same: after a lost answer, only his user's own are looked at. */
  by?: (row: Row) => string | null | undefined;
  /** A record as it is typed; without one, what a new one begins with. */
  formOf: (row: Row | undefined, data: Data) => Form;
  /** The words by which its user knows the record: after a lost answer, a new one is looked for by them. */
  textOf: (form: Form) => string;
  /** Fails with what is still missing. False: he has thought better of it. */
  check?: (form: Form) => unknown;
  create: (form: Form) => Promise<Reply | undefined>;
  /** For a new one that the page may not show: asks for the records among which it stands then. */
  elsewhere?: (form: Form) => (() => Promise<Data>) | undefined;
  /** The form opens filled in, for something that is part of its name: opened again, it is about the same. */
  isFilled?: boolean;
  /** It stands among other things, such as a comment under a request: what waits in it stays there. */
  isInline?: boolean;
  /** For fields that the server writes in its own way, or that hold more than one value. */
  merge?: Merges<Form>;
  question?: LeaveQuestion;
  /** Called once everything is stored. */
  onClose?: () => void;
  /** What is to be said or shown after that. */
  onStored?: (reply: Reply, form: Form) => unknown;
} & (Changed<Data, Row, Form, Reply> | CreatedOnly<Data, Row, Reply>);

type Changed<Data, Row, Form, Reply> = {
  /** Missing for a new one. */
  opened?: Row;
  /**
   * `form` holds what colleagues have saved, with what the user has changed in it; `row` is the record by now. May be the
   * same function as `create`, which gets no row.
   */
  change: (form: Form, row: Row, more: More<Data, Form>) => Promise<Reply | undefined>;
  /** Whether the changes decide something, such as closing it: then all else must stand as the user sees it. */
  decides?: (changes: Partial<Form>, row: Row) => boolean;
  /** For a list that says less of a record than its form: what one reads like there. */
  found?: (row: Row, data: Data) => { text: string; reply?: undefined };
};

type More<Data, Form> = {
  /** Of a new one only with `found`: then `form` holds what is typed, and these have changed since it was sent. */
  changes: Partial<Form>;
  /** The form as its user sees it. */
  shown: Form;
  data: Data;
};

type CreatedOnly<Data, Row, Reply> = {
  opened?: undefined;
  change?: undefined;
  decides?: undefined;
  /** What a stored record reads like, and what the lost answer has said of it. */
  found: (row: Row, data: Data) => { text: string; reply: NoInfer<Reply> };
};

/**
 * The form of a record, new or stored. A second press never stores a new one twice, and a change goes over what colleagues
 * have saved meanwhile. What finds no line stays in the form, and the shell leads back to it.
 *
 *     const form = useRecordForm({
 *       name: `risk ${pid}`,
 *       host,
 *       opened,
 *       rows: register => register.rows,
 *       formOf: riskForm,
 *       textOf: ({ title }) => title,
 *       create: values => send('save', riskBody(values)),
 *       change: (values, row) => send('save', riskBody(values, row)),
 *       onClose,
 *     });
 *     <Sheet onClose={form.close} actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}>
 *       <DraftText draft={form} name="title" label={wt('risk.f_title')} />
 */
export function useRecordForm<Data, Row extends object, Form extends object, Reply extends object>(
  options: Options<Data, Row, Form, Reply>,
) {
  const { host, opened, rows, idOf = ownId, by, formOf, textOf, create, change, found, elsewhere, onClose } = options;
  const { data, look } = host;
  const find = (all: Data) => opened && rows(all).find(row => idOf(row) === idOf(opened));
  // What a colleague has deleted stays in view until the form is closed.
  const record = find(data) ?? opened;
  const isNext = !opened && !options.isFilled && !options.isInline;
  const name = useFormKey(`${options.name} ${opened ? idOf(opened) : 'new'}`, isNext);
  const draft = useDraft(name, formOf(record, data), { proposed: !opened, question: options.question });
  const { values, isDirty, edit, drop, leave } = draft;
  // What a new one begins with is nobody's change.
  const newer: Partial<Form> = opened ? draft.newer : {};
  const createOnce = useCreateOnce<Id, Reply | undefined>(name, isDirty || !!options.isFilled);

  async function add() {
    const there = await elsewhere?.(values)?.();
    return createOnce({
      known: rows(there ?? data).map(idOf),
      body: { form: values, text: textOf(values) },
      send: () => create(values),
      async find(isMine, sent) {
        for (const lookThere of new Set(sent.map(({ form }) => elsewhere?.(form) ?? look))) {
          const now = await lookThere();
          const textIn = (row: Row) => found?.(row, now).text ?? textOf(formOf(row, now));
          const own = rows(now).find(row => (!by || isMe(by(row))) && isMine(idOf(row), textIn(row)));
          if (!own) continue;
          const forms = sent.map(({ form }) => form);
          const changes = changedSince(forms, values);
          const names = keysOf(changes);
          const fields = recordOf(names, name => ({ value: values[name], known: forms.map(each => each[name]) }));
          // A list that says less than the form doesn't tell what colleagues have changed in it since.
          const [stored, merge] = found ? [{}] : [formOf(own, now), options.merge as Merging];
          const { due, changes: laid } = laidOver({ fields }, names, stored as Values, merge);
          const form = { ...values, ...stored, ...laid };
          const clashes = Object.fromEntries(due.map(([name, { seen }]) => [name, seen])) as Partial<Form>;
          const amend =
            change && (() => change(form, own, { changes: found ? changes : {}, shown: values, data: now }));
          return { reply: found?.(own, now).reply, amend, replaced: wordsReplaced(forms, values, clashes) };
        }
      },
    });
  }

  const update = () =>
    draft.saveOver({
      look,
      read(now) {
        const row = find(now);
        return row && formOf(row, now);
      },
      merge: options.merge,
      async send(form, changes, now) {
        const row = find(now);
        if (!row || !record) return undefined;
        // Also what the form doesn't hold, such as a risk's tasks.
        const all = (each: Row, from: Data) => ({ ...each, ...formOf(each, from) });
        if (options.decides?.(changes, row)) checkSeen(all(record, data), all(row, now), keysOf(changes));
        return change?.(form, row, { changes, shown: values, data: now });
      },
    });

  /** Null: nothing was changed. Undefined: it isn't stored, and waits in the form. */
  async function store(): Promise<Reply | null | undefined> {
    const isDue = !opened || isDirty;
    if (isDue && (await options.check?.(values)) === false) return undefined;
    const reply = isDue ? await (opened ? update() : draft.save(add)) : null;
    if (reply === undefined) return undefined;
    onClose?.();
    if (reply) await options.onStored?.(reply, values);
    return reply;
  }

  /** Deletes it, once, and only as the user sees it. */
  async function remove(send: () => Promise<unknown>) {
    await decide({ shown: data, look, find, wanted: null, send });
    drop();
    onClose?.();
  }

  /** For the sheet's `onClose`. */
  const close = () => leave(() => onClose?.());
  return { values, newer, edit, drop, name, record, isDirty, store, remove, leave, close };
}

function ownId(row: { id?: Id }): Id {
  if (row.id === undefined) throw new Error('`idOf` names records without an `id`');
  return row.id;
}
