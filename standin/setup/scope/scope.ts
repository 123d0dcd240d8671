import type { ScopeArea, ScopeGroup, ScopeModel, ScopeStep, ScopeSubStep } from '@/features/setup/scope/records';
import type { WorkStep } from '@/steel/records';
import type { ProjectScope } from '@/steel/stepRecords';
import { HALL } from '../../sample/projects';
import type { State } from '../../state';
import type { Steel } from '../../steel/records';
import { store } from '../../store';
import { sum } from '../../sum';

// What a project covers: areas with their shares, and in each area groups of work steps with their weights. The steps of
// its steel follow from it, so every figure counts by them. Buying the material belongs to no area: its steps stay as they
// are, and the areas share the rest.
//
// scopeOf(state, pid)               as it was saved, else what the steps of the steel make
// saveScope(state, pid, model)
// setProjectScope(state, pid, 'shop')   the part of a project that is ours; the other area goes
// usesOf(steel)                     how many parts have progress in each step and sub-step

type Saved = { model: ScopeModel; steps: WorkStep[] };

const saved = store((_, __: number): { last?: Saved } => ({}));

/** Whoever only erects buys no steel. */
export const isInScope = ({ phase }: WorkStep, scope: ProjectScope) =>
  scope === 'shop' ? phase !== 'saha' : scope !== 'site' || phase === 'saha';

const round = (value: number) => Math.round(value * 100) / 100;

const AREAS: ScopeArea[] = [
  { key: 'shop', tr: 'Atölye', de: 'Werkstatt', en: 'Shop', phase: 'imalat', on: 1, share: 0 },
  { key: 'site', tr: 'Şantiye', de: 'Baustelle', en: 'Site', phase: 'saha', on: 1, share: 0 },
];

/** Their keys are phases of steps. */
const GROUPS: ScopeGroup[] = [
  { key: 'imalat', area: 'shop', tr: 'İmalat', de: 'Fertigung', en: 'Fabrication' },
  { key: 'kaplama', area: 'shop', tr: 'Kaplama', de: 'Beschichtung', en: 'Coating' },
  { key: 'saha', area: 'site', tr: 'Montaj', de: 'Montage', en: 'Erection' },
];

/** The part of a project that isn't ours. */
const OTHERS: Partial<Record<ProjectScope, string>> = { site: 'shop', shop: 'site' };

const isBuying = ({ phase }: WorkStep) => phase === 'satinalma';

const namesOf = ({ name_tr, name_de, name_en }: WorkStep) => ({
  tr: name_tr ?? '',
  de: name_de ?? '',
  en: name_en ?? '',
});

/** A scope for steps that know of none. */
export function scopeFrom({ steps, scope, variant }: Pick<Steel, 'steps' | 'scope' | 'variant'>): ScopeModel {
  const tops = steps.filter(step => !step.parent_key && !isBuying(step));
  const groupOf = ({ phase }: WorkStep) => GROUPS.find(({ key }) => key === (phase || 'imalat')) as ScopeGroup;
  const activeIn = (area: string) => tops.filter(step => step.is_active && groupOf(step).area === area);
  const weightIn = (area: string) => sum(activeIn(area), step => step.weight_pct);
  /** Steps of an area where none has a weight count the same. */
  function weightOf(step: WorkStep, area: string) {
    const all = weightIn(area);
    if (all) return (Number(step.weight_pct) || 0) / all;
    return step.is_active ? 1 / activeIn(area).length : 0;
  }
  const all = sum(AREAS, ({ key }) => weightIn(key)) || 1;
  return {
    areas: AREAS.map(area => ({
      ...area,
      share: round((100 * weightIn(area.key)) / all),
      on: area.key === OTHERS[scope] ? 0 : 1,
    })),
    groups: GROUPS.filter(({ key }) => tops.some(step => groupOf(step).key === key)),
    steps: tops.map((step): ScopeStep => {
      const { key: group, area } = groupOf(step);
      return {
        key: step.step_key,
        ...namesOf(step),
        area,
        group,
        color: step.color ?? '',
        kg: 1,
        on: step.is_active ? 1 : 0,
        w: round(100 * weightOf(step, area)),
        subs: steps
          .filter(({ parent_key }) => parent_key === step.step_key)
          .map(
            (sub): ScopeSubStep => ({
              key: sub.step_key,
              ...namesOf(sub),
              w: Number(sub.weight_pct) || 0,
              on: sub.is_active ? 1 : 0,
            }),
          ),
      };
    }),
    weight_mode: variant === 'manual' ? 'manual' : 'kg',
    tpl_name: '',
    ship: { arrive: null, list: null },
  };
}

