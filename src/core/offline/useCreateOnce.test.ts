import { renderHook } from '@testing-library/react-native';
import { fmtD } from '../dates';
import { answer, bindDialogs, dismissValue } from '../dialogs';
import { useCreateOnce, wordsReplaced } from './useCreateOnce';

const form = (isTyped: boolean) => renderHook(() => useCreateOnce<number, string>('project', isTyped)).result.current;

/** A server that has stored "Halle" without an answer. */
async function lose(name = 'Halle') {
  const send = () => Promise.reject(Object.assign(new Error(), { net: true }));
  await form(true)({ known: [1, 2], body: { name }, send, find: async () => undefined }).catch(() => {});
}

const next = (isTyped: boolean, name: string, amend?: () => Promise<string>) =>
  form(isTyped)({
    known: [1, 2, 3],
    body: { name },
    send: async () => 'made',
    find: async isMine =>
      isMine(3, 'Halle') && !isMine(2, 'Halle') && !isMine(3, 'Turm') ? { reply: 'found', amend } : undefined,
  });

test('a record whose request nobody heard back of is looked for before it is sent again', async () => {
  await lose();
  expect([await next(true, 'Halle'), await next(true, 'Halle')]).toEqual(['found', 'made']);
  await lose();
  // A form that opens empty is about something else.
  expect(await next(false, 'Halle')).toBe('made');
});

test('a blank behind what was typed makes it no other record', async () => {
  await lose('Halle ');
  expect(await next(true, 'Halle ')).toBe('found');
});

test.each([
  ['as a second one', true, 'made'],
  ['in the first one', 'first', 'amended'],
  ['not at all yet, when the question is left', undefined, undefined],
])('what was typed since is stored %s', async (_case, pressed, expected) => {
  const unbind = bindDialogs(request => request && setImmediate(answer, pressed ?? dismissValue(request)));
  await lose();
  expect(await next(true, 'Halle 2', async () => 'amended')).toBe(expected);
  unbind();
});

test('of what it would replace, the question shows words and days, never an id, a code or a list', () => {
  const sent = { place: '', due: '', owner: '3', state: 'open', people: [1] };
  const typed = { place: 'Tor 2', due: '2030-05-03', owner: '4', state: 'done', people: [1, 2] };
  const stored = { place: 'Werkstatt', due: '2030-05-10', owner: '7', state: 'void', people: [3] };
  expect(wordsReplaced([sent], typed, stored)).toEqual(['Werkstatt', fmtD(stored.due)]);
});
