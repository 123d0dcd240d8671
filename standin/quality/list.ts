import type { Context } from 'hono';
import type { InspectionList, InspectionStats, Inspection as Shown } from '@/features/quality/records';
import { today } from '../days';
import { pagesOf } from '../menus';
import { photos } from '../photoBrowser/photos';
import { filesOf } from '../projects/office';
import { isOver } from '../projects/over';
import { type Env, projectId } from '../protocol';
import type { Account, State } from '../state';
import { rightsOf } from '../steel/rights';
import { textIn } from '../texts/serverTexts';
import { isNamed } from '../users/names';
import { roleOf } from '../users/roles';
import { date } from '../words';
import { audits, inspections } from './inspections';
import { checklists, shownLists } from './lists';
import { hasResult } from './open';
import { tokenOf } from './photos';
import type { Audit, Inspection } from './records';
import {
  isInspector,
  isManager,
  mayAssign,
  mayEditList,
  mayInspect,
  mayManage,
  mayPlan,
  seenBy,
  typesOf,
} from './rights';
import { stageName } from './stages';

export type Check = Inspection | Audit;

/** A check and the project that it belongs to. */
export type Placed = { check: Check; pid: number };

/** Everything that the user may see. */
export function visible(state: State, user: Account): Placed[] {
  const ofPlaces = audits(state);
  return [...user.projects, 0].flatMap(pid => {
    const checks = [
      ...(pid ? inspections(state, pid) : []),
      ...ofPlaces.filter(({ project_id }) => project_id === pid),
    ];
    return checks.filter(seenBy(user, pid)).map(check => ({ check, pid }));
  });
}

/** The checks that a request is about: open ones by their date, then the latest results. */
function selected(c: Context<Env>, isMine: boolean) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const area = c.req.query('area');
  const all = visible(state, user).filter(
    ({ check, pid: of }) =>
      (!pid || of === pid) && (!isMine || check.assigned_to === user.id) && (!area || check.area === area),
  );
  const sorted = (isOpen: boolean, dayOf: (check: Check) => string) =>
    all
      .filter(({ check }) => (check.status === 'open') === isOpen)
      .sort((a, b) => (dayOf(a.check) < dayOf(b.check) ? -1 : 1));
  const open = sorted(true, ({ due_on }) => due_on || '9');
  return [...open, ...sorted(false, ({ done_at, created_at }) => done_at ?? created_at).reverse()];
}

/** `a=list`, and what changes answer with. */
export function listOf(c: Context<Env>, mine: unknown = c.req.query('mine')): InspectionList {
  const { state, user } = c.var;
  const pid = projectId(c);
  const isMine = !!mine || roleOf(user) === 'quality_inspector';
  const found = selected(c, isMine);
  const view = viewer(state, user);
  const own = state.projects.filter(({ id }) => user.projects.includes(id));
  const files = filesOf(state);
  const isSafety = roleOf(user) === 'hse_officer';
  const staff = state.users.filter(each => !each.status && (!pid || each.projects.includes(pid)));
  const inspectors = staff.filter(mayInspect);
  const { sample } = rightsOf(state, user, pid);
  const hasPage = (page: string) => !!pid && pagesOf(user, pid).includes(page);
  const used = new Set(found.map(each => each.pid));
  return {
    inspections: found.map(view),
    role: roleOf(user),
    manager_view: isManager(user) && !pid && !isMine,
    groups: [
      ...own.map(({ id, number, name, completed }) => {
        const client = files.find(({ entry }) => entry.id === id)?.client;
        return { id, number, name, client, active: !completed };
      }),
      ...(used.has(0) ? [{ id: 0, name: '', active: true }] : []),
    ],
    stats: statsOf(found, state, user.lang),
    projects: isSafety
      ? []
      : own.filter(({ completed }) => !completed).map(({ id, number, name }) => ({ id, number, name })),
    projects_all: own.map(({ id, number, name, phase }) => ({ id, number, name, phase })),
    checklists: shownLists(checklists(state), user.lang),
    self_types: mayInspect(user) ? typesOf(user) : [],
    assign_types: mayAssign(user) ? typesOf(user) : [],
    inspectors: inspectors.map(({ id, name, role }) => ({ id, name, role })),
    inspector_first: inspectors.find(({ role }) => role === (isSafety ? 'hse_officer' : 'quality_inspector'))?.id,
    users: staff.map(({ id, name }) => ({ id, name })),
    today: today(),
    meas_draft: lastConditions(state, user),
    can_self: mayInspect(user) && !isOver(state, pid),
    can_assign: mayAssign(user) && !isOver(state, pid),
    can_sample: !!pid && sample === true && !isMine,
    can_dossier: hasPage('dossier') && !isSafety,
    can_edit_lists: mayEditList(user, 'isg_denetimi'),
    can_itp: mayPlan(state, user, 0),
    can_general: mayInspect(user),
  };
}

