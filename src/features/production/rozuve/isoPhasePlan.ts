import { toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import type { Rows } from '@/shared/files/readWorkbook';
import type { Position } from '@/steel/records';
import { type RozuveRow, rozuveRows } from './sheet';

type PhaseRow = Pick<RozuveRow, 'pos' | 'phase' | 'bereich' | 'qty' | 'kg'>;

export type PhaseHit = { p: Position; r: PhaseRow };

/** What the phases of the customer's sheet change in a project that has its positions already. */
export type RozuvePhasePlan = {
  rows: PhaseRow[];
  /** Rows without a phase. */
  empty: number;
  hits: PhaseHit[];
  /** Rows whose position isn't in the project. */
  miss: PhaseRow[];
  /** The hits with another phase than before. */
  change: PhaseHit[];
  /** The missing rows in short, for the user. */
  missTxt: string;
};

const MOST_NAMED = 8;

export function isoPhasePlan(grid: Rows, positions: readonly Position[]): RozuvePhasePlan {
  const numbered = rozuveRows(grid).filter(row => row.pos);
  const rows = numbered.filter(row => row.phase);
  const match = matcher(positions);
  const hits: PhaseHit[] = [];
  const miss: PhaseRow[] = [];
  for (const r of rows) {
    const p = match(r);
    if (p) hits.push({ p, r });
    else miss.push(r);
  }
  return {
    rows,
    empty: numbered.length - rows.length,
    hits,
    miss,
    change: hits.filter(({ p, r }) => String(p.stage ?? '') !== r.phase),
    missTxt: inShort(miss),
  };
}

/** Finds the position of each row, and none twice. Count and weight tell positions of the same name apart. */
function matcher(positions: readonly Position[]) {
  const byName = groupedBy(positions, ({ assembly, zone, pos_no }) => nameOf(assembly || zone, pos_no));
  const taken = new Set<Position>();

  return ({ bereich, pos, qty, kg }: PhaseRow): Position | undefined => {
    const namesakes = byName.get(nameOf(bereich, pos)) ?? [];
    const isSame = (position: Position) =>
      Math.abs(toNumber(position.qty) - qty) < 0.001 && Math.abs(toNumber(position.weight_total_kg) - kg) < 0.05;
    const found = namesakes.find(position => !taken.has(position) && (namesakes.length === 1 || isSame(position)));
    if (found) taken.add(found);
    return found;
  };
}

const nameOf = (area: unknown, pos: unknown) => `${String(area ?? '').trim()}|${String(pos ?? '').trim()}`;

function inShort(miss: readonly PhaseRow[]): string {
  if (!miss.length) return '0';
  const names = miss.slice(0, MOST_NAMED).map(({ bereich, pos }) => `${bereich} ${pos}`.trim());
  return `${miss.length} (${names.join(', ')}${miss.length > MOST_NAMED ? ' …' : ''})`;
}
