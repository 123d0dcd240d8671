import { isOff, sum, toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { rounded } from '@/core/numbers';
import { lowerTr } from '@/core/order';
import type { Lang } from '@/core/texts';
import type {
  ScopeArea,
  ScopeGroup,
  ScopeModel,
  ScopeRecord,
  ScopeStep,
  ScopeUses,
  ScopeWords,
  UsedStep,
} from './records';

// What a project covers, while it is edited. Nothing here changes a model: each change gives a new one, in which all that
// it doesn't touch stays the same object, so that a keystroke redraws one step.

/** Comma and point both begin the decimals; what is no number counts as 0. */
export function scopeNumber(value: unknown): number {
  const number = Number.parseFloat(String(value ?? '').replace(',', '.'));
  return Number.isFinite(number) ? number : 0;
}

const round = (value: number) => rounded(value, 2);

export const usesOf = ({ steps }: Pick<ScopeRecord, 'steps'>): ScopeUses =>
  Object.fromEntries(steps.flatMap(step => [step, ...step.subs]).map(({ key, used }) => [key, toNumber(used)]));

/** How often a step and its sub-steps are in use: then it can't be deleted. */
export const scopeUsage = ({ key, subs }: ScopeStep, uses: ScopeUses) =>
  sum([{ key }, ...subs], each => uses[each.key] ?? 0);

export const isActive = ({ on }: { on?: number }) => !isOff(on);

export const scopeActive = ({ areas }: Pick<ScopeModel, 'areas'>) => areas.filter(isActive);

export const stepsIn = ({ steps }: ScopeModel, area: string) => steps.filter(step => step.area === area);

/** Of an area in the whole project; the only one has all of it. */
export function scopeShare(model: ScopeModel, key: string) {
  if (scopeActive(model).length === 1) return 100;
  return scopeNumber(model.areas.find(area => area.key === key)?.share);
}

/** What the steps of an area weigh together. */
export const scopeTotal = (model: ScopeModel, area: string) =>
  sum(stepsIn(model, area).filter(isActive), step => scopeNumber(step.w));

/** Weights are rounded: a third may be 33,3. */
export const isWhole = (weight: number) => Math.abs(weight - 100) <= 0.5;

const hasSteps = (model: ScopeModel, area: string) => stepsIn(model, area).some(isActive);

export const isSumBad = (model: ScopeModel, area: string) => hasSteps(model, area) && !isWhole(scopeTotal(model, area));

/** An area that counts in the project, but has no step by which it could get on. */
export const scopeIdle = (model: ScopeModel) =>
  scopeActive(model).find(({ key }) => scopeShare(model, key) > 0 && !hasSteps(model, key));

export function scopeStatus(model: ScopeModel) {
  const active = scopeActive(model);
  const total = sum(active, ({ key }) => scopeShare(model, key));
  return {
    total,
    shareBad: active.length > 1 && Math.abs(total - 100) > 0.05,
    sumBad: active.some(({ key }) => isSumBad(model, key)),
  };
}

const defaultNames = ({ key, tr, de, en }: Partial<ScopeArea>): Record<Lang, string> => ({
  tr: `${tr || key} işleri`,
  de: `Arbeiten ${de || key}`,
  en: `${en || key} work`,
});

export const groupOf = (area: Partial<ScopeArea> & { key: string }): ScopeGroup => ({
  ...defaultNames(area),
  key: `g${area.key}`,
  area: area.key,
});

/** No longer worked on, but with records. */
export const isPassive = (step: ScopeStep, uses: ScopeUses) => !isActive(step) && scopeUsage(step, uses) > 0;

/** Only a passive step may be without a group. */
export function scopeNormalize(model: ScopeModel, uses: ScopeUses): ScopeModel {
  const groups = [...model.groups];
  const steps = model.steps.map(step => {
    if (groups.some(({ key, area }) => key === step.group && area === step.area)) return step;
    if (isPassive(step, uses)) return step.group ? { ...step, group: '' } : step;
    let group = groups.find(({ area }) => area === step.area);
    if (!group) {
      group = groupOf(model.areas.find(({ key }) => key === step.area) ?? { key: step.area });
      groups.push(group);
    }
    return { ...step, group: group.key };
  });
  return { ...model, groups, steps };
}

export const withoutUses = (steps: UsedStep[]): ScopeStep[] =>
  steps.map(({ used, subs, ...step }) => ({ ...step, subs: subs.map(({ used: _, ...sub }) => sub) }));

/** The stored scope as the page edits it. */
export function scopeModel(record: ScopeRecord): ScopeModel {
  const { areas, groups, weight_mode, tpl_name, ship } = record;
  const steps = withoutUses(record.steps);
  const model = { areas, groups, steps, weight_mode: weight_mode || 'kg', tpl_name: tpl_name || '' };
  return scopePayload(scopeNormalize({ ...model, ship: { arrive: null, list: null, ...ship } }, usesOf(record)));
}

/** The areas, groups and steps in which two scopes differ, as the second one has them. */
export function scopeDifferences(mine: ScopeModel, theirs: ScopeModel) {
  const rowsOf = ({ areas, groups, steps }: ScopeModel) =>
    new Map([...areas, ...groups, ...steps].map(row => [row.key, row]));
  const [own, others] = [rowsOf(mine), rowsOf(theirs)];
  return [...new Map([...own, ...others]).values()].filter(({ key }) => !isSame(own.get(key), others.get(key)));
}

type Rows = 'areas' | 'groups' | 'steps';

/** Changes a row of one of the lists. */
export const scopeChange = <Name extends Rows>(
  model: ScopeModel,
  list: Name,
  key: string,
  change: Partial<ScopeModel[Name][number]>,
): ScopeModel => ({ ...model, [list]: model[list].map(row => (row.key === key ? { ...row, ...change } : row)) });

/** Of two areas, the other one gets the rest. */
export function scopeSetShare(model: ScopeModel, key: string, share: number | string): ScopeModel {
  const typed = scopeChange(model, 'areas', key, { share });
  const others = scopeActive(model).filter(area => area.key !== key);
  if (others.length !== 1 || !others[0]) return typed;
  return scopeChange(typed, 'areas', others[0].key, { share: round(Math.max(0, 100 - scopeNumber(share))) });
}

/** The other areas take over its share, each as much as it has itself. */
export function scopeRemoveArea(model: ScopeModel, key: string): ScopeModel {
  const share = scopeNumber(model.areas.find(area => area.key === key)?.share);
  const left = scopeActive(model).filter(area => area.key !== key);
  const all = sum(left, area => scopeNumber(area.share));
  const areas = model.areas.map(area => {
    if (area.key === key) return { ...area, on: 0 };
    if (!isActive(area)) return area;
    const own = scopeNumber(area.share);
    const next = left.length === 1 ? 100 : all > 0 ? own + (share * own) / all : 100 / left.length;
    return { ...area, share: round(next) };
  });
  return { ...model, areas };
}

const USUAL_SHARES: Record<string, number> = { shop: 70, site: 30 };

export function scopeRestoreArea(model: ScopeModel, key: string): ScopeModel {
  const next = scopeChange(model, 'areas', key, { on: 1 });
  const active = scopeActive(next);
  if (active.length !== 2 || Math.abs(sum(active, ({ share }) => scopeNumber(share)) - 100) <= 0.05) return next;
  const areas = next.areas.map(area => (isActive(area) ? { ...area, share: USUAL_SHARES[area.key] ?? 0 } : area));
  return { ...next, areas };
}

/** Changes places with the next row that counts as a neighbour; the same list where there is none. */
export function scopeMove<Row extends { key: string }>(
  rows: Row[],
  key: string,
  by: -1 | 1,
  isNeighbour: (row: Row) => boolean = () => true,
): Row[] {
  const from = rows.findIndex(row => row.key === key);
  let to = from + by;
  while (rows[to] && !isNeighbour(rows[to] as Row)) to += by;
  const [row, other] = [rows[from], rows[to]];
  return row && other ? rows.map((each, i) => (i === from ? other : i === to ? row : each)) : rows;
}

const passive = <Step extends ScopeStep>(step: Step): Step => ({ ...step, on: 0, group: '' });

/** What is in use stays, without being worked on any more. */
const without = (model: ScopeModel, uses: ScopeUses, isGone: (step: ScopeStep) => boolean): ScopeModel => ({
  ...model,
  steps: model.steps.flatMap(step => (!isGone(step) ? step : scopeUsage(step, uses) ? passive(step) : [])),
});

export const scopeRemoveStep = (model: ScopeModel, key: string, uses: ScopeUses) =>
  without(model, uses, step => step.key === key);

export const scopeRemoveGroup = (model: ScopeModel, key: string, uses: ScopeUses): ScopeModel => ({
  ...without(model, uses, step => step.group === key),
  groups: model.groups.filter(group => group.key !== key),
});

export const scopeRemoveSub = ({ subs }: ScopeStep, key: string, uses: ScopeUses) =>
  uses[key] ? subs.map(sub => (sub.key === key ? { ...sub, on: 0 } : sub)) : subs.filter(sub => sub.key !== key);

/** Brings back what `next` lacks of `old` although it is in use: passive steps, with their areas. */
export function scopeKeepUsed(next: ScopeModel, old: ScopeModel, uses: ScopeUses): ScopeModel {
  const known = new Set(next.steps.flatMap(({ key, subs }) => [key, ...subs.map(sub => sub.key)]));
  const steps = next.steps.map(step => {
    const before = old.steps.find(({ key }) => key === step.key)?.subs ?? [];
    const lost = before.filter(({ key }) => uses[key] && !known.has(key));
    return lost.length ? { ...step, subs: [...step.subs, ...lost.map(sub => ({ ...sub, on: 0 }))] } : step;
  });
  const lost = old.steps.filter(step => scopeUsage(step, uses) && !known.has(step.key));
  const areas = old.areas.filter(
    ({ key }) => !next.areas.some(area => area.key === key) && stepsIn(old, key).some(step => scopeUsage(step, uses)),
  );
  return {
    ...next,
    areas: [...next.areas, ...areas.map(area => ({ ...area, on: 0 }))],
    steps: [...steps, ...lost.map(passive)],
  };
}

const sorted = <Row extends object>(row: Row) => Object.fromEntries(Object.entries(row).sort()) as Row;

/** As the server takes it. Whoever had written a row, its fields stand in one order: a lost answer is known by them. */
export const scopePayload = (model: ScopeModel): ScopeModel => ({
  ...model,
  areas: model.areas.map(area => sorted({ ...area, share: scopeNumber(area.share) })),
  groups: model.groups.map(sorted),
  steps: model.steps.map(step =>
    sorted({
      ...step,
      w: scopeNumber(step.w),
      subs: step.subs.map(sub => sorted({ ...sub, w: scopeNumber(sub.w) })),
    }),
  ),
});

/**
 * Steps whose own records would no longer count: once a step has sub-steps, only these do. `now` is the stored scope.
 */
export const overruled = (model: ScopeModel, now: ScopeModel, uses: ScopeUses) =>
  model.steps.filter(({ key, on, subs }) => {
    const before = now.steps.find(step => step.key === key);
    return isActive({ on }) && uses[key] && subs.some(isActive) && !before?.subs.some(isActive);
  });

/** A Turkish name in another language, as far as all its words are known. */
export function scopeSuggest(turkish: string, language: 0 | 1, words: ScopeWords): string {
  const phrase = lowerTr(turkish.trim()).replace(/\s+/g, ' ');
  if (words[phrase]) return words[phrase][language];
  const found = phrase.split(' ').map(word => words[word]?.[language]);
  const text = found.every(Boolean) ? found.join(' ') : '';
  return text.charAt(0).toUpperCase() + text.slice(1);
}
