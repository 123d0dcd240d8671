import { act, renderHook } from '@testing-library/react-native';
import { disk, fileIn } from '@/platform/__mocks__/files';
import { answer, bindDialogs } from './dialogs';
import { keysOf } from './keys';
import { mergeAs } from './mergeAs';
import { mergeRows } from './mergeRows';
import { amountParse } from './numbers';
import { readKeptWork, waitingWork } from './session/keptWork';
import { session } from './session/session';
import { setLang } from './texts';
import { useDraft } from './useDraft';

const STORED = { title: 'Kran', days: [1, 2], note: '' };

const signIn = (id: number) =>
  act(() => {
    const user = { id, name: '', role: '', lang: 'de', layout: '', avatar: '' };
    session.write({ ...session.read(), me: { user, projects: [], can: {} } });
  });

beforeEach(() => {
  setLang('tr');
  signIn(1);
});

let record = 0;

/** A form over a record of its own, which the test can change as others do. */
function open() {
  const key = `risk ${++record}`;
  const { result, rerender } = renderHook((stored: typeof STORED) => useDraft(key, stored), { initialProps: STORED });
  return {
    form: () => result.current,
    store: rerender,
    edit: (change: Partial<typeof STORED>) => act(() => result.current.edit(change)),
  };
}

test('only what was changed is sent, and what is typed meanwhile stays', async () => {
  const { form, store, edit } = open();
  edit({ title: 'Kran fällt aus', days: [1], note: 'x' });
  edit({ note: '' });
  expect(form().values).toEqual({ title: 'Kran fällt aus', days: [1], note: '' });

  let arrive = () => {};
  const send = jest.fn(
    () =>
      new Promise<object>(resolve => {
        arrive = () => resolve({});
      }),
  );
  let saved: Promise<unknown> | undefined;
  act(() => {
    saved = form().save(send);
  });
  expect(send).toHaveBeenCalledWith({ title: 'Kran fällt aus', days: [1] });
  edit({ title: 'Kran' });
  store({ ...STORED, title: 'Kran fällt aus', days: [1] });
  expect([form().values.title, form().newer]).toEqual(['Kran', {}]);
  arrive();
  await act(async () => saved);
  expect([form().values.title, form().isDirty, form().newer]).toEqual(['Kran', true, {}]);

  await act(() => expect(form().save(() => Promise.reject(new Error('no signal')))).rejects.toThrow('no signal'));
  expect([form().values.title, form().isDirty]).toEqual(['Kran', true]);
  act(() => form().drop());
  expect([form().values.title, form().isDirty]).toEqual(['Kran fällt aus', false]);
});

test('a form says where someone else has saved since, and leaves his other fields alone', async () => {
  const { form, store, edit } = open();
  edit({ title: 'Kran fällt aus' });
  store({ ...STORED, title: 'Kranausfall', note: 'Ersatz bestellt' });
  expect(form()).toMatchObject({
    values: { title: 'Kran fällt aus', note: 'Ersatz bestellt' },
    newer: { title: 'Kranausfall' },
  });

  edit({ note: 'Ersatz kommt' });
  const send = jest.fn(async () => ({}));
  await act(() => form().save(send, ['note']));
  expect(send).toHaveBeenCalledWith({ note: 'Ersatz kommt' });
  act(() => form().drop(['title']));
  expect(form()).toMatchObject({ values: { title: 'Kranausfall' }, isDirty: false, newer: {} });
});

test('each newer value stops a save once, also after a reload; the rest goes as it is by then', async () => {
  const { form, store, edit } = open();
  edit({ title: 'Kran fällt aus' });
  const send = jest.fn(async () => ({}));
  const save = (now: typeof STORED) =>
    act(async () => {
      store(now);
      await form()
        .saveOver({ look: async () => now, read: record => record, send })
        .catch(() => {});
      return send.mock.calls.length;
    });
  expect(await save({ ...STORED, title: 'Kranausfall' })).toBe(0);
  expect(await save({ ...STORED, title: 'Kran steht' })).toBe(0);
  edit({ title: 'Kran steht still' });
  expect(await save({ ...STORED, title: 'Kran steht', note: 'Ersatz bestellt' })).toBe(1);
  const stored = { ...STORED, title: 'Kran steht still', note: 'Ersatz bestellt' };
  expect(send).toHaveBeenCalledWith(stored, { title: 'Kran steht still' }, expect.anything());
});

