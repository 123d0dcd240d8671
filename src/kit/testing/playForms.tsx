import { render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { seeded, ticks } from '@/core/testing/schedules';
import type { useRecordForm } from '@/core/useRecordForm';
import { disk } from '@/platform/__mocks__/files';

export const STEPS = 16;

/** `mark` is the first word that was typed in it: it names a new one too. */
type Form = { mark: string; title: string; place: string };
type Note = Form & { id: number };
type NoteForm = ReturnType<typeof useRecordForm<Note[], Note, Form, Note[]>>;
type Subject = { note?: Note };
type Page = {
  data: Note[];
  show: (data: Note[]) => void;
  subject: Subject | null;
  open: (subject: Subject) => void;
  form?: NoteForm;
  isBusy?: boolean;
};

const WORDS = ['title', 'place'] as const;
const BLANK: Form = { mark: '', title: '', place: 'Tor 1' };
/** The server doesn't keep the blank that a keyboard puts behind a word. */
const formOf = ({ mark, title, place } = BLANK): Form => ({ mark, title: title.trim(), place: place.trim() });

/** What may become of a request: nobody answers, a page of something on the way does, or the server refuses it. */
const FAULTS = [
  { name: 'lost request', net: true },
  { name: 'lost answer', net: true, isDone: true },
  { name: 'error page', status: 502 },
  { name: 'error page over it', status: 502, isDone: true },
  { name: 'refused', status: 422 },
];

/** The phone, the libraries, and the texts, which take long to load. */
const STAYS = ['@/platform/files', 'react', 'react-native', '@testing-library/react-native', '@/core/texts'];

/** The app as it starts: of its last run there is only what was written to the phone. */
async function loadApp() {
  for (const name of STAYS) {
    const module = require(name);
    jest.doMock(name, () => module);
  }
  jest.resetModules();
  return {
    ...(await import('@/core/dialogs')),
    ...(await import('@/core/frontPage')),
    ...(await import('@/core/session/keptWork')),
    ...(await import('@/core/useRecordForm')),
    ...(await import('../useSheet')),
  };
}

/**
 * Somebody writes notes in a sheet, and a colleague changes them. Everything that can go wrong does, in the order that the
 * seed gives, without the steps that are left out.
 */
export async function play(seed: number, leftOut: readonly number[]) {
  let random = seeded(seed);
  const oneOf = <T,>(list: readonly T[]) => list[random(list.length)] as T;
  const log: string[] = [];
  let words = 0;
  const newWord = (name: string) => `${name} ${++words}`;

  let notes: Note[] = [];
  /** All that has ever stood in them. */
  const stored = new Set<string>();
  const created: string[] = [];
  /** By the note's mark: what the user has typed and, as far as he knows, neither sent nor given up. */
  const typed: Record<string, Partial<Form>> = {};
  /** What he has typed over, and what the form has told him of a colleague's before he pressed. */
  const seen = new Set<string>();
  const overwrittenUnseen: string[] = [];
  const waitsForNothing: string[] = [];
  let isAllWell = false;

  function write(next: Note[]) {
    notes = next;
    for (const note of notes) for (const word of Object.values(formOf(note))) stored.add(`${note.mark}: ${word}`);
  }

  async function send(deed: () => unknown) {
    const fault = isAllWell ? undefined : oneOf([...FAULTS, ...FAULTS.map(() => undefined)]);
    await pause();
    if (!fault || fault.isDone) deed();
    await pause();
    if (fault) throw Object.assign(new Error(fault.name), fault);
    page.show(notes);
    return notes;
  }

  function change(form: Form, { id, mark }: Note) {
    const now = notes.find(note => note.id === id) ?? form;
    for (const name of WORDS) {
      const isMeant = typed[mark]?.[name] === form[name] && seen.has(now[name]);
      if (form[name] !== now[name] && !isMeant) overwrittenUnseen.push(`${now[name]} by ${form[name]}`);
    }
    write(notes.map(note => (note === now ? { ...note, ...form } : note)));
  }

  let app: Awaited<ReturnType<typeof loadApp>>;
  let page = {} as Page;
  const waiting = () => Object.entries(app.waitingWork.read());
  const waits = (form: string) => `form 0 ${form}` in app.waitingWork.read();

  function Screen() {
    const [data, show] = useState(notes);
    const [subject, open, close] = app.usePageSheet<Subject>('notes');
    Object.assign(page, { data, show, subject, open });
    return subject && <Sheet opened={subject.note} close={close} />;
  }

  function Sheet({ opened, close }: { opened?: Note; close: () => void }) {
    const form: NoteForm = app.useRecordForm({
      name: 'note',
      host: { data: page.data, look: () => send(() => {}) },
      opened,
      rows: all => all,
      formOf,
      textOf: ({ title }) => title,
      check: ({ title }) => title !== '',
      create: form => send(() => write([...notes, { id: 10 + created.push(form.mark), ...formOf(form) }])),
      change: (form, note) => send(() => change(formOf(form), note)),
      onClose() {
        // As far as he knows, all that doesn't wait has arrived: others may change it.
        const { mark } = form.values;
        const left = Object.entries(typed[mark] ?? {}).filter(([, word]) => !stored.has(`${mark}: ${word}`));
        if (!waits(form.name)) typed[mark] = Object.fromEntries(left);
        close();
      },
    });
    page.form = form;
    useEffect(() => () => void delete page.form, []);
    return null;
  }

  async function start() {
    app = await loadApp();
    await app.readKeptWork();
    app.bindDialogs(request => {
      if (!request) return;
      const values = request.buttons.map(({ value }) => value);
      // He gives up what is typed, stays or leaves it for later; but he never wants a note twice.
      const answers = [values.includes('first') ? 'first' : true, ...values.filter(value => value !== true)];
      const answer = isAllWell ? answers[0] : oneOf(answers);
      log.push(`${request.title} ${answer}`);
      if (answer === true && !isAllWell) delete typed[`${page.form?.values.mark}`];
      setImmediate(app.answer, answer);
    });
    page = {} as Page;
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    render(<Screen />);
  }

  async function open(subject: Subject) {
    page.open(subject);
    await ticks(5);
  }

  /** A new one is known by its title until its user has heard of it: renamed before that, it would be stored again. */
  const known = (all: Note[]) => all.filter(({ mark }) => !typed[mark]?.mark);

  /** A button does nothing more until there is an answer. */
  function press(deed: (form: NoteForm) => Promise<unknown>) {
    const own = page;
    if (!own.form || own.isBusy) return;
    own.isBusy = true;
    for (const word of Object.values(own.form.newer)) seen.add(word);
    deed(own.form)
      .catch(({ message }: Error) => log.push(message))
      .finally(() => Object.assign(own, { isBusy: false }));
  }

  const save = () => press(form => form.store());
  const close = () => void page.form?.close();

  const remove = () =>
    press(async ({ record, remove }) => {
      if (!record) return;
      await remove(() => send(() => write(notes.filter(({ id }) => id !== record.id))));
      if (waits(`note ${record.id}`)) waitsForNothing.push(`in the deleted ${record.mark}`);
    });

  async function type() {
    if (!page.form) await open({ note: oneOf([undefined, ...known(page.data)]) });
    const { form, isBusy } = page;
    // Beside a new one that is being sent, it would be the next.
    if (!form || (isBusy && !form.record)) return;
    const { mark } = form.values;
    const name = mark ? oneOf(WORDS) : 'title';
    seen.add(form.values[name].trim());
    const before = formOf(form.record)[name];
    const word = before && !random(4) ? before : newWord(name);
    const change = { [name]: word, ...(!mark && { mark: word }) };
    typed[mark || word] = { ...typed[mark], ...change };
    form.edit({ ...change, [name]: word + oneOf(['', ' ']) });
  }

  function colleague() {
    const [note, name] = [oneOf(known(notes)), oneOf(WORDS)];
    write(notes.map(each => (each === note ? { ...note, [name]: newWord(name) } : each)));
  }

  const load = () => void send(() => {}).catch(() => {});

  /** The line at the foot of the screen leads to what waits. */
  async function follow() {
    const [name, { sheet = null } = {}] = oneOf(waiting()) ?? [];
    if (!name || page.subject) return;
    app.wantedSheet.write(sheet);
    app.wantedWork.write(name);
    await ticks(5);
    if (!page.form?.values.mark) waitsForNothing.push(name);
  }

  /** Android closes the app behind another one. Its user looks at once for what he had before him. */
  async function restart() {
    const { subject } = page;
    jest.mocked(AppState.addEventListener).mock.lastCall?.[1]('background');
    await ticks(10);
    screen.unmount();
    jest.clearAllTimers();
    await start();
    if (subject) await open(subject);
  }

  async function pass(ms: number) {
    await jest.advanceTimersByTimeAsync(ms);
    await ticks(5);
  }

  async function step(act: () => unknown, ms: number) {
    await act();
    await ticks(5);
    log.push(`${act.name} ${Object.values(page.form?.values ?? {})}`);
    await pass(ms);
  }

  const often = [type, save, close, follow, colleague, load];
  const deck = [...often, ...often, type, type, save, save, restart, remove, remove];

  disk.clear();
  write([1, 2].map(id => ({ id, mark: `old ${id}`, title: newWord('title'), place: newWord('place') })));
  await start();
  for (let i = 0; i < STEPS; i++) {
    // Each is the same without the others.
    random = seeded(seed * STEPS + i);
    if (!leftOut.includes(i)) await step(oneOf(deck), oneOf([0, 1500, 5000]));
  }
  // What is answered now may lead to a request, and that to the next question.
  for (let i = 0; i < 3; i++) await pass(8000);

  log.push('All is well again');
  isAllWell = true;
  for (let i = 0; i < 8 && (page.form || waiting().length); i++) {
    if (!page.form) await follow();
    // A colleague's words may stop a save, in one field after the other: then he has seen them.
    for (const act of [save, save, save, close]) await step(act, 5000);
  }
  waitsForNothing.push(...waiting().map(([name]) => name));

  // Whatever a colleague writes from now on, no form says anything else.
  write(notes.map(note => ({ ...note, title: newWord('title'), place: newWord('place') })));
  page.show(notes);
  for (const note of [undefined, ...notes]) {
    await open({ note });
    if (page.form?.isDirty) waitsForNothing.push(`in ${page.form.values.mark}`);
    await step(close, 0);
  }
  screen.unmount();
  jest.clearAllTimers();
  return { log, notes, stored, created, typed, overwrittenUnseen, waitsForNothing };
}

const pause = () => new Promise(resolve => setTimeout(resolve, 1000));
