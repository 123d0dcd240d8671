import { renderHook } from '@testing-library/react-native';
import { useCreateOnce } from './useCreateOnce';

const form = (isTyped: boolean) => renderHook(() => useCreateOnce<number, string>('project', isTyped)).result.current;

test.each([
  ['is looked for before it is sent again', true, ['found', 'made']],
  ['is no matter of a form that opens empty', false, ['made', 'made']],
])('a record whose request nobody heard back of %s', async (_case, isTyped, expected) => {
  form(true)({
    known: [1, 2],
    texts: ['Halle'],
    send: () => new Promise(() => {}),
    find: async () => undefined,
  });
  const create = form(isTyped);
  const next = () =>
    create({
      known: [1, 2, 3],
      texts: ['Halle 2'],
      send: async () => 'made',
      find: async isMine => (isMine(3, 'Halle') && !isMine(2, 'Halle') && !isMine(3, 'Turm') ? 'found' : undefined),
    });
  expect([await next(), await next()]).toEqual(expected);
});
