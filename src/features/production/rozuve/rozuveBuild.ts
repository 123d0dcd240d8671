import { newId } from '@/core/newId';
import type { Position, ProductType, ProgressItem, Stueckliste } from '@/steel/records';
import { finished } from './finished';
import { guessType } from './guessType';
import { colIdx, ROZUVE_STEP_COLUMNS, type RozuveGrid, type RozuveRow, rozuveRows } from './sheet';

export type RozuveImport = {
  positions: Position[];
  /** The steps that are finished. */
  prog: ProgressItem[];
  liste: Stueckliste & { file_name: string; pos_count: number };
};

const STEPS = Object.entries(ROZUVE_STEP_COLUMNS).map(([column, key]) => [colIdx(column), key] as const);

/** Reads the customer's sheet as a parts list with its progress. Rows without a number or a weight are no positions. */
export function rozuveBuild({ name, grid }: RozuveGrid, types: readonly ProductType[], today: string): RozuveImport {
  const listId = newId('s');
  const rows = rozuveRows(grid).filter(({ pos, kg }) => pos && kg);
  const positions = rows.map(row => positionOf(row, listId, types));
  return {
    positions,
    prog: rows.flatMap(({ cells }, i) => progressOf(cells, positions[i]?.id ?? '', today)),
    liste: {
      id: listId,
      name: name.replace(/\.xlsx?$/i, ''),
      file_name: name,
      drawing_no: '',
      revision: '',
      page_count: 1,
      pos_count: positions.length,
      total_kg: rows.reduce((sum, { kg }) => sum + kg, 0),
    },
  };
}

function positionOf(row: RozuveRow, stueckliste_id: string, types: readonly ProductType[]): Position {
  const { bereich, phase, pos, profil, bezeichnung, kg } = row;
  const area = bereich.slice(0, 80);
  const qty = row.qty || 1;
  return {
    id: newId('s'),
    stueckliste_id,
    pos_no: pos.slice(0, 40),
    assembly: area,
    zone: area,
    stage: phase,
    type_key: guessType([profil, bezeichnung], types),
    profile: profil.slice(0, 120),
    description: bezeichnung.slice(0, 255),
    material: bezeichnung.slice(0, 60),
    qty,
    length_mm: 0,
    area_m2: 0,
    weight_unit_kg: kg / qty,
    weight_total_kg: kg,
  };
}

const progressOf = (cells: RozuveRow['cells'], position_id: string, today: string): ProgressItem[] =>
  STEPS.flatMap(([column, step_key]) => {
    const mark = finished(cells[column]);
    return mark ? { position_id, step_key, pct: 100, ...mark, work_date: mark.done_at ?? today } : [];
  });
