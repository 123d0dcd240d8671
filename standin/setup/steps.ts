import type { Context } from 'hono';
import type { WorkStep } from '@/steel/records';
import type { EditedStep, ProjectScope, ScopeQuestion, StepsReply } from '@/steel/stepRecords';
import { type Actions, type Env, projectId } from '../protocol';
import type { Steel } from '../steel/records';
import { steelOf, steelToEdit } from '../steel/request';
import { rightsOf } from '../steel/rights';

/** What a project of each scope works on. */
const IN_SCOPE: Record<ProjectScope, (step: WorkStep) => boolean> = {
  full: () => true,
  shop: ({ phase }) => phase !== 'saha',
  site: ({ phase }) => phase === 'saha',
  repair: ({ phase }) => phase === 'kaplama' || phase === 'saha',
};

/** `/api/steps.php` */
export const steps: Actions = {
  get: reply,
  async scope(c): Promise<StepsReply | ScopeQuestion> {
    const steel = steelToEdit(c);
    const { scope, force } = await c.req.json<{ scope: ProjectScope; force?: 1 }>();
    const leaves = steel.steps.filter(step => step.is_active === 1 && !IN_SCOPE[scope](step));
    const used = leaves.reduce((all, { step_key }) => all + usesOf(steel, step_key), 0);
    if (used && !force) return { needs_confirm: true, used };
    steel.scope = scope;
    for (const step of steel.steps) step.is_active = IN_SCOPE[scope](step) ? 1 : 0;
    return reply(c);
  },
  async save(c) {
    const steel = steelToEdit(c);
    const body = await c.req.json<{ steps: EditedStep[]; kg_weighted: boolean }>();
    steel.steps = withKeys(steel, body.steps);
    steel.kg_weighted = body.kg_weighted;
    return reply(c);
  },
};

function reply(c: Context<Env>): StepsReply {
  const steel = steelOf(c);
  const project = c.var.state.projects.find(({ id }) => id === projectId(c));
  return {
    project_type: project?.type ?? '',
    scope: steel.scope,
    steps: steel.steps.map(step => ({ ...step, used: usesOf(steel, step.step_key) })),
    kg_weighted: steel.kg_weighted,
    can_write: rightsOf(c.var.user).edit === true,
  };
}

/** How many assemblies and loose parts have progress in a step. */
const usesOf = ({ marks }: Steel, key: string) =>
  [...Object.values(marks.group), ...Object.values(marks.pos)].filter(marked => marked[key]?.pct).length;

/** New steps come without a key, or with one that only ties their sub-steps to them. */
function withKeys(steel: Steel, steps: EditedStep[]): WorkStep[] {
  const known = new Set(steel.steps.map(({ step_key }) => step_key));
  const given = new Map<string, string>();
  const keyed = steps.map(({ used: _, ...step }) => {
    if (known.has(step.step_key)) return step;
    let number = 1;
    while (known.has(`adim${number}`)) number++;
    const step_key = `adim${number}`;
    known.add(step_key);
    if (step.step_key) given.set(step.step_key, step_key);
    return { ...step, step_key };
  });
  return keyed.map(step => ({ ...step, parent_key: given.get(step.parent_key ?? '') ?? step.parent_key }));
}