/** Writes a check for somebody to read. */
export function viewer(state: State, user: Account) {
  const { lang } = user;
  const projects = new Map(state.projects.map(project => [project.id, project]));
  const taken = new Map<number, Map<string, string[]>>();
  /** Photos that were taken for a check outside the list. */
  const photosFor = (pid: number, id: number) => {
    if (!taken.has(pid)) taken.set(pid, byCheck(state, pid));
    return taken.get(pid)?.get(String(id)) ?? [];
  };
  return ({ check: { client_key, sent, ...check }, pid }: Placed): Shown => {
    const { stage, stage_key, ...rest } = { stage: undefined, stage_key: '', ...check };
    const { done_at, done_entered_at, status } = check;
    const isLater = !!done_at && !!done_entered_at && done_at.slice(0, 10) !== done_entered_at.slice(0, 10);
    const { number, name } = projects.get(pid) ?? {};
    return {
      ...rest,
      project_id: pid,
      pnum: number,
      pname: name,
      type_label: textIn(lang, `in.type.${check.type}`),
      area_label: textIn(lang, `in.ar.${check.area}`),
      ...(stage && { stage_name: stageName(stage, lang), stage_point: stage.point, stage_cond: stage.cond }),
      photos: [...check.photos, ...photosFor(pid, check.id)],
      late_note: isLater ? textIn(lang, 'in.late').replace('{d}', date(lang, done_entered_at)) : null,
      can_do: status === 'open' && !isOver(state, pid) && isInspector(user, check),
      can_manage: !isOver(state, pid) && mayManage(user, check),
    };
  };
}

/** The photo browser's photos of a project's checks, by the id of the check. */
function byCheck(state: State, pid: number) {
  const found = new Map<string, string[]>();
  if (pid) for (const { i, k } of photos(state, pid)) if (i) found.set(i, [...(found.get(i) ?? []), tokenOf(k)]);
  return found;
}

/** What the user wrote down when he last measured. */
function lastConditions(state: State, user: Account) {
  const measured = user.projects.flatMap(pid =>
    inspections(state, pid).filter(({ done_by, meas }) => isNamed(user, done_by) && meas),
  );
  return measured.sort((a, b) => ((a.done_entered_at ?? '') < (b.done_entered_at ?? '') ? -1 : 1)).at(-1)?.meas;
}

function statsOf(found: Placed[], state: State, lang?: string): InspectionStats {
  const done = found.filter(({ check }) => hasResult(check));
  const failed = done.filter(({ check }) => check.status === 'failed');
  const labels = new Map([
    ...state.projects.map(({ id, number, name }) => [id, number || name] as const),
    [0, textIn(lang, 'in.noproj')],
  ]);
  const share = (is: (each: Placed) => boolean): [number, number] => [done.filter(is).length, failed.filter(is).length];
  const names = [...new Set(failed.flatMap(({ check }) => check.responsible || []))];
  const kinds = failed.flatMap(({ check }) => check.failure_type || []);
  return {
    total: done.length,
    failed: failed.length,
    by_project: Object.fromEntries(
      [...labels]
        .filter(([id]) => done.some(({ pid }) => pid === id))
        .map(([id, label]) => [label, share(({ pid }) => pid === id)]),
    ),
    by_type: Object.fromEntries(kinds.map(kind => [kind, kinds.filter(each => each === kind).length])),
    by_resp: Object.fromEntries(names.map(name => [name, share(workOf(name, failed))])),
  };
}

/** Tells which checks were of the work that somebody answers for: the stages at which he had something to mend. */
function workOf(name: string, failed: Placed[]) {
  const stageOf = ({ check }: Placed) => ('stage_key' in check ? check.stage_key : '');
  const own = new Set(failed.filter(({ check }) => check.responsible === name).map(stageOf));
  return (each: Placed) =>
    !('is_area' in each.check) &&
    own.has(stageOf(each)) &&
    (each.check.status === 'passed' || each.check.responsible === name);
}