export function scopeOf(state: State, pid: number): ScopeModel {
  const steel = state.steel(pid);
  const { last } = saved(state, pid);
  if (last && last.steps === steel.steps) return last.model;
  // Somebody has named a step for the packing list that nobody works on any more.
  return { ...scopeFrom(steel), ...(pid === HALL && { ship: { arrive: null, list: 'mrk' } }) };
}

/** The active areas have the whole project between them. */
function shareOf({ areas }: ScopeModel, area?: ScopeArea) {
  const active = areas.filter(({ on }) => on);
  return active.length === 1 ? 100 : Number(area?.share) || 0;
}

function stepsOf(model: ScopeModel, old: WorkStep[]): WorkStep[] {
  const before = new Map(old.map(step => [step.step_key, step]));
  const buying = old.filter(isBuying);
  const rest = 100 - sum(buying, step => (step.is_active && !step.parent_key ? step.weight_pct : 0));
  const steps = model.steps.flatMap((step): WorkStep[] => {
    const area = model.areas.find(({ key }) => key === step.area);
    const known = before.get(step.key);
    const phase = known && (known.phase === 'saha') === (area?.phase === 'saha') ? known.phase : area?.phase;
    const is_active = step.on && area?.on ? 1 : 0;
    const named = ({ key, tr, de, en }: ScopeStep | ScopeSubStep) => ({
      scope_default: 1,
      ...before.get(key),
      phase,
      color: step.color,
      step_key: key,
      name_tr: tr,
      name_de: de,
      name_en: en,
    });
    return [
      {
        ...named(step),
        parent_key: null,
        is_active,
        weight_pct: round((shareOf(model, area) * Number(step.w) * rest) / 10_000),
      },
      ...step.subs.map(sub => ({
        ...named(sub),
        parent_key: step.key,
        weight_pct: Number(sub.w),
        is_active: sub.on === 0 ? 0 : 1,
      })),
    ];
  });
  return [...buying, ...steps];
}

export function saveScope(state: State, pid: number, model: ScopeModel) {
  const steel = state.steel(pid);
  steel.steps = stepsOf(model, steel.steps);
  steel.kg_weighted = model.steps.some(({ on, kg }) => on && kg);
  if (model.weight_mode === 'manual') steel.variant = 'manual';
  else if (steel.variant === 'manual') steel.variant = '';
  saved(state, pid).last = { model, steps: steel.steps };
}

export function setProjectScope(state: State, pid: number, scope: ProjectScope) {
  const model = scopeOf(state, pid);
  const steel = state.steel(pid);
  if ((scope === 'site') !== (steel.scope === 'site')) {
    for (const step of steel.steps) if (isBuying(step)) step.is_active = isInScope(step, scope) ? 1 : 0;
  }
  steel.scope = scope;
  const areas = model.areas.map(area => {
    const isOther = area.key in { shop: 1, site: 1 };
    return isOther ? { ...area, on: area.key === OTHERS[scope] ? 0 : 1 } : area;
  });
  saveScope(state, pid, { ...model, areas });
}

export function usesOf({ marks }: Pick<Steel, 'marks'>) {
  const uses = new Map<string, number>();
  for (const marked of [...Object.values(marks.group), ...Object.values(marks.pos)]) {
    for (const [key, { pct }] of Object.entries(marked)) if (pct) uses.set(key, (uses.get(key) ?? 0) + 1);
  }
  return uses;
}
