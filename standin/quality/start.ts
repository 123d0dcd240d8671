import type { Context } from 'hono';
import type { InspectionArea, InspectionType } from '@/features/quality/records';
import { closedTo } from '../parts/detail';
import { isOver, needRunning } from '../projects/over';
import { type Env, refuse } from '../protocol';
import type { Account, State } from '../state';
import { labelsOf } from '../steel/figures';
import type { Kind } from '../steel/records';
import { isNamed } from '../users/names';
import { add, begun, checkAgain, tellInspector } from './followUp';
import { audits, inspections } from './inspections';
import { type Check, listOf, type Placed, viewer, visible } from './list';
import { checklists, listCode, typedItems } from './lists';
import type { Audit, Inspection } from './records';
import { allowed, isInspector, mayAssign, mayInspect, need, typesOf } from './rights';
import { checklistOf, nextStage, stagesOf } from './stages';

type Target = { kind: Kind; id: string; label?: string };

type AuditForm = {
  target: 'area';
  type: InspectionType;
  project_id: number;
  area: InspectionArea;
  location: string;
  checklist: string[];
  checklist_code: string;
  client_key?: string;
};

type PartForm = {
  target?: 'part';
  project_id: number;
  part: Target;
  /** Missing: the next one that the part hasn't passed. */
  stage_key?: string;
  area?: Inspection['area'];
  sample?: number;
  client_key?: string;
};

type Assignment = { assigned_to: number; due_on: string; instructions: string };

/** `a=self_create`: somebody checks a part or a place on his own account. */
export async function start(c: Context<Env>) {
  const { state, user } = c.var;
  if (!mayInspect(user)) {
    refuse('Kendi denetiminizi başlatma yetkiniz yok. Size atanan denetimler “Denetimlerim”de.', 403);
  }
  const form = await c.req.json<AuditForm | PartForm>();
  const pid = allowed(state, user, form.project_id || c.req.query('pid'));
  const known = form.client_key && visible(state, user).find(({ check }) => check.client_key === form.client_key);
  const add = () => (form.target === 'area' ? addAudit(state, pid, user, form) : addPart(state, pid, user, form));
  const check = known ? known.check : add();
  if (known && form.target === 'area' && 'is_area' in check && check.status === 'open') {
    // Its result was refused, and the place put right since.
    const { checklist, ...place } = placeOf(state, pid, user, form);
    const texts = (items: typeof checklist) => JSON.stringify(items.map(({ text }) => text));
    Object.assign(check, place, texts(checklist) !== texts(check.checklist) && { checklist });
  }
  return { id: check.id, inspection: viewer(state, user)({ check, pid }) };
}

/** Where a form looks at what. */
function placeOf(state: State, pid: number, user: Account, form: AuditForm) {
  const { type, area, location, checklist, checklist_code } = form;
  need(typesOf(user).includes(type));
  const lists = checklists(state);
  const items = typedItems(lists, checklist, lists.get(checklist_code || listCode(type, area)));
  return { type, area, location: location.trim(), project_id: pid, checklist: items };
}

function addAudit(state: State, pid: number, user: Account, form: AuditForm, rest: Partial<Audit> = {}): Audit {
  const { client_key } = form;
  const audit: Audit = {
    ...begun(state, user),
    is_area: true,
    ...placeOf(state, pid, user, form),
    client_key,
    ...rest,
  };
  audits(state).push(audit);
  tellInspector(state, pid, audit, user.name);
  return audit;
}

function addPart(state: State, pid: number, user: Account, form: PartForm) {
  const { part, stage_key, area = 'shop', sample, client_key } = form;
  const stages = stagesOf(state, pid);
  const target = targetOf(state, pid, part);
  const own = inspections(state, pid).filter(({ target_id }) => target_id === part.id);
  const stage = stage_key === undefined ? nextStage(stages, own) : stages.find(({ key }) => key === stage_key);
  if (stage_key && !stage) refuse('Bulunamadı.', 404);
  const checklist = stage ? checklistOf(stage) : checklists(state).get(area);
  return add(state, pid, user, {
    ...target,
    area: stage?.area ?? area,
    stage,
    checklist: structuredClone(checklist),
    client_key,
    ...(sample && { sample: true }),
  });
}

