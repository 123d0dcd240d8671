import { isNewRow, newRowKey } from '@/core/mergeRows';
import type { ItpStage } from '../records';

/** A stage as the editor holds it and as it is sent. What isn't named here belongs to the server. */
export type PlanRow = ReturnType<typeof rowOf>;

function rowOf(stage: ItpStage) {
  const listed = (text: 'text' | 'text_de' | 'text_en') => stage.items.map(item => item[text] ?? '').join('\n');
  return {
    key: stage.key ?? '',
    name: stage.name ?? '',
    step_key: stage.step_key ?? '',
    area: stage.area ?? '',
    point: stage.point ?? '',
    norm: stage.norm ?? '',
    lines: stage.lines ?? listed('text'),
    name_de: stage.name_de ?? '',
    name_en: stage.name_en ?? '',
    lines_de: stage.lines_de ?? listed('text_de'),
    lines_en: stage.lines_en ?? listed('text_en'),
    active: !!stage.active,
    cond: !!stage.cond,
    auto_next: !!stage.auto_next,
  };
}

export const rowsOf = (stages: readonly ItpStage[]): PlanRow[] => stages.map(rowOf);

export const withNew = (rows: readonly PlanRow[]): PlanRow[] => [
  ...rows,
  {
    ...rowOf({ key: newRowKey(), name: '', area: 'shop', point: 'W', items: [] }),
    active: true,
    auto_next: true,
  },
];

export function movedUp(rows: readonly PlanRow[], key: string): PlanRow[] {
  const place = rows.findIndex(each => each.key === key);
  const next = rows.filter(each => each.key !== key);
  next.splice(Math.max(0, place - 1), 0, ...rows.slice(place, place + 1));
  return next;
}

/** The server gives new stages their keys. */
export const planBody = (rows: readonly PlanRow[]) => rows.map(row => ({ ...row, key: isNewRow(row) ? '' : row.key }));
