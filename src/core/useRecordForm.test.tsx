import { act, renderHook } from '@testing-library/react-native';
import { answer, bindDialogs } from './dialogs';
import type { Merge } from './formMemory';
import { pageSheets, wantedWork } from './frontPage';
import { mergeAs } from './mergeAs';
import { mergeRows } from './mergeRows';
import { readKeptWork, waitingWork } from './session/keptWork';
import { setLang } from './texts';
import { useRecordForm } from './useRecordForm';

type Row = { key: string; text: string };
type Note = { id: number; title: string; place: string; remark?: string; tasks?: number; rows?: Row[] };

const LOST = Object.assign(new Error('no signal'), { net: true });

/** Each test has records of its own, and a line that breaks when it says so. */
let notes: Note[];
let breaks: 'request' | 'answer' | '';
let page = 0;
const deeds: string[] = [];
const questions: string[] = [];
const details: (string | undefined)[] = [];
let answered: boolean | 'first' = false;
/** What the user does while the next request is on its way. */
let meanwhile = () => {};
let unbind = () => {};

beforeEach(() => {
  setLang('tr');
  notes = [{ id: 1, title: 'Kran', place: 'Tor 1' }];
  breaks = '';
  page++;
  deeds.length = questions.length = details.length = 0;
  unbind = bindDialogs(request => {
    if (request) questions.push(request.title);
    if (request) details.push(request.msg);
    if (request) setImmediate(answer, answered);
  });
});
afterEach(() => unbind());

async function send(deed: string, store: () => void) {
  const how = breaks;
  breaks = '';
  meanwhile();
  meanwhile = () => {};
  if (how !== 'request') store();
  if (how) throw LOST;
  deeds.push(deed);
  return { deed };
}

const look = async () => notes;
const colleague = (change: Partial<Note>) => {
  notes = notes.map(note => (note.id === 1 ? { ...note, ...change } : note));
};

/** A form as a page opens it; `rerender` shows what the server has by now. */
function open(opened?: Note, options: { isFilled?: boolean; isInline?: boolean; by?: () => string } = {}) {
  const onClose = jest.fn();
  const { result, rerender, unmount } = renderHook(
    (data: Note[]) =>
      useRecordForm({
        name: `note ${page}`,
        host: { data, look },
        ...options,
        opened,
        rows: now => now,
        formOf: note => ({
          title: note?.title ?? '',
          place: note?.place ?? 'Tor 1',
          remark: note?.remark,
          rows: note?.rows,
        }),
        textOf: ({ title, place }) => `${title.trim()}, ${place}`,
        check({ title }) {
          if (!title) throw new Error('title?');
        },
        create: ({ title, place }) =>
          send('created', () => {
            notes = [...notes, { id: notes.length + 1, title: title.trim(), place }];
          }),
        change: (form, { id }) =>
          send('changed', () => {
            notes = notes.map(note => (note.id === id ? { id, ...form, title: form.title.trim() } : note));
          }),
        merge: {
          rows: mergeRows as Merge<Row[] | undefined>,
          remark: mergeAs((remark?: string) => remark?.toUpperCase()),
        },
        decides: ({ place }) => place === 'fort',
        onClose,
      }),
    { initialProps: notes },
  );
  return {
    form: () => result.current,
    onClose,
    unmount,
    show: () => rerender(notes),
    type: (change: Partial<Note>) => act(() => result.current.edit(change)),
    /** What its user reads when it fails. */
    save: () => act(() => result.current.store().then(String, ({ message }: Error) => message)),
  };
}

/** The form of a new one that is stored, though its user hasn't heard so. */
async function createUnheard(form: Partial<Note>) {
  const opened = open();
  opened.type(form);
  breaks = 'answer';
  await opened.save();
  return opened;
}

const titles = () => notes.map(({ title }) => title);

