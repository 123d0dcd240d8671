import { act, renderHook } from '@testing-library/react-native';
import { useSheet } from './useSheet';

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
