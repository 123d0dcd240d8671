import { addDays, daysBetween, isoWeekOf, mondayOf, weekKey, weekText } from '@/core/dates';
import type { LookaheadData, LookaheadItem } from './records';

/** Empty for all. */
export type Source = '' | LookaheadItem['src'];

/** The weeks to show: the first one counts from the current week. */
export type Span = { offset: number; count: number; source: Source };

export type View = ReturnType<typeof lookaheadView>;

type DateName = 'sd' | 'ed';

export type LateEntry = {
  item: LookaheadItem;
  kind: 'finish' | 'start';
  /** Null where nobody has said when it was due. */
  days: number | null;
};

export type LookaheadWeek = {
  monday: string;
  sunday: string;
  key: string;
  isCurrent: boolean;
  starts: LookaheadItem[];
  finishes: LookaheadItem[];
};

export const isLateStart = ({ late_start }: LookaheadItem) => !!Number(late_start);
export const isLateFinish = ({ late_finish }: LookaheadItem) => !!Number(late_finish);

const dayOf = (date: unknown) => String(date ?? '').slice(0, 10);

export function lookaheadView({ items, today }: LookaheadData, { offset, count, source }: Span) {
  const day = dayOf(today);
  const monday = mondayOf(day);
  const from = addDays(monday, 7 * offset);
  const to = addDays(from, 7 * count - 1);
  const own = source ? items.filter(({ src }) => src === source) : items;

  const within = (all: LookaheadItem[], name: DateName, [first, last]: [string, string]) =>
    all.filter(item => dayOf(item[name]) >= first && dayOf(item[name]) <= last);
  const byDate = (name: DateName) => {
    const order = (a: string, b: string) => Number(a > b) - Number(a < b);
    return within(own, name, [from, to]).sort((a, b) => order(dayOf(a[name]), dayOf(b[name])));
  };
  const starts = byDate('sd');
  const finishes = byDate('ed');

  const weeks = Array.from({ length: count }, (_, i): LookaheadWeek => {
    const first = addDays(from, 7 * i);
    const last = addDays(first, 6);
    return {
      monday: first,
      sunday: last,
      key: weekKey(first),
      isCurrent: first === monday,
      starts: within(starts, 'sd', [first, last]),
      finishes: within(finishes, 'ed', [first, last]),
    };
  });

  const lateStarts = own.filter(isLateStart);
  const lateFinishes = own.filter(isLateFinish);
  const since = (date: string) => (date ? daysBetween(date, day) : null);
  const late: LateEntry[] = [
    ...lateFinishes.map(item => ({ item, kind: 'finish' as const, days: since(dayOf(item.ed)) })),
    ...lateStarts
      .filter(item => !isLateFinish(item))
      .map(item => ({ item, kind: 'start' as const, days: since(dayOf(item.sd)) })),
  ];
  late.sort((a, b) => (b.days ?? LAST) - (a.days ?? LAST));
  return { monday, from, to, starts, finishes, lateStarts, lateFinishes, late, weeks };
}

const LAST = Number.MIN_SAFE_INTEGER;

/** "KW 7" */
export const weekLabel = (day: string) => weekText(isoWeekOf(day).kw);

/** The same for a week's key. */
export const weekTextOf = (key: string) => weekText(key.slice(5));
