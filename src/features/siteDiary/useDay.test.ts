import { renderHook } from '@testing-library/react-native';
import { act } from 'react';
import type { DiaryWeek } from './records';
import { useDay } from './useDay';

const weekOn = (today: string) =>
  ({
    today,
    days: ['2030-05-06', '2030-05-07', '2030-05-08'].map(date => ({ date, n: 1, hind: [] })),
  }) as unknown as DiaryWeek;

type Shown = { today: string; isHeld?: boolean };

const show = () =>
  renderHook(({ today, isHeld = false }: Shown) => useDay(weekOn(today), '', isHeld), {
    initialProps: { today: '2030-05-07' },
  });

test('the next morning begins on the new day, once nothing is open any more', async () => {
  const { result, rerender } = await show();
  await rerender({ today: '2030-05-08', isHeld: true });
  expect(result.current[0]).toBe('2030-05-07');
  await rerender({ today: '2030-05-08' });
  expect(result.current[0]).toBe('2030-05-08');
});

test('a day that the user has chosen stays', async () => {
  const { result, rerender } = await show();
  await act(async () => result.current[1]('2030-05-06'));
  await rerender({ today: '2030-05-08' });
  expect(result.current[0]).toBe('2030-05-06');
});
