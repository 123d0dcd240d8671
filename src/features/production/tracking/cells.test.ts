import type { Cell } from '@/shared/files/readWorkbook';
import { isBlank, readCell } from './cells';

test.each([null, '', ' ', 'k.d.', 'kd', ' K.D. '])('%j says nothing', cell => {
  expect(isBlank(cell)).toBe(true);
});

test.each<[Cell, number | string | null]>([
  ['50', 50],
  ['50 %', 50],
  ['%50,5', 50.5],
  ['50,456', 50.46],
  // As a number, what is at most 1 comes from a cell formatted for percentages.
  ['1', 1],
  [1, 100],
  ['0.5', 0.5],
  [0.5, 50],
  [0.07, 7],
  [true, 100],
  [50, 50],
  [150, 100],
  ['-5', 0],
  ['-', 0],
  ['–', 0],
  ['0', 0],
  [0, 0],
  ['X', 100],
  ['✓', 100],
  ['EVET', 100],
  ['12.03.2025', '2025-03-12'],
  ['12/3/25', '2025-03-12'],
  ['12-03-2025', '2025-03-12'],
  ['12.3.2025 öğleden sonra', '2025-03-12'],
  ['2025-3-12 14:00', '2025-03-12'],
  [45728, '2025-03-12'],
  [45728.99, '2025-03-12'],
  // Neither days of the calendar nor percentages.
  ['31.02.2025', null],
  ['12.13.2025', null],
  ['12.3.025', null],
  ['12.03.', null],
  ['2025-02-30', null],
  [1e9, null],
  ['12. März 2025', null],
  ['3/4', null],
  ['yarın', null],
])('%j is %p', (cell, says) => {
  const reading = readCell(cell);
  expect(reading?.date ? [reading.pct, reading.date] : (reading?.pct ?? null)).toEqual(
    typeof says === 'string' ? [100, says] : says,
  );
});