test('a row of a table that somebody else has deleted stops a save once, not for good', async () => {
  const key = `shares ${++record}`;
  const { result } = renderHook(() => useDraft<Record<string, string>>(key, { beam: '5', post: '3' }));
  act(() => result.current.edit({ beam: '6', post: '4' }));
  const send = jest.fn(async () => ({}));
  const over = { look: async () => ({ post: '3' }), read: (now: Record<string, string>) => now, send };
  const save = () => act(() => result.current.saveOver(over).catch(() => {}));
  await save();
  expect(send).not.toHaveBeenCalled();
  await save();
  expect(send).toHaveBeenCalled();
});

test('after a lost answer his own number is nobody else’s, however the server writes it', async () => {
  const { form, store, edit } = open();
  edit({ note: '1.234,5' });
  const over = { look: async () => STORED, read: (now: typeof STORED) => now, merge: { note: mergeAs(amountParse) } };
  await act(() => expect(form().saveOver({ ...over, send: () => Promise.reject(new Error()) })).rejects.toThrow());
  store({ ...STORED, note: '1234,50' });
  expect(form().newer).toEqual({});
  store({ ...STORED, note: '1234,60' });
  expect(form().newer).toEqual({ note: '1234,60' });
});

test('what is set back after a lost answer is still to be saved once another field has been saved alone', async () => {
  const { form, store, edit } = open();
  let stored = STORED;
  const save = (change: Partial<typeof STORED>, isLost = false) => {
    edit(change);
    const send = async (now: typeof STORED) => {
      stored = now;
      if (isLost) throw Object.assign(new Error('no signal'), { net: true });
      return now;
    };
    const over = { look: async () => stored, read: (now: typeof STORED) => now, fields: keysOf(change), send };
    return act(() =>
      form()
        .saveOver(over)
        .catch(() => {}),
    );
  };
  await save({ title: 'Kran steht' }, true);
  edit({ title: STORED.title });
  await save({ note: 'Ersatz bestellt' });
  store(stored);
  expect(form()).toMatchObject({ values: { title: STORED.title, note: 'Ersatz bestellt' }, changed: ['title'] });
});

test.each([true, false])(
  'a row that is set back after a lost answer is stored so, whether or not the page shows it by then: %s',
  async isLoaded => {
    const row = (key: string, name: string) => ({ key, name });
    let stored = [row('a', 'A'), row('b', 'B')];
    const { result, rerender } = renderHook((rows: typeof stored) => useDraft(`list ${record}`, { rows }), {
      initialProps: stored,
    });
    const save = (rows: typeof stored, isLost?: boolean) => {
      act(() => result.current.edit({ rows }));
      const send = async (now: { rows: typeof stored }) => {
        stored = now.rows;
        if (isLost) throw Object.assign(new Error('no signal'), { net: true });
        return now;
      };
      const over = { look: async () => stored, read: (rows: typeof stored) => ({ rows }), merge: { rows: mergeRows } };
      return act(() => result.current.saveOver({ ...over, send }).catch(() => {}));
    };
    await save([row('a', 'A1'), row('b', 'B1')], true);
    stored = [...stored, row('c', 'a colleague’s')];
    if (isLoaded) rerender(stored);
    await save([row('a', 'A'), row('b', 'B1')]);
    expect(stored).toEqual([row('a', 'A'), row('b', 'B1'), row('c', 'a colleague’s')]);
  },
);

test.each([
  ['what was saved meanwhile closes without a question', true, []],
  ['what failed meanwhile is asked about', false, ['Kaydedilmemiş değişiklik var.']],
])('%s', async (_, isStored, questions) => {
  const asked: string[] = [];
  const unbind = bindDialogs(request => {
    if (request) asked.push(request.title);
  });
  const { form, edit } = open();
  edit({ title: 'Kran fällt aus' });
  let answer = () => {};
  const close = jest.fn();
  await act(async () => {
    const send = () => new Promise<object>((resolve, reject) => (answer = () => (isStored ? resolve({}) : reject())));
    form()
      .save(send)
      .catch(() => {});
    form().leave(close);
  });
  expect([asked, close.mock.calls.length]).toEqual([[], 0]);
  await act(async () => answer());
  expect([asked, close.mock.calls.length]).toEqual([questions, isStored ? 1 : 0]);
  unbind();
});

