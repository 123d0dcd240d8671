import { today, workday } from '../../days';
import { HALL } from '../../sample/projects';
import type { State } from '../../state';
import { leafFinder, type Unit, unitsOf } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { nextId, store } from '../../store';
import { scopeOf } from '../scope/scope';

// Which parts belong to which groups of a project's scope, its heads. What a part is out of stands in its
// `steps_off_json`, so every figure follows; recorded progress stays and counts again when the part comes back.
//
// followRules(state, pid)            to be called once parts were added: standing rules take them in
// keepInclusion(state, pid, save)    changes the scope; what is out of a head stays out of its new steps too

/** Parts with the same profile, or of the same type. */
export type Row = { kind: 'profile' | 'type'; value: string };

/** Later parts of a row stay out of these heads. */
type Rule = Row & { id: number; heads: string[]; by: string; at: string; known: Set<string> };

type Change = {
  parts: { record: Unit['record']; from?: string | null; to: string }[];
  by: string;
  at: string;
  /** The row whose rule came with it, as it was and as it is. */
  rule?: { row: Row; from?: Rule; to?: Rule };
};

export const inclusion = store((_, pid: number) => ({
  rules: (pid === HALL ? [sampleRule()] : []) as Rule[],
  last: null as Change | null,
  /** Steps that a part was without before it left their head. */
  before: new Map<string, string[]>(),
}));

const sampleRule = (): Rule => ({
  id: 1,
  kind: 'type',
  value: 'diger',
  heads: ['kaplama'],
  by: 'Markus Brandstätter',
  at: workday(today(), -30),
  known: new Set(['pos:m3']),
});

export const keyOf = ({ kind, record }: Unit) => `${kind}:${record.id}`;

const isRow = (row: Row | undefined, { kind, value }: Row) => row?.kind === kind && row.value === value;

export const mainProfile = ({ members }: Unit) => {
  const kg = (place: number) => Number(members[place]?.weight_total_kg) || 0;
  const heaviest = members.reduce((best, _, place) => (kg(place) > kg(best) ? place : best), 0);
  return members[heaviest]?.profile ?? '';
};

/** What is weighed goes by its profile, plates by their thickness; stairs, gratings and the rest go by their type. */
export function rowOf(unit: Unit): Row | undefined {
  const { type, record } = unit;
  const profile = /^(m2?|adet)$/.test(type?.unit ?? '') ? '' : mainProfile(unit);
  if (profile) return { kind: 'profile', value: profile.replace(/^BL (\d+)x.*/, 'PL $1') };
  return record.type_key ? { kind: 'type', value: record.type_key } : undefined;
}

/** In the order of the scope, as far as anything is done in them. */
export function headsOf(state: State, pid: number) {
  const { areas, groups, steps } = scopeOf(state, pid);
  const all = state.steel(pid).steps;
  return areas
    .filter(({ on }) => on)
    .flatMap(area => groups.filter(group => group.area === area.key).map(group => ({ group, area })))
    .map(({ group, area }) => {
      const tops = steps.filter(step => step.group === group.key).map(({ key }) => key);
      const own = all.filter(step => tops.includes(step.parent_key || step.step_key));
      return { group, area, tops, isActive: own.some(step => step.is_active), keys: new Set(own.map(s => s.step_key)) };
    })
    .filter(({ isActive }) => isActive);
}

export type Head = ReturnType<typeof headsOf>[number];

/** "0" out, "1" in, "2" out for good, as parts of its kind never see these steps, "3" in and begun. */
export function inclusionIn(steel: Steel) {
  const leavesOf = leafFinder(steel);
  return ({ kind, record, type, leaves }: Unit, { keys }: Head) => {
    const own = leaves.filter(({ key }) => keys.has(key));
    if (own.length) return own.some(({ key }) => steel.marks[kind][record.id]?.[key]?.pct) ? '3' : '1';
    return leavesOf({ ...record, steps_off_json: '' }, type).some(({ key }) => keys.has(key)) ? '0' : '2';
  };
}

