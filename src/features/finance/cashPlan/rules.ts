import { addDays, dayDate, fmtD, isoWeekOf, mondayOf, weekText } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { compareNatural } from '@/core/order';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { type BudgetItem, type Category, type ItemState, PRIORITIES, type Priority } from './records';

const WEEKS = 4;

export type BudgetWeek = { start: string; end: string; kw: number; yr: number };

/** Four weeks in a row; an offset of 0 begins with the current one. */
export const planWeeks = (today: string, offset: number): BudgetWeek[] =>
  Array.from({ length: WEEKS }, (_, i) => {
    const start = addDays(mondayOf(today), 7 * (offset + i));
    return { start, end: addDays(start, 6), ...isoWeekOf(start) };
  });

const yearText = ({ yr }: BudgetWeek) => ` / ${String(yr).slice(2)}`;

/** "KW 3 – KW 6 / 27"; at the turn of the year each week has its own. */
export const rangeText = (first: BudgetWeek, last: BudgetWeek) =>
  `${weekText(first.kw)}${first.yr === last.yr ? '' : yearText(first)} – ${weekText(last.kw)}${yearText(last)}`;

/** The server may leave out zeros and add a time; empty for what is no date. */
export function normDate(text?: string | null): string {
  const [, year, month = '', day = ''] = /^\s*(\d{4})-(\d{1,2})-(\d{1,2})/.exec(text ?? '') ?? [];
  return year ? `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}` : '';
}

export const dayText = (day?: string | null) => fmtD(normDate(day)) || '—';

/** The same with the day of the week, for a field. */
export const weekdayText = (day: string) => `${dayDate(day).split(' ')[0]} ${dayText(day)}`;

const isIn = ({ start, end }: BudgetWeek, { due_date }: BudgetItem) => {
  const due = normDate(due_date);
  return due >= start && due <= end;
};

export const priorityOf = ({ priority }: BudgetItem): Priority =>
  PRIORITIES.find(each => each === priority) ?? 'normal';

export const stateOf = ({ status }: BudgetItem) => (status || 'open') as ItemState;

export const isQuote = (item: BudgetItem) => stateOf(item) === 'quote';

/** An empty date stands first; where the server has none at all, the item comes last. */
const byDate = (a: BudgetItem, b: BudgetItem) =>
  Number(a.due_date == null) - Number(b.due_date == null) || compareNatural(a.due_date ?? '', b.due_date ?? '');

/** The most urgent first. */
export const itemsIn = (items: readonly BudgetItem[], week: BudgetWeek) =>
  items
    .filter(item => isIn(week, item))
    .sort((a, b) => PRIORITIES.indexOf(priorityOf(a)) - PRIORITIES.indexOf(priorityOf(b)) || byDate(a, b));

/** Those that no shown week holds, also without a date. */
export const otherItems = (items: readonly BudgetItem[], weeks: readonly BudgetWeek[]) =>
  items.filter(item => !weeks.some(week => isIn(week, item))).sort(byDate);

export const totalOf = (items: readonly BudgetItem[]) => sum(items, ({ amount }) => toNumber(amount));

export const numberOf = ({ pos_no }: BudgetItem) =>
  toNumber(pos_no) > 0 ? `B-${String(toNumber(pos_no)).padStart(3, '0')}` : '—';

/** To the cent, as the amounts of a plan stand below each other. */
export const euros = (value: number) => `${numberText(value, 2)} €`;

export const categoryText = (category?: string | null): string =>
  ({
    material: t('Malzeme'),
    personal: t('Personel'),
    subcontractor: t('Taşeron'),
    equipment: t('Ekipman / Kira'),
    transport: t('Nakliye'),
    other: t('Diğer'),
  })[(category ?? 'other') as Category] ?? t('Diğer');

export const priorityText = (priority: Priority): string =>
  ({ critical: t('Kritik'), high: t('Yüksek'), normal: t('Normal'), low: t('Düşük') })[priority];

export const stateText = (state: ItemState): string =>
  ({
    quote: t('Teklif alınacak'),
    open: t('Planlandı'),
    ordered: t('Sipariş edildi'),
    paid: t('Ödendi'),
  })[state] ?? state;