test('what is set back after a lost answer, and closed while it is sent again without one, is asked about', async () => {
  const unbind = bindDialogs(request => request && queueMicrotask(() => answer(false)));
  const { form, store, edit } = open();
  const stored = { ...STORED, title: 'Kran steht' };
  let lose = () => {};
  const send = () =>
    new Promise<object>((_, reject) => {
      lose = () => reject(Object.assign(new Error('no signal'), { net: true }));
    });
  const save = (now: typeof STORED) =>
    form()
      .saveOver({ look: async () => now, read: record => record, send })
      .catch(() => {});
  edit({ title: stored.title });
  await act(async () => void save(STORED));
  await act(async () => lose());
  edit({ title: STORED.title });
  let left: Promise<boolean> | undefined;
  await act(async () => {
    save(stored);
    left = form().leave(() => {});
  });
  store(stored);
  await act(async () => lose());
  expect([await left, form().values.title]).toEqual([false, STORED.title]);
  unbind();
});

test('what is proposed follows its source until something is typed, and then stays as it was seen', async () => {
  const { result, rerender } = renderHook(
    (day: string) => useDraft('new accident', { day, place: '', no: day }, { proposed: ['day', 'place'] }),
    { initialProps: 'Friday' },
  );
  const form = () => result.current;
  rerender('Saturday');
  expect(form().values.day).toBe('Saturday');
  act(() => form().edit({ place: 'Tor 2' }));
  rerender('Sunday');
  expect(form()).toMatchObject({ values: { day: 'Saturday', place: 'Tor 2', no: 'Sunday' }, newer: {} });

  const send = jest.fn(async () => undefined);
  await act(() => form().save(send));
  expect(send).toHaveBeenCalledWith({ place: 'Tor 2' });
  act(() => form().edit({ place: 'Tor 3' }));
  expect(form().values.day).toBe('Saturday');

  act(() => form().drop());
  expect([form().values.day, form().isDirty]).toEqual(['Sunday', false]);
});

test('a draft waits for its user', () => {
  const { form, store, edit } = open();
  edit({ title: 'Kran fällt aus' });
  signIn(2);
  store(STORED);
  expect(form().isDirty).toBe(false);
  signIn(1);
  store(STORED);
  expect(form().values.title).toBe('Kran fällt aus');
});

test('what found no line may wait while its form is closed', async () => {
  const { form, edit } = open();
  let buttons: unknown[] = [];
  const unbind = bindDialogs(request => {
    if (!request) return;
    buttons = request.buttons.map(({ value }) => value);
    queueMicrotask(() => answer(buttons.includes('later') ? 'later' : false));
  });
  const close = jest.fn();
  edit({ title: 'Kran fällt aus' });
  await act(() => form().leave(close));
  expect([buttons, close.mock.calls.length]).toEqual([[false, true], 0]);

  const noSignal = Object.assign(new Error('no signal'), { net: true });
  await act(() => expect(form().save(() => Promise.reject(noSignal))).rejects.toThrow('no signal'));
  await act(() => form().leave(close));
  expect([buttons, close.mock.calls.length]).toEqual([[false, true, 'later'], 1]);
  expect(form().values.title).toBe('Kran fällt aus');
  unbind();
});

test('what an earlier version has left on the phone is still there, and waits', async () => {
  jest.useFakeTimers();
  const waits = { href: '/risks?pid=7' };
  const value = {
    title: { value: 'Kran fällt aus', known: ['Kran'], waits },
    day: { value: 'Friday', known: ['Friday'] },
    place: { value: 'Tor 2', known: ['Tor 1'] },
  };
  const kept = { 'form 1 older': { value, at: Date.now() } };
  disk.set(fileIn('documents', 'tavik-unsaved.json'), Buffer.from(JSON.stringify(kept)));
  await readKeptWork();
  const record = { title: 'Kran', day: 'Sunday', place: 'Tor 3' };
  const { result } = renderHook(() => useDraft('older', record, { proposed: ['day', 'place'] }));
  expect(result.current.values).toEqual({ title: 'Kran fällt aus', day: 'Friday', place: 'Tor 2' });
  act(() => result.current.edit({ title: 'Kran steht' }));
  expect(waitingWork.read()).toMatchObject({ 'form 1 older': waits });
});
