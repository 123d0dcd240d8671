import type { Context } from 'hono';
import type { ProgressChange } from '@/features/production/records';
import type { WorkLogEntry, WorkLogReply } from '@/features/work/log/records';
import { today } from '../days';
import type { Env } from '../protocol';
import { labelsOf, unitsOf } from '../steel/figures';
import { nameIn } from '../words';
import { columnsOf } from './columns';
import { round } from './figures';
import { visit } from './rights';
import { shareFinder } from './worked';

const ROWS = 50;

/** What came in with a spreadsheet was done and counted before. */
const IMPORTED = 'excel';

/** `a=log` */
export function workLog(c: Context<Env>): WorkLogReply {
  const { steel, user, areas } = visit(c);
  const { from = '', to = '', who = '', step = '', area = '', page } = c.req.query();
  const columns = columnsOf(steel).filter(column => areas.includes(column.area));
  const areaOf = new Map(columns.map(column => [column.key, column.area]));
  const seen = steel.changes.filter(change => areaOf.has(change.step_key));

  const isWanted = ({ work_date, changed_by, step_key }: ProgressChange) =>
    (!from || (work_date ?? '') >= from) &&
    (!to || (work_date ?? '') <= to) &&
    (!who || changed_by === who) &&
    (!step || step_key === step) &&
    (!area || areaOf.get(step_key) === area);
  const found = seen.filter(isWanted).reverse();
  const pages = Math.max(1, Math.ceil(found.length / ROWS));
  const shown = Math.min(Math.max(1, Number(page) || 1), pages);

  const names = new Map(columns.map(({ key, step }) => [key, nameIn(step, user.lang)]));
  const partOf = shareFinder(steel, unitsOf(steel));
  const labels = labelsOf(steel);
  const row = (change: ProgressChange): WorkLogEntry => {
    const part = partOf(change);
    const isImported = change.source === IMPORTED;
    const { name, description } = part?.unit.record ?? {};
    const no = labels.get(change.group_id ?? change.position_id ?? '');
    return {
      id: change.id,
      no,
      gone: no === undefined,
      sub: name ?? description,
      step: names.get(change.step_key) ?? '',
      reason: change.reason,
      old: change.old_pct ?? 0,
      new: change.new_pct ?? 0,
      at: change.changed_at,
      day: change.work_date,
      by: change.changed_by,
      kg: part && !isImported ? round(part.share * part.unit.kg) : null,
      nc: isImported ? 'src' : part ? '' : 'part',
      area: areaOf.get(change.step_key),
    };
  };
  return {
    rows: found.slice((shown - 1) * ROWS, shown * ROWS).map(row),
    total: found.length,
    page: shown,
    pages,
    steps: columns.map(({ key, area }) => ({ key, name: names.get(key) ?? '', area })),
    areas,
    people: [...new Set(seen.map(({ changed_by }) => changed_by ?? ''))].filter(Boolean).sort(),
    both: areas.length > 1,
    today: today(),
  };
}