/** A part as its project knows it. A piece of it that was picked as a sample keeps the name it came with. */
export function targetOf(state: State, pid: number, { kind, id, label = '' }: Target) {
  const known = labelsOf(state.steel(pid)).get(id) ?? refuse('Bulunamadı.', 404);
  return { target_kind: kind, target_id: id, target_label: label.startsWith(`${known}-`) ? label : known };
}

/** `a=assign`: the same asked of the same person again is the same check. */
export async function assign(c: Context<Env>) {
  const { state, user } = c.var;
  need(mayAssign(user));
  const form = await c.req.json<Assignment & (AuditForm | (PartForm & { targets: Target[]; checklist: string[] }))>();
  const pid = allowed(state, user, form.project_id);
  const inspector = state.users.find(({ id }) => id === form.assigned_to) ?? refuse('Bulunamadı.', 404);
  if (pid && !inspector.projects.includes(pid)) refuse('Bulunamadı.', 404);
  const { due_on, instructions } = form;
  const to = { due_on, instructions, assigned_to: inspector.id, assigned_to_name: inspector.name };
  const isSame = (check: Check) =>
    check.status === 'open' &&
    isNamed(user, check.assigned_by) &&
    Object.entries(to).every(([key, value]) => check[key as keyof Check] === value);

  if (form.target === 'area') {
    const same = audits(state).some(
      each =>
        isSame(each) &&
        each.project_id === pid &&
        each.type === form.type &&
        each.area === form.area &&
        each.location === form.location.trim(),
    );
    if (!same) addAudit(state, pid, user, form, to);
    return { ...listOf(c), n: 1 };
  }
  need(typesOf(user).includes('quality'));
  const { stage_key = '', area = 'shop', targets, checklist: lines } = form;
  const stage = stagesOf(state, pid).find(({ key }) => key === stage_key);
  const own = inspections(state, pid);
  for (const target of targets) {
    if (own.some(each => isSame(each) && each.target_id === target.id && each.stage_key === stage_key)) continue;
    const checklist = typedItems(checklists(state), lines, checklistOf(stage));
    add(state, pid, user, { ...targetOf(state, pid, target), area, stage, checklist, ...to });
  }
  return { ...listOf(c), n: targets.length };
}

/** `a=reinspect`: what has failed is checked once more; asked for again, it is the same check. */
export async function repeat(c: Context<Env>) {
  const { state, user } = c.var;
  need(mayInspect(user));
  const { id } = await c.req.json<{ id: number }>();
  const { check: failed, pid } = found(c, ({ check }) => check.id === id);
  needRunning(state, pid);
  if ('is_area' in failed || failed.status !== 'failed') return refuse('Bulunamadı.', 404);
  return { id: checkAgain(state, pid, user, failed).id };
}

/** The one among what the user may see. */
const found = ({ var: { state, user } }: Context<Env>, is: (each: Placed) => boolean): Placed =>
  visible(state, user).find(is) ?? refuse('Bulunamadı.', 404);

/** What was inspected is read by everybody who may open its project, unless the page of a part hides it from him. */
export function readable(c: Context<Env>, id: number): Placed {
  const { state, user } = c.var;
  for (const pid of user.projects) {
    const check = inspections(state, pid).find(each => each.id === id);
    if (check && !closedTo(user, pid).inspections) return { check, pid };
  }
  return found(c, ({ check }) => check.id === id);
}

/** Those with these numbers, each once. */
export function chosen({ var: { state, user } }: Context<Env>, ids: number[]): Placed[] {
  const wanted = new Set(ids);
  return visible(state, user).filter(({ check, pid }) => wanted.has(check.id) && !isOver(state, pid));
}

/** The one that its inspector may answer. */
export function ownCheck(c: Context<Env>, is: (each: Placed) => boolean): Placed {
  const own = found(c, is);
  need(isInspector(c.var.user, own.check) && !isOver(c.var.state, own.pid));
  return own;
}
