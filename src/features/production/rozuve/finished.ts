import { isDay } from '@/core/dates';
import { dayOfParts, dayOfSerial } from '@/shared/files/cellDays';
import type { Cell } from '@/shared/files/readWorkbook';

/** Small numbers are marks, although they could be read as days of long ago. */
const OLDEST = '2000-01-01';

/** Whether the cell of a work step says that it is finished, and since when if it says so. */
export function finished(cell: Cell | undefined): { done_at: string | null } | null {
  if (typeof cell === 'number') {
    const day = dayOfSerial(cell);
    if (day && day > OLDEST) return { done_at: day };
    return cell >= 1 ? { done_at: null } : null;
  }
  if (typeof cell !== 'string') return cell ? { done_at: null } : null;
  const text = cell.trim();
  return text ? { done_at: dayIn(text) } : null;
}

function dayIn(text: string): string | null {
  const start = text.slice(0, 10);
  if (isDay(start) && start > OLDEST) return start;
  const [, day = '', month = '', year = ''] = /(\d{1,2})[./](\d{1,2})[./](\d{2,4})/.exec(text) ?? [];
  return dayOfParts(year, month, day);
}
