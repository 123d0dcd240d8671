import type { Context } from 'hono';
import type { ComparedProject, SpeedComparison } from '@/features/planning/speed/records';
import { pagesOf } from '../../menus';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { AREAS, unitsOf } from '../../steel/figures';
import { steelOf, steelToEdit } from '../../steel/request';
import { sum } from '../../sum';
import { textIn } from '../../texts/serverTexts';
import { setSpeed } from '../speeds';
import { paper } from './paper';
import { areaSpeed, speedRecord } from './record';

const recordOf = (c: Context<Env>) => {
  steelOf(c);
  return speedRecord(c.var.state, c.var.user, projectId(c));
};

async function setTarget(c: Context<Env>) {
  const steel = steelToEdit(c, 'plan');
  const { type, area, value } = await c.req.json();
  if (!steel.types.some(({ type_key }) => type_key === type) || !AREAS.includes(area)) refuse('Bulunamadı.', 404);
  if (!/^(\d+(\.\d+)?)?$/.test(value)) refuse(textIn(c.var.user.lang, 'sp.target_bad'));
  setSpeed(steel, type, area, value);
  return recordOf(c);
}

/** In tonnes. */
const sizeOf = (tonnes: number) => (tonnes < 50 ? 's' : tonnes < 250 ? 'm' : 'l');

/** Those of the user's projects on which somebody has worked. */
function compare(c: Context<Env>): SpeedComparison {
  steelOf(c);
  const { state, user } = c.var;
  const own = state.projects.filter(({ id }) => user.projects.includes(id) && pagesOf(user, id).includes('speed'));
  const projects = own.map(({ id, number, name }): ComparedProject => {
    const total_t = sum(unitsOf(state.steel(id)), unit => unit.kg) / 1000;
    const areas = { shop: areaSpeed(state, id, 'shop'), site: areaSpeed(state, id, 'site') };
    return { id, number, name, size_class: sizeOf(total_t), total_t, areas };
  });
  return { projects: projects.filter(({ areas }) => AREAS.some(area => areas[area].kg_h)) };
}

export const pages: Pages = {
  '/api/speed.php': { get: recordOf, compare, target: setTarget },
  '/speed.php': paper,
};