describe('a new record', () => {
  test.each(['request', 'answer'] as const)(
    'is stored once after a lost %s, and waits in sight until then',
    async how => {
      const { type, save, onClose } = open();
      type({ title: 'Kabel ' });
      breaks = how;
      expect(await save()).toBe('no signal');
      expect([onClose.mock.calls.length, Object.keys(waitingWork.read()).length]).toEqual([0, 1]);
      await save();
      expect([titles(), onClose.mock.calls.length, waitingWork.read()]).toEqual([['Kran', 'Kabel'], 1, {}]);
    },
  );

  test.each([
    [false, ['Kran', 'Kabel']],
    ['first', ['Kran', 'Kabel 2']],
    [true, ['Kran', 'Kabel', 'Kabel 2']],
  ] as const)(
    'that was changed since becomes a second one only when its user says so: %s',
    async (pressed, expected) => {
      answered = pressed;
      const { type, save } = await createUnheard({ title: 'Kabel' });
      type({ title: 'Kabel 2' });
      await save();
      expect([questions, titles()]).toEqual([['Bu kayıt zaten var'], expected]);
    },
  );

  test('what a colleague has put right in it since its answer was lost stays', async () => {
    answered = 'first';
    const { type, save } = await createUnheard({ title: 'Kabel' });
    notes = notes.map(note => (note.id === 2 ? { ...note, remark: '20 m' } : note));
    type({ place: 'Tor 2' });
    await save();
    expect(notes[1]).toEqual({ id: 2, title: 'Kabel', place: 'Tor 2', remark: '20 m' });
  });

  test('of a list, what a colleague has made of it since its answer was lost stays, too', async () => {
    answered = 'first';
    const rows = [{ key: '+1', text: 'prüfen' }];
    const { type, save } = await createUnheard({ title: 'Kabel', rows });
    const stored = [{ key: 'a', text: 'geprüft' }];
    notes = notes.map(note => (note.id === 2 ? { ...note, rows: stored } : note));
    const added = { key: '+2', text: 'melden' };
    type({ rows: [...rows, added] });
    await save();
    expect(notes[1]?.rows).toEqual([added, ...stored]);
  });

  test('a colleague’s words in it are shown before what was typed since replaces them, each time', async () => {
    answered = 'first';
    const { type, save } = await createUnheard({ title: 'Kabel' });
    type({ remark: '30 m' });
    for (const remark of ['20 m', '40 m']) {
      notes = notes.map(note => (note.id === 2 ? { ...note, remark } : note));
      breaks = remark === '20 m' ? 'answer' : '';
      await save();
      expect([details.pop(), notes[1]?.remark]).toEqual([expect.stringMatching(`silinir: ${remark}$`), '30 m']);
    }
  });

  test('what he has seen and replaced is no question again when that finds no line', async () => {
    answered = 'first';
    const { type, save } = await createUnheard({ title: 'Kabel' });
    type({ remark: '30 m' });
    notes = notes.map(note => (note.id === 2 ? { ...note, remark: '20 m' } : note));
    breaks = 'request';
    await save();
    await save();
    expect([questions.length, notes[1]?.remark]).toEqual([1, '30 m']);
  });

  test('his own words aren’t shown as a colleague’s, however the server writes them', async () => {
    const { type, save } = await createUnheard({ title: 'Kabel', remark: '20 m' });
    notes = notes.map(note => (note.id === 2 ? { ...note, remark: '20 M' } : note));
    type({ remark: '30 m' });
    await save();
    expect(details).toEqual([expect.not.stringContaining('silinir')]);
  });

  test('a choice that is set back after a lost try doesn’t wait on once the record is stored', async () => {
    const { type, save, onClose, unmount } = open();
    onClose.mockImplementation(unmount);
    type({ title: 'Kabel', place: 'Tor 2' });
    breaks = 'request';
    await save();
    type({ place: 'Tor 1' });
    await save();
    expect([notes[1]?.place, Object.keys(waitingWork.read()).filter(name => name.includes(`note ${page} `))]).toEqual([
      'Tor 1',
      [],
    ]);
  });

  test('a colleague’s is another one, whether it was there before or differs in what the user knows it by', async () => {
    const { type, save } = open();
    type({ title: 'Kran' });
    breaks = 'request';
    await save();
    notes = [...notes, { id: 2, title: 'Kran', place: 'Tor 2' }];
    await save();
    expect(notes.map(({ place }) => place)).toEqual(['Tor 1', 'Tor 2', 'Tor 1']);
  });

  test('nor is it his when somebody else has entered it with the same words', async () => {
    const { type, save } = open(undefined, { by: () => 'Petra' });
    type({ title: 'Kabel' });
    breaks = 'answer';
    await save();
    await save();
    expect(titles()).toEqual(['Kran', 'Kabel', 'Kabel']);
  });

  test('the next one may read the same, unless the form opens filled in for the same thing', async () => {
    for (const isFilled of [true, false]) {
      const { type, save, form, unmount } = open(undefined, { isFilled });
      type({ title: 'Kabel' });
      breaks = 'answer';
      await save();
      act(() => form().drop());
      unmount();
      const next = open(undefined, { isFilled });
      next.type({ title: 'Kabel' });
      await next.save();
      next.unmount();
      expect(titles()).toEqual(isFilled ? ['Kran', 'Kabel'] : ['Kran', 'Kabel', 'Kabel', 'Kabel']);
    }
  });
});

