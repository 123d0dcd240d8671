import type { ScopeTemplate, TemplateScope } from '@/features/setup/scope/records';
import { today } from '../../days';
import { usualSteps } from '../../steel/sample/steps';
import { store } from '../../store';
import { scopeFrom } from './scope';

type Template = Omit<ScopeTemplate, 'n'> & { data: TemplateScope };

const usual = () => scopeFrom({ steps: usualSteps(), scope: 'full', variant: '' });

/** Without coating, and with few steps. */
function small(): TemplateScope {
  const { areas, groups, steps, weight_mode } = usual();
  const weights: Record<string, number> = { kes: 30, kay: 50, kal: 20, mon: 100 };
  return {
    areas,
    groups: groups.filter(({ key }) => key === 'imalat' || key === 'saha'),
    steps: steps.filter(({ key }) => key in weights).map(step => ({ ...step, w: weights[step.key] ?? 0, subs: [] })),
    weight_mode,
  };
}

/** Those of the company. */
export const templates = store((): Template[] => [
  { id: 1, name: 'Stahlbau, vollständig', system: true, data: usual() },
  { id: 2, name: 'Kleine Schlosserarbeit', source: '2311', by: 'Selin Aydın', at: today(), data: small() },
]);

export const listed = ({ data, ...template }: Template): ScopeTemplate => ({ ...template, n: data.steps.length });
