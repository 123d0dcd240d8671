import { renderHook } from '@testing-library/react-native';
import { useCreateOnce } from './useCreateOnce';

const form = (isTyped: boolean) => renderHook(() => useCreateOnce<number, string>('project', isTyped)).result.current;

test.each([
  ['is looked for before it is sent again', true, ['found', 'made']],
  ['is no matter of a form that opens empty', false, ['made', 'made']],
])('a record whose request nobody heard back of %s', async (_case, isTyped, expected) => {
  form(true)(
    [1, 2],
    () => new Promise(() => {}),
    async () => undefined,
  );
  const create = form(isTyped);
  const next = () =>
    create(
      [1, 2, 3],
      async () => 'made',
      async isNew => (isNew(3) && !isNew(2) ? 'found' : undefined),
    );
  expect([await next(), await next()]).toEqual(expected);
});