describe('while a new one waits in its closed sheet', () => {
  beforeEach(async () => {
    await readKeptWork();
    waitingWork.write({});
    pageSheets.write([{ name: 'notes', subject: {}, screen: '' }]);
  });
  afterEach(() => pageSheets.write([]));

  /** A form whose request finds no line, and which is closed then. */
  async function leaveWaiting(title: string, options = {}) {
    const { type, save, unmount } = open(undefined, options);
    type({ title });
    breaks = 'request';
    await save();
    unmount();
  }

  test.each(['Seil', 'Kabel'])('the next begins empty, and both are stored as they were typed: %s', async second => {
    await leaveWaiting('Kabel');
    await leaveWaiting(second);
    const waiting = Object.entries(waitingWork.read());
    expect(waiting.length).toBe(2);
    expect(open().form().values.title).toBe('');
    for (const [name] of waiting) {
      wantedWork.write(name);
      const { save, unmount } = open();
      await save();
      unmount();
    }
    expect([titles(), waitingWork.read()]).toEqual([['Kran', 'Kabel', second], {}]);
  });

  test('one that the end of the app has interrupted goes on, also once the older one is stored', async () => {
    await leaveWaiting('Kabel');
    const { type, unmount } = open();
    type({ title: 'Seil' });
    unmount();
    wantedWork.write(Object.keys(waitingWork.read())[0] ?? '');
    await open().save();
    expect(open().form().values.title).toBe('Seil');
  });

  test('a comment under a record stays where it was written', async () => {
    await leaveWaiting('Kabel', { isInline: true });
    expect(open(undefined, { isInline: true }).form().values.title).toBe('Kabel');
  });
});

