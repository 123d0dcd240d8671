import { isSame } from '@/core/isSame';
import type { DiaryHost } from './host';
import type { ExtraPeople } from './records';
import { askWeek, postChange } from './requests';

type Change = (rows: readonly ExtraPeople[]) => readonly ExtraPeople[];

const countOf = (rows: readonly ExtraPeople[], row: ExtraPeople) => rows.filter(each => isSame(each, row)).length;

/**
 * Changes who else is on site. The list is saved as a whole, so each change is made in its latest state, when its turn has
 * come: neither a quick second one nor a colleague's is undone.
 */
export function changeExtra({ pid, data: week, day, send }: DiaryHost, change: Change) {
  const { date } = day;
  return send(async () => {
    const now = await askWeek(pid, week);
    const rows = now.days.find(each => each.date === date)?.extra ?? [];
    const extra = change(rows);
    return extra === rows ? now : postChange(pid, week, 'day_set', { day: date, extra });
  });
}

/** After a lost answer it may be there already. */
export const added = (shown: readonly ExtraPeople[], row: ExtraPeople): Change => {
  const before = countOf(shown, row);
  return rows => (countOf(rows, row) > before ? rows : [...rows, row]);
};

export const removed = (shown: readonly ExtraPeople[], row: ExtraPeople): Change => {
  const before = countOf(shown, row);
  return rows => {
    const place = rows.findIndex(each => isSame(each, row));
    return countOf(rows, row) < before ? rows : rows.filter((_, i) => i !== place);
  };
};
