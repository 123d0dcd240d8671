import type { Context } from 'hono';
import { stamp, today } from '../days';
import { addDefect } from '../parts/fieldReports';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import { labelsOf } from '../steel/figures';
import type { Kind } from '../steel/records';
import { textIn } from '../texts/serverTexts';
import { chiefsOf } from './chiefs';
import { addNcr, blank, keyOf, type Ncr, ncrs, nextCode } from './ncrs';
import { areaOf } from './ofReports';
import { itemOf } from './shown';
import { mayCreate, rightsOn } from './visit';

type Body = Pick<Ncr, 'dtype' | 'prio' | 'responsible' | 'due_on' | 'root_cause' | 'client_key'> & {
  project_id: number;
  kind: Kind;
  id: string;
  body: string;
  found_on: string;
  area_sel: Ncr['area_sel'] | '';
  followers: number[];
};

/** `a=create`: what is missing is no defect, but has to be bought. */
export async function create(c: Context<Env>) {
  const { state, user } = c.var;
  const { kind, id, body, found_on, area_sel, client_key, ...rest } = await c.req.json<Body>();
  const pid = Number(rest.project_id);
  if (!user.projects.includes(pid) || !mayCreate(user) || isOver(state, pid)) {
    refuse('Bu işlem için yetkiniz yok.', 403);
  }
  const label = labelsOf(state.steel(pid)).get(String(id)) ?? refuse('Bulunamadı.', 404);
  if (!body.trim()) refuse(textIn(user.lang, 'ncr.need_body'));
  if (found_on > today()) refuse(`${textIn(user.lang, 'late.when')} ${textIn(user.lang, 'late.future')}`);

  const when = found_on && found_on !== today() ? `${found_on} 12:00` : stamp();
  if (rest.dtype === 'missing') {
    const report = { unit: `${kind}:${id}`, category: 'missing', body, photos: [], client_key };
    return { missing: { id: addDefect(state, pid, { ...report, created_at: when, created_by: user.name }) } };
  }
  const all = ncrs(state, pid);
  const known = all.find(each => client_key && each.client_key === client_key);
  const code = nextCode(all);
  const area = area_sel || areaOf(state, pid, kind, String(id), user);
  const { dtype, prio, due_on, root_cause, followers, responsible } = rest;
  const ncr: Ncr = known ?? {
    ...blank(when, user.name),
    dtype,
    prio,
    due_on,
    root_cause,
    followers,
    client_key,
    code,
    key: keyOf(pid, code),
    origin: 'ncr',
    status: 'open',
    area_sel: area,
    unit_kind: kind,
    unit_id: String(id),
    label,
    descr: body,
    responsible: responsible || chiefsOf(state, pid)[area === 'site' ? 'site' : 'shop'] || '',
    hours_manual: 0,
    in_report: false,
    late_note: found_on ? textIn(user.lang, 'late.noted') : undefined,
  };
  if (!known) addNcr(state, pid, ncr);
  return { item: itemOf({ state, user, pid, ncr, rights: rightsOn(user, ncr) }) };
}

/** `a=unit` */
export function unit(c: Context<Env>) {
  const { kind, id = '' } = c.req.query();
  const label = labelsOf(c.var.state.steel(projectId(c))).get(id) ?? refuse('Bulunamadı.', 404);
  return { unit: { kind, id, label } };
}
