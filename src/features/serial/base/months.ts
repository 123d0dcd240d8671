import { addMonths, today } from '@/core/dates';

/** "2030-02": the oldest first, the last is that of the day. */
export const lastMonths = (count: number, day = today()) =>
  Array.from({ length: count }, (_, i) => addMonths(`${day.slice(0, 7)}-01`, i + 1 - count).slice(0, 7));