describe('a stored record', () => {
  test('unchanged, it closes and sends nothing', async () => {
    const { save, onClose } = open(notes[0]);
    expect([await save(), deeds, onClose.mock.calls.length]).toEqual(['null', [], 1]);
  });

  test.each([
    ['', false],
    [', also when the page has loaded since', true],
  ])('a colleague’s change elsewhere stays, in the same field it is read first%s', async (_, isLoaded) => {
    const { type, save, form, show } = open(notes[0]);
    type({ title: 'Kran steht' });
    colleague({ title: 'Kranausfall', place: 'Tor 2' });
    if (isLoaded) show();
    expect(await save()).toBe('Bu arada başkası kaydetti');
    show();
    expect(form().newer).toEqual({ title: 'Kranausfall' });
    await save();
    expect(notes).toEqual([{ id: 1, title: 'Kran steht', place: 'Tor 2' }]);
  });

  test.each(['request', 'answer'] as const)('after a lost %s a colleague’s words aren’t replaced unseen', async how => {
    const { type, save } = open(notes[0]);
    type({ title: 'Kran steht' });
    breaks = how;
    await save();
    colleague({ title: 'Kranausfall' });
    expect([await save(), titles()]).toEqual(['Bu arada başkası kaydetti', ['Kranausfall']]);
  });

  test('what it has stored itself is nobody else’s, with or without the blank of a keyboard', async () => {
    const { type, save } = open(notes[0]);
    type({ title: 'Kran steht ' });
    breaks = 'answer';
    await save();
    expect([await save(), titles()]).toEqual(['[object Object]', ['Kran steht']]);
  });

  test.each([
    ['', 'Tor 2'],
    [', also in the same field and after a change back', 'Tor 1', 'Tor 2'],
    [', also where it stood there before', 'Tor 2', 'Tor 1'],
  ])('what was typed while it was sent waits in sight%s', async (_, ...places) => {
    const { form, type, save, unmount } = open(notes[0]);
    type(places[1] ? { place: 'Tor 3' } : { title: 'Kran steht' });
    meanwhile = () => places.forEach(place => void form().edit({ place }));
    await save();
    unmount();
    const waiting = () => Object.keys(waitingWork.read()).filter(name => name.includes(`note ${page} `)).length;
    expect([notes[0]?.place, waiting()]).toEqual([places[1] ? 'Tor 3' : 'Tor 1', 1]);
    await open(notes[0]).save();
    expect([notes[0]?.place, waiting()]).toEqual([places.at(-1), 0]);
  });

  test('so does what was set back before it went out, and typed anew before the answer', async () => {
    const { form, type, unmount } = open(notes[0]);
    type({ title: 'Kran steht' });
    meanwhile = () => form().edit({ title: 'Kran läuft' });
    await act(async () => {
      const saved = form().store();
      // The record is being looked at.
      await null;
      form().edit({ title: 'Kran' });
      await saved;
    });
    unmount();
    expect(Object.keys(waitingWork.read()).filter(name => name.includes(`note ${page} `))).toHaveLength(1);
  });

  test.each(['request', 'answer'] as const)(
    'what is set back after a lost %s is stored so, though the page shows nothing else, and never over a colleague’s',
    async how => {
      const { type, save, onClose } = open(notes[0]);
      for (const title of ['Kran', 'Kranausfall']) {
        type({ title: 'Kran steht' });
        breaks = how;
        await save();
        type({ title: 'Kran' });
        if (title !== 'Kran') colleague({ title });
        await save();
        expect([titles(), onClose.mock.calls.length]).toEqual([[title], 1]);
      }
    },
  );

  test.each([
    ['has arrived without an answer', 'Kran steht', 'answer', {}, 'null'],
    ['has arrived without the blank of a keyboard', 'Kran steht ', 'answer', {}, 'null'],
    ['was changed back after it failed', 'Kran steht', 'request', { title: 'Kran' }, '[object Object]'],
  ] as const)('what %s is no change to what a colleague writes there later', async (_, title, how, change, reply) => {
    const { type, save, show, unmount } = open(notes[0]);
    type({ title });
    breaks = how;
    await save();
    show();
    type(change);
    expect(await save()).toBe(reply);
    unmount();
    colleague({ title: 'Kranausfall' });
    expect(open(notes[0]).form()).toMatchObject({ values: { title: 'Kranausfall' }, isDirty: false });
  });

  test('nor is a mere blank that was being sent when he closed the form', async () => {
    const { form, type, onClose, unmount } = open(notes[0]);
    onClose.mockImplementation(unmount);
    type({ title: 'Kran ' });
    breaks = 'request';
    await act(async () => {
      const saved = form().store();
      await null;
      await Promise.allSettled([saved, form().close()]);
    });
    colleague({ title: 'Kranausfall' });
    expect([onClose.mock.calls.length, open(notes[0]).form().isDirty]).toEqual([1, false]);
  });

  test('nor is what he has taken over from that colleague, while the rest is being sent', async () => {
    const { type, save, show, unmount } = open(notes[0]);
    type({ title: 'Kran steht', place: 'Tor 2' });
    colleague({ title: 'Kranausfall' });
    await save();
    show();
    type({ title: 'Kranausfall' });
    colleague({ title: 'Kran läuft' });
    meanwhile = show;
    await save();
    unmount();
    expect(open(notes[0]).form()).toMatchObject({ values: { title: 'Kran läuft', place: 'Tor 2' }, isDirty: false });
  });

  test.each([
    ['', { title: 'Kranausfall' }],
    [', also what its form doesn’t hold', { tasks: 1 }],
  ])('who decides by it has seen all of it%s', async (_, change) => {
    const { type, save } = open(notes[0]);
    type({ place: 'fort' });
    colleague(change);
    expect([await save(), deeds]).toEqual(['Bu arada başkası kaydetti', []]);
  });

  test('what is gone stays in view, is not changed, and is deleted only as it was seen', async () => {
    const { type, save, form, show, onClose } = open(notes[0]);
    type({ title: 'Kran steht' });
    colleague({ place: 'Tor 2' });
    const remove = () =>
      act(() =>
        form()
          .remove(() => send('deleted', () => (notes = [])))
          .then(String, ({ message }: Error) => message),
      );
    expect(await remove()).toBe('Bu arada başkası kaydetti');
    show();
    await remove();
    show();
    expect([deeds, onClose.mock.calls.length, form().isDirty, form().record?.title]).toEqual([
      ['deleted'],
      1,
      false,
      'Kran',
    ]);
    type({ title: 'Kran steht' });
    expect(await save()).toBe('Bu kayıt artık yok.');
  });
});
