import { type Actions, projectId, refuse } from '../protocol';
import { AREAS, type Area, areaOf, nameIn } from '../steel/figures';
import { type Refused, reasonAgainst } from '../steel/progress';
import type { Steel } from '../steel/records';
import { steelOf } from '../steel/request';
import { store } from '../store';
import { findPart, labelOf, type Part } from './part';
import { piecesOf, placesOf } from './places';

/** How far each piece of a part is in a step, in %: by "g:3|mon", and only where somebody told them apart. */
export const pieceValues = store((state, pid: number) => erectedOneByOne(state.steel(pid)));

/** What stands half erected was put up piece after piece. */
function erectedOneByOne({ groups, marks, steps }: Steel) {
  const onSite = steps.filter(({ phase }) => phase === 'saha').map(({ step_key }) => step_key);
  const values = new Map<string, number[]>();
  for (const { id, qty } of groups) {
    for (const step of onSite) {
      const pct = marks.group[id]?.[step]?.pct ?? 0;
      const pieces = Number(qty);
      if (pieces < 2 || pct <= 0 || pct >= 100) continue;
      const each = Array.from({ length: pieces }, (_, i) => Math.min(100, Math.max(0, pct * pieces - 100 * i)));
      values.set(`g:${id}|${step}`, each);
    }
  }
  return values;
}

/** "g:g3" is the key "group:g3" of other pages. */
const partOfKey = (steel: Steel, key = '') => findPart(steel, key.replace(/^g:/, 'group:').replace(/^p:/, 'pos:'));

/** The steps that are recorded: those without sub-steps. */
function stepsIn(part: Part, area: Area, valuesOf: (step: string) => number[], lang?: string) {
  const { steps } = part.steel;
  const parents = new Set(steps.map(({ parent_key }) => parent_key));
  return steps
    .filter(({ step_key, is_active, phase }) => is_active && !parents.has(step_key) && areaOf(phase) === area)
    .map(step => ({
      key: step.step_key,
      name: nameIn(step, lang),
      off: !part.leaves.some(({ key }) => key === step.step_key),
      units: valuesOf(step.step_key),
    }));
}

type Item = { key: string; step: string; pcts: number[] | null; prev: number[] };

const isSame = (a: number[], b: number[]) =>
  a.length === b.length && a.every((pct, i) => Math.abs(pct - Number(b[i])) < 0.01);

/** `/api/work.php`, as far as the pieces of one part go. */
export const pieces: Actions = {
  unit(c) {
    const { state, user } = c.var;
    const { key = '' } = c.req.query();
    const part = partOfKey(steelOf(c), key) ?? refuse('Bulunamadı.', 404);
    const values = pieceValues(state, projectId(c));
    const open = part.leaves.filter(
      ({ key, phase }) => phase !== 'satinalma' && !reasonAgainst(c, part.kind, part.record.id, key, 0),
    );
    const areas = AREAS.map(area => [area, stepsIn(part, area, step => values.get(`${key}|${step}`) ?? [], user.lang)]);
    return {
      key,
      n: piecesOf(part),
      areas: Object.fromEntries(areas),
      w_areas: AREAS.filter(area => open.some(leaf => leaf.area === area)),
      ship: placesOf(part),
    };
  },
  /** Comes after the part's own progress, and refuses what that would refuse. */
  async units_save(c) {
    const steel = steelOf(c);
    const { items } = await c.req.json<{ items: Item[] }>();
    const reply = { skipped_n: 0, skipped: [], skipped_lock: [], skipped_ncr: [], conflicts: [] } as Refused;
    const values = pieceValues(c.var.state, projectId(c));
    for (const { key, step, pcts, prev } of items) {
      const part = partOfKey(steel, key);
      const stored = values.get(`${key}|${step}`);
      const refused =
        (!(part && fits(part, step, pcts)) && 'skipped') ||
        (part && reasonAgainst(c, part.kind, part.record.id, step, Math.max(...(pcts ?? prev)))) ||
        // Somebody else was faster with another piece.
        (stored && !isSame(stored, prev) && !(pcts && isSame(stored, pcts)) && 'conflicts');
      if (refused) {
        reply.skipped_n++;
        reply[refused].push(`${part ? labelOf(part) : key} · ${step}`);
      } else if (pcts) values.set(`${key}|${step}`, pcts);
      else values.delete(`${key}|${step}`);
    }
    return reply;
  },
};

const fits = (part: Part, step: string, pcts: number[] | null) =>
  part.leaves.some(({ key }) => key === step) &&
  (!pcts || (pcts.length === piecesOf(part) && pcts.every(pct => pct >= 0 && pct <= 100)));
