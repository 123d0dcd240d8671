import type { Context } from 'hono';
import type { ItpPlan, ItpStage } from '@/features/quality/records';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import { usualSteps } from '../steel/sample/steps';
import { store } from '../store';
import { nameIn } from '../words';
import { columnsOf } from '../work/columns';
import { itemsOf } from './items';
import { mayPlan, need } from './rights';
import { ownPlan, planOf, type Stage, template } from './stages';

/** The project whose plan is meant; 0 for the company's template. */
const planned = (c: Context<Env>) => (c.req.query('template') ? 0 : projectId(c) || refuse('Proje bulunamadı', 404));

/** No key is given twice: results name the stage by it, also once it is deleted. */
const given = store(() => ({ last: 0 }));

/** `/api/qual.php`, as far as the inspection plan goes. */
export const plan: Actions = {
  itp(c): ItpPlan {
    const { state, user } = c.var;
    const pid = planned(c);
    const { stages, source } = planOf(state, pid);
    const steps = columnsOf(pid ? state.steel(pid) : { steps: usualSteps() });
    return {
      stages: stages.map(stage => ({ ...stage, items: itemsOf(stage) })),
      steps: steps.map(({ key, step }) => ({ key, name: nameIn(step, user.lang) })),
      can_edit: mayPlan(state, user, pid),
      source,
    };
  },
  async itp_save(c) {
    const { state, user } = c.var;
    const pid = planned(c);
    need(mayPlan(state, user, pid));
    const { stages } = await c.req.json<{ stages: ItpStage[] }>();
    const saved = stages.map(stage => stored(stage, () => `st${++given(state).last}`));
    (pid ? ownPlan(state, pid) : template(state)).stages = saved;
    return { ok: true };
  },
  itp_reset(c) {
    const pid = planned(c);
    need(mayPlan(c.var.state, c.var.user, pid));
    ownPlan(c.var.state, pid).stages = null;
    return { ok: true };
  },
};

/** Without an area a stage belongs to the workshop. */
const stored = (stage: ItpStage, newKey: () => string): Stage => ({
  key: stage.key || newKey(),
  name: stage.name,
  name_de: stage.name_de ?? '',
  name_en: stage.name_en ?? '',
  step_key: stage.step_key ?? '',
  area: stage.area || 'shop',
  point: stage.point || 'W',
  norm: stage.norm ?? '',
  lines: stage.lines ?? '',
  lines_de: stage.lines_de ?? '',
  lines_en: stage.lines_en ?? '',
  active: stage.active,
  cond: stage.cond,
  auto_next: stage.auto_next,
});