export type HeadSet = Record<string, 'in' | 'out'>;

/** Takes parts into heads or out of them; gives those that changed. */
export function include(state: State, pid: number, units: Unit[], set: HeadSet): Change['parts'] {
  const codeOf = inclusionIn(state.steel(pid));
  const { before } = inclusion(state, pid);
  const heads = headsOf(state, pid).filter(({ group }) => set[group.key]);
  return units.flatMap(unit => {
    const { record } = unit;
    const from = record.steps_off_json;
    let off: string[] = JSON.parse(from || '[]');
    let isChanged = false;
    for (const head of heads) {
      const { group, tops } = head;
      const place = `${keyOf(unit)} ${group.key}`;
      const code = codeOf(unit, head);
      const others = off.filter(key => !tops.includes(key));
      if (set[group.key] === 'in' && code === '0') {
        off = [...others, ...(before.get(place) ?? [])];
        before.delete(place);
      } else if (set[group.key] === 'out' && (code === '1' || code === '3')) {
        before.set(
          place,
          off.filter(key => tops.includes(key)),
        );
        off = [...others, ...tops];
      } else continue;
      isChanged = true;
    }
    if (!isChanged) return [];
    const to = JSON.stringify(off);
    record.steps_off_json = to;
    return { record, from, to };
  });
}

const ruleOf = (rules: Rule[], row: Row) => rules.find(rule => isRow(rule, row));

function putRule(state: State, pid: number, row: Row, rule?: Rule) {
  const own = inclusion(state, pid);
  own.rules = [...own.rules.filter(each => !isRow(each, row)), ...(rule ? [rule] : [])];
}

/** Later parts of the row follow this change of its heads. */
export function keepRule(state: State, pid: number, row: Row, set: HeadSet, who: Pick<Rule, 'by' | 'at'>) {
  const { rules } = inclusion(state, pid);
  const from = ruleOf(rules, row);
  const left = from?.heads.filter(head => !set[head]) ?? [];
  const heads = [...left, ...Object.keys(set).filter(head => set[head] === 'out')];
  const known = new Set(
    unitsOf(state.steel(pid))
      .filter(unit => isRow(rowOf(unit), row))
      .map(keyOf),
  );
  const id = nextId(rules);
  const to = heads.length ? { ...row, ...who, id, heads, known } : undefined;
  putRule(state, pid, row, to);
  return { row, from, to };
}

/** A part that somebody has changed since stays as it is. */
export function undo(state: State, pid: number) {
  const own = inclusion(state, pid);
  const { parts = [], rule } = own.last ?? {};
  own.last = null;
  const changed = parts.filter(({ record, to }) => record.steps_off_json === to);
  for (const { record, from } of changed) record.steps_off_json = from;
  if (rule && ruleOf(own.rules, rule.row) === rule.to) putRule(state, pid, rule.row, rule.from);
  return changed.length;
}

export function followRules(state: State, pid: number) {
  for (const rule of inclusion(state, pid).rules) {
    const added = unitsOf(state.steel(pid)).filter(unit => !rule.known.has(keyOf(unit)) && isRow(rowOf(unit), rule));
    include(state, pid, added, Object.fromEntries(rule.heads.map(head => [head, 'out'])));
    for (const unit of added) rule.known.add(keyOf(unit));
  }
}

export function keepInclusion(state: State, pid: number, save: () => void) {
  const steel = state.steel(pid);
  const codeOf = inclusionIn(steel);
  const heads = headsOf(state, pid);
  const units = unitsOf(steel);
  const out = heads.map(head => new Set(units.filter(unit => codeOf(unit, head) === '0').map(keyOf)));
  const own = inclusion(state, pid);
  const before = new Map(own.before);
  save();
  const now = unitsOf(steel);
  heads.forEach(({ group }, i) => {
    const left = now.filter(unit => out[i]?.has(keyOf(unit)));
    include(state, pid, left, { [group.key]: 'out' });
  });
  own.before = before;
}
