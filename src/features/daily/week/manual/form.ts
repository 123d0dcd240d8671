import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { amountText, numParse, rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortHours } from '../../day/dayForm';
import type { DailyWeek, ManualHourEntry, ManualSaveBody } from '../records';

/** All as texts, as they are typed and sent. */
export type ManualForm = Omit<ManualSaveBody, 'id'>;

/** The form over an entry; a new one is about the shown week. */
export function formOf(entry: ManualHourEntry | undefined, week: DailyWeek): ManualForm {
  const { kw, yr, mon, sun, today } = week;
  return {
    kind: entry?.kind ?? 'week',
    kw: String(entry?.kw ?? kw),
    yr: String(entry?.yr ?? yr),
    as_of: entry?.as_of || today,
    from: entry?.from || mon,
    to: entry?.to || [sun, today].sort()[0] || today,
    area: entry ? (entry.area ?? '').replace('all', '') : 'shop',
    // With three decimals it would read as thousands in English.
    hours: entry ? amountText(rounded(toNumber(entry.hours), 2)) : '',
    note: entry?.note ?? '',
  };
}

/** "KW 18 / 2030 · 40" */
export function textOf({ kind, kw, yr, as_of, from, to, hours }: ManualForm): string {
  const week = `${wt('day.kw')} ${kw} / ${yr}`;
  const time = kind === 'range' ? `${fmtD(from)} – ${fmtD(to)}` : kind === 'total' ? fmtD(as_of) : week;
  return dotted(time, shortHours(numParse(hours) ?? 0));
}

/** What is sent; fails with what is missing. */
export function bodyOf(form: ManualForm): ManualForm {
  const { kind, as_of, from, to, hours } = form;
  const number = numParse(hours) ?? 0;
  if (!(number > 0)) throw new Error(wt('day.m_need_h'));
  if (kind === 'total' && !as_of) throw new Error(wt('day.m_need_d'));
  if (kind === 'range' && !(from && to)) throw new Error(wt('day.m_need_r'));
  return { ...form, hours: String(number) };
}
