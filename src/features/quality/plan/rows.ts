import { isSame } from '@/core/isSame';
import type { ItpStage } from '../records';

/** A stage as the editor holds it. `row` stays its own while stages are moved and deleted. */
export type PlanRow = ItpStage & { row: number };

export const rowsOf = (stages: readonly ItpStage[]): PlanRow[] =>
  stages.map((stage, row) => {
    const listed = (text: 'text' | 'text_de' | 'text_en') => stage.items.map(item => item[text] ?? '').join('\n');
    const { lines = null, lines_de = null, lines_en = null } = stage;
    return {
      ...stage,
      row,
      lines: lines ?? listed('text'),
      lines_de: lines_de ?? listed('text_de'),
      lines_en: lines_en ?? listed('text_en'),
    };
  });

export const withNew = (rows: readonly PlanRow[]): PlanRow[] => [
  ...rows,
  {
    row: Math.max(-1, ...rows.map(({ row }) => row)) + 1,
    ...{ key: '', name: '', area: 'shop', point: 'W', items: [] },
    ...{ active: true, cond: false, auto_next: true },
  },
];

export function movedUp(rows: readonly PlanRow[], row: number): PlanRow[] {
  const place = rows.findIndex(each => each.row === row);
  const next = rows.filter(each => each.row !== row);
  next.splice(Math.max(0, place - 1), 0, ...rows.slice(place, place + 1));
  return next;
}

/** As stages are sent. What isn't named here belongs to the server. */
export const planBody = (rows: readonly PlanRow[]) =>
  rows.map(stage => ({
    key: stage.key ?? '',
    name: stage.name ?? '',
    step_key: stage.step_key ?? '',
    area: stage.area ?? '',
    point: stage.point ?? '',
    norm: stage.norm ?? '',
    lines: stage.lines ?? '',
    name_de: stage.name_de ?? '',
    name_en: stage.name_en ?? '',
    lines_de: stage.lines_de ?? '',
    lines_en: stage.lines_en ?? '',
    active: !!stage.active,
    cond: !!stage.cond,
    auto_next: !!stage.auto_next,
  }));

/** The keys say nothing: the server gives them to new stages. */
const contentOf = (stages: readonly ItpStage[]) => planBody(rowsOf(stages)).map(({ key, ...content }) => content);

export const isSamePlan = (some: readonly ItpStage[], others: readonly ItpStage[]) =>
  isSame(contentOf(some), contentOf(others));
