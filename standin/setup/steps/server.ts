import type { Context } from 'hono';
import type { WorkStep } from '@/steel/records';
import type { EditedStep, ProjectScope, ScopeQuestion, StepsReply } from '@/steel/stepRecords';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { areaOf } from '../../steel/figures';
import { steelOf, steelToEdit } from '../../steel/request';
import { rightsOf } from '../../steel/rights';
import { sum } from '../../sum';
import { textIn } from '../../texts/serverTexts';
import { keepInclusion } from '../partInclusion/inclusion';
import { isInScope, scopeOf, setProjectScope, usesOf } from '../scope/scope';

function reply(c: Context<Env>): StepsReply {
  const steel = steelOf(c);
  const uses = usesOf(steel);
  return {
    project_type: c.var.state.projects.find(({ id }) => id === projectId(c))?.type ?? '',
    scope: steel.scope,
    steps: steel.steps.map(step => ({ ...step, used: uses.get(step.step_key) ?? 0 })),
    kg_weighted: steel.kg_weighted,
    can_write: rightsOf(c.var.state, c.var.user, projectId(c)).edit === true,
  };
}

/** New steps come without a key, or with one that only ties their sub-steps to them. */
function withKeys(known: Set<string>, steps: EditedStep[]): WorkStep[] {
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

const isWorked = (step: WorkStep) => step.is_active === 1 && !step.parent_key && step.phase !== 'satinalma';

/** An area with a share in the project keeps a step by which it gets on. */
const losesArea = (c: Context<Env>, steps: WorkStep[]) =>
  scopeOf(c.var.state, projectId(c)).areas.some(
    ({ on, share, phase }) =>
      on && Number(share) > 0 && !steps.some(step => isWorked(step) && areaOf(step.phase) === areaOf(phase)),
  );

export const pages: Pages = {
  '/api/steps.php': {
    get: reply,
    async scope(c): Promise<StepsReply | ScopeQuestion> {
      const steel = steelToEdit(c);
      const { scope, force } = await c.req.json<{ scope: ProjectScope; force?: 1 }>();
      const uses = usesOf(steel);
      const leaves = steel.steps.filter(step => step.is_active === 1 && !isInScope(step, scope));
      const used = sum(leaves, ({ step_key }) => uses.get(step_key));
      if (used && !force) return { needs_confirm: true, used };
      setProjectScope(c.var.state, projectId(c), scope);
      return reply(c);
    },
    async save(c) {
      const steel = steelToEdit(c);
      const body = await c.req.json<{ steps: EditedStep[]; kg_weighted: boolean }>();
      const steps = withKeys(new Set(steel.steps.map(({ step_key }) => step_key)), body.steps);
      if (losesArea(c, steps)) refuse(textIn(c.var.user.lang, 'kur.st.no_step'));
      // What is in use meanwhile stays, without being worked on.
      const uses = usesOf(steel);
      const lost = steel.steps.filter(
        ({ step_key }) => uses.has(step_key) && !steps.some(step => step.step_key === step_key),
      );
      keepInclusion(c.var.state, projectId(c), () => {
        steel.steps = [...steps, ...lost.map(step => ({ ...step, is_active: 0 }))];
      });
      steel.kg_weighted = body.kg_weighted;
      return reply(c);
    },
  },
};
