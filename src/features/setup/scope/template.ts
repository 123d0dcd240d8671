import type { ProjectScope } from '@/steel/stepRecords';
import { groupOf, isActive, scopeActive, scopeKeepUsed, scopeNormalize, withoutUses } from './model';
import type { ScopeArea, ScopeModel, ScopeUses, TemplateScope } from './records';

/** The part of a project that isn't ours. */
const OTHERS: Partial<Record<ProjectScope, string>> = { site: 'shop', shop: 'site' };

const PHASES: Record<string, ScopeArea['phase']> = { shop: 'imalat', site: 'saha' };

export function scopeApplyTemplate(
  current: ScopeModel,
  template: TemplateScope,
  tpl_name: string,
  scope: ProjectScope,
  uses: ScopeUses,
): ScopeModel {
  const areas = template.areas.map(area => ({
    ...area,
    phase: area.phase || PHASES[area.key] || 'kaplama',
    on: area.key === OTHERS[scope] ? 0 : area.on,
  }));
  const [only, second] = areas.filter(isActive);
  const steps = withoutUses(template.steps).map(step => ({ ...step, on: step.on ?? 1, kg: step.kg ?? 1 }));
  const next: ScopeModel = {
    areas: areas.map(area => (area === only && !second ? { ...area, share: 100 } : area)),
    groups: template.groups,
    steps,
    weight_mode: template.weight_mode === 'manual' ? 'manual' : 'kg',
    tpl_name,
  };
  return scopeNormalize(scopeKeepUsed(next, current, uses), uses);
}

/** Nothing but a heading for each area. */
export const emptyTemplate = (model: ScopeModel): TemplateScope => ({
  areas: model.areas,
  groups: scopeActive(model).map(groupOf),
  steps: [],
  weight_mode: model.weight_mode,
});
