import { addDays, fmtDT, mondayOf } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { profileKey } from '@/features/library/profiles';
import type { DismantlingLog, DismantlingRow, SavedLog } from './records';

export type DismantlingFilter = 'all' | 'week' | 'check';

/** Light profiles need their decimals. */
export const perMetre = (kg: unknown) => numberText(kg, toNumber(kg) < 10 ? 2 : 1);

export function stateText({ check, undef, kg, checked, manual }: DismantlingRow): string {
  if (check)
    return dotted(wt('dm.st_check'), wt(undef ? 'dm.st_undef' : toNumber(kg) > 0 ? 'dm.st_manual' : 'dm.st_nokg'));
  return wt(checked ? 'dm.st_checked' : manual ? 'dm.st_manual' : 'dm.st_ok');
}

/** Who has entered, changed and checked it. */
export const pastText = ({ by, at, upd, checked }: DismantlingRow) =>
  dotted(
    wt('dm.by', { n: by || '—', d: fmtDT(at) }),
    upd && wt('dm.upd', { n: upd.by || '—', d: fmtDT(upd.at) }),
    checked && wt('dm.checked_by', { n: checked.by || '—', d: fmtDT(checked.at) }),
  );

export function savedText({ dup, check, pos }: Pick<SavedLog, 'dup' | 'check' | 'pos'>): string {
  return dup ? wt('dm.dup') : wt(check ? 'dm.saved_chk' : 'dm.saved', { p: pos });
}

/** A log that was loaded on an earlier day, for want of a line: its rows say what belongs to today and to this week. */
export function onDay(log: DismantlingLog, loadedOn: string): DismantlingLog {
  const { rows, today } = log;
  if (loadedOn >= today) return log;
  const mon = mondayOf(today);
  const since = (day: string) => {
    const own = rows.filter(({ d }) => d >= day);
    return { kg: sum(own, ({ kg }) => toNumber(kg)), qty: sum(own, ({ qty }) => toNumber(qty)) };
  };
  return { ...log, mon, sun: addDays(mon, 6), sum: { ...log.sum, day: since(today), week: since(mon) } };
}

/** The rows of each filter, the latest first. */
export function filtered({ rows, mon, sun }: DismantlingLog): Record<DismantlingFilter, DismantlingRow[]> {
  const all = rows.toReversed();
  return {
    all,
    week: all.filter(({ d }) => mon <= d && d <= sun),
    check: all.filter(({ check }) => check),
  };
}

/** Also profiles, however they are written. */
export function found(rows: readonly DismantlingRow[], search: string) {
  const [wanted, key] = [foldTr(search.trim()), profileKey(search)];
  return rows.filter(({ pos, profile, lib, note, by }) => {
    const text = [pos, profile, lib, note, by].filter(Boolean).join(' ');
    return foldTr(text).includes(wanted) || (!!key && profileKey(`${profile} ${lib ?? ''}`).includes(key));
  });
}

export type Day = { d: string; kg: number; qty: number; rows: DismantlingRow[] };

/** The latest day first: a piece may be entered days after it was taken down. */
export function byDay(rows: readonly DismantlingRow[]): Day[] {
  const days = new Map<string, Day>();
  for (const row of rows) {
    const day = days.get(row.d) ?? { d: row.d, kg: 0, qty: 0, rows: [] };
    days.set(row.d, day);
    day.kg += toNumber(row.kg);
    day.qty += toNumber(row.qty);
    day.rows.push(row);
  }
  return [...days.values()].sort((a, b) => (a.d < b.d ? 1 : -1));
}
