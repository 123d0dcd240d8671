import { act, renderHook } from '@testing-library/react-native';
import { wantedSheet, wantedWork } from '@/core/frontPage';
import { usePageSheet, useSheet } from './useSheet';

test('a late reply closes its own sheet and none opened since', () => {
  const { result } = renderHook(() => useSheet<{ id: number }>());
  const sheet = () => result.current;
  act(() => sheet()[1]({ id: 1 }));
  const closeFirst = sheet()[2];
  act(closeFirst);
  expect(sheet()[0]).toBeNull();
  act(() => sheet()[1]({ id: 2 }));
  act(closeFirst);
  expect(sheet()[0]).toEqual({ id: 2 });
});

test('a page that is left before it could load leaves the next form there empty', () => {
  wantedSheet.write({ name: 'punch 7', subject: { sheet: 'new' } });
  wantedWork.write('form 1 punch 7 new');
  const { result, unmount } = renderHook(() => usePageSheet('punch 7'));
  expect([result.current[0], wantedWork.read()]).toEqual([{ sheet: 'new' }, 'form 1 punch 7 new']);
  unmount();
  expect(wantedWork.read()).toBe('');
});
