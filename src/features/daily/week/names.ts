import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortHours } from '../day/dayForm';
import type { DailyWeek, SplitRow } from './records';

type Named = Pick<SplitRow, 'key' | 'name'>;

/** A key like "_none" collects what belongs to no stage or phase; that of a stage may be a number. */
export const isReal = ({ key }: Named) => !String(key).startsWith('_');

export const phaseName = ({ key, name }: Named) =>
  name || wt(key === '_wait' ? 'day.k_wait' : key === '_other' ? 'day.k_other' : 'day.ph_none');

export function stageName(row: Named): string {
  if (isReal(row)) return dotted(row.key, row.name);
  return row.key === '_none' ? wt('day.stg_nostage') : phaseName(row);
}

/** Hours in a table, where none are a dash. */
export const hoursOr = (hours: unknown) => (toNumber(hours) ? shortHours(toNumber(hours)) : '—');

/** "KW 18 · 29.04.2030 – 05.05.2030" */
export const weekSpanText = ({ kw, mon, sun }: DailyWeek) => wt('day.week', { kw, a: fmtD(mon), b: fmtD(sun) });
