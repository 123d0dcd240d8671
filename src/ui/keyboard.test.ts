import { renderHook, waitFor } from '@testing-library/react-native';
import { coveredHeight, revealShift, useKeyboardFrame, useReveal } from './keyboard';

const WINDOW = 900;

test.each([
  ['covers the lower part', { top: 80, height: 820 }, { screenY: 600, height: 300 }, 300],
  ['gives only its height', { top: 80, height: 820 }, { screenY: 0, height: 300 }, 300],
  ['stands below the frame', { top: 80, height: 400 }, { screenY: 600, height: 300 }, 0],
])('a keyboard that %s', (_case, frame, keyboard, covered) => {
  expect(coveredHeight(frame, keyboard, WINDOW)).toBe(covered);
});

// The visible band runs from 112 to 480.
test.each([
  ['inside the band stays', { top: 200, height: 48 }, 0],
  ['30 below its end comes up', { top: 462, height: 48 }, 30],
  ['above its start comes down', { top: 62, height: 48 }, -50],
  ['taller than the band shows its top', { top: 212, height: 600 }, 100],
])('a field %s', (_case, field, shift) => {
  expect(revealShift({ top: 100, height: 400 }, field)).toBe(shift);
});

test('a page that is drawn again has nothing new for its rows', () => {
  const { result, rerender } = renderHook(() => useKeyboardFrame().kb);
  const first = result.current;
  rerender({});
  expect(result.current).toBe(first);
});

test('what opened below the band is scrolled to, from where the view stands', async () => {
  const at = (top: number, height: number) => ({
    measure: (done: (...span: number[]) => void) => done(0, 0, 400, height, 0, top),
  });
  const scrollTo = jest.fn();
  const view = { scrollTo, getNativeScrollRef: () => at(100, 400) };
  const { result } = renderHook(() => useReveal({ current: view } as never, { current: 50 }));
  result.current(0, at(462, 48));
  await waitFor(() => expect(scrollTo).toHaveBeenCalledWith({ y: 80, animated: true }));
});
