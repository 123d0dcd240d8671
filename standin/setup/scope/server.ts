import { isDeepStrictEqual } from 'node:util';
import type { Context } from 'hono';
import type { ScopeModel, ScopeRecord, TemplateScope } from '@/features/setup/scope/records';
import { today } from '../../days';
import { log } from '../../history/changes';
import { notify } from '../../notifications/notifications';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { State } from '../../state';
import { steelOf } from '../../steel/request';
import { roleRights } from '../../steel/rights';
import { nextId } from '../../store';
import { sum } from '../../sum';
import { textIn } from '../../texts/serverTexts';
import { levelOf } from '../../users/access';
import { keepInclusion } from '../partInclusion/inclusion';
import { addRoom, marked } from '../record';
import { maySetUp, openToEdit, setupToEdit } from '../rights';
import { saveScope, scopeOf, usesOf } from './scope';
import { listed, templates } from './templates';
import { WORDS } from './words';

const phaseOf = (state: State, pid: number) => {
  const project = state.projects.find(({ id }) => id === pid);
  return project?.completed ? 'tamamlandi' : (project?.phase ?? '');
};

/** While a project is prepared, its scope is only a proposal until somebody has saved it. */
function isDone(state: State, pid: number) {
  const hasWeights = scopeOf(state, pid).steps.some(({ on, w }) => on && Number(w));
  return hasWeights && (marked(state, pid).has('scope') || phaseOf(state, pid) !== 'hazirlik');
}

function recordOf(c: Context<Env>): ScopeRecord {
  const { state, user } = c.var;
  const steel = steelOf(c);
  const pid = projectId(c);
  const uses = usesOf(steel);
  const used = <Step extends { key: string }>(step: Step) => ({ ...step, used: uses.get(step.key) ?? 0 });
  const model = scopeOf(state, pid);
  return {
    ...model,
    steps: model.steps.map(step => ({ ...used(step), subs: step.subs.map(used) })),
    scope: steel.scope,
    durum: phaseOf(state, pid),
    can: maySetUp(state, user, pid),
    scope_done: isDone(state, pid),
    templates: templates(state).map(listed),
    dict: WORDS,
  };
}

addRoom({ parts: { steps: recordOf, tpl_get: templateOf }, done: { scope: isDone } });

async function templateOf(c: Context<Env>) {
  const { id } = await c.req.json<{ id: number }>();
  return templates(c.var.state).find(template => template.id === id) ?? refuse('Bulunamadı.', 404);
}

const isWhole = (values: { on?: number }[], of: (value: never) => unknown, tolerance: number) =>
  Math.abs(sum(values as never[], value => Number(of(value))) - 100) <= tolerance;

/** A message for the user, if this can't be a project's scope. */
function faultIn({ areas, steps }: ScopeModel) {
  const active = areas.filter(({ on }) => on);
  if (active.length > 1 && !isWhole(active, ({ share }: ScopeModel['areas'][0]) => share, 0.05)) {
    return 'kur.st.bar_share';
  }
  const sums = active.map(({ key }) => steps.filter(({ area, on }) => on && area === key));
  if (active.some(({ share }, i) => (active.length === 1 || Number(share) > 0) && !sums[i]?.length)) {
    return 'kur.st.no_step';
  }
  const isBad = sums.some(own => own.length && !isWhole(own, ({ w }: ScopeModel['steps'][0]) => w, 0.5));
  return isBad && 'kur.st.bar_sum';
}

/** Those who record work there hear of it. */
function tellCrew(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const crew = state.users.filter(
    each => each !== user && !each.status && levelOf(each, pid) && roleRights(each).progress,
  );
  notify(state, crew, {
    type: 'other',
    pid,
    route: `/project_setup.php?pid=${pid}&step=scope`,
    title: ['İş adımları değişti', 'Die Arbeitsschritte haben sich geändert', 'The work steps have changed'],
  });
  return crew.length;
}

export const pages: Pages = {
  '/api/kurulum.php': {
    async steps_save(c) {
      const { state, user } = c.var;
      const steel = openToEdit(c);
      const pid = projectId(c);
      const model = await c.req.json<ScopeModel>();
      const fault = faultIn(model);
      if (fault) refuse(textIn(user.lang, fault));
      const uses = usesOf(steel);
      const kept = new Set(model.steps.flatMap(step => [step.key, ...step.subs.map(sub => sub.key)]));
      const isUsed = ({ key }: { key: string }) => uses.has(key);
      const lost = scopeOf(state, pid).steps.filter(step => !kept.has(step.key) && [step, ...step.subs].some(isUsed));
      const passive = lost.map(step => ({ ...step, on: 0, group: '' }));
      keepInclusion(state, pid, () => saveScope(state, pid, { ...model, steps: [...model.steps, ...passive] }));
      marked(state, pid).add('scope');
      const areas = model.areas.filter(({ on }) => on).length;
      const summary = `İş adımları kaydedildi (${model.steps.length} adım, ${areas} alan)`;
      log(state, user, { pid, module: 'setup', entity: 'steps', action: 'update', summary });
      return { ...recordOf(c), notified: phaseOf(state, pid) === 'hazirlik' ? 0 : tellCrew(c) };
    },
    async tpl_save(c) {
      setupToEdit(c);
      const { state, user } = c.var;
      const { name, data } = await c.req.json<{ name: string; data: TemplateScope }>();
      if (!name.trim()) refuse(textIn(user.lang, 'kur.err.tpl_name'));
      const all = templates(state);
      const pid = projectId(c);
      const source = state.projects.find(each => each.id === pid)?.number;
      const id = nextId(all);
      all.push({ id, name, source, by: user.name, at: today(), data });
      const own = scopeOf(state, pid);
      if (isDeepStrictEqual(own.steps, data.steps)) saveScope(state, pid, { ...own, tpl_name: name });
      return { templates: all.map(listed) };
    },
    async tpl_del(c) {
      setupToEdit(c);
      const { id } = await c.req.json<{ id: number }>();
      const all = templates(c.var.state);
      const place = all.findIndex(template => template.id === id && !template.system);
      if (place >= 0) all.splice(place, 1);
      return { templates: all.map(listed) };
    },
  },
};
