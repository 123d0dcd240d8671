import { stamp, today } from '../days';
import { tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import { labelOf } from '../parts/part';
import type { Account, State } from '../state';
import type { Unit } from '../steel/figures';
import { inspections, nextNumber } from './inspections';
import { inspectorOf } from './inspectors';
import type { Audit, Inspection } from './records';
import { checklistOf, type Stage, stagesOf } from './stages';

type Target = Pick<Inspection, 'target_kind' | 'target_id' | 'target_label'>;

/** Asks for the check that follows a finished step, unless one is open already. Answers whether any follows. */
export function sendToCheck(state: State, pid: number, part: Pick<Unit, 'kind' | 'record'>, step: string) {
  const stage = stagesOf(state, pid).find(({ step_key }) => step_key === step);
  if (!stage) return false;
  ask(state, pid, stage, { target_kind: part.kind, target_id: part.record.id, target_label: labelOf(part) });
  return true;
}

/** Whether somebody has entered anything. */
const isBegun = ({ checklist, photos }: Inspection) =>
  photos.length > 0 || checklist.some(({ ok, na, value, photos }) => ok != null || na || value || photos?.length);

/** The step isn't finished after all: with it goes the check that it has opened, unless somebody has begun with it. */
export const withdrawCheck = (state: State, pid: number, part: string, step: string) =>
  withdraw(
    state,
    pid,
    check => check.target_id === part && check.stage?.step_key === step && !!check.isByStep && !isBegun(check),
  );

/** Nobody can check parts that were deleted. */
export const withdrawChecksOf = (state: State, pid: number, parts: ReadonlySet<string>) =>
  withdraw(state, pid, ({ target_id }) => parts.has(target_id));

function withdraw(state: State, pid: number, is: (check: Inspection) => boolean) {
  const all = inspections(state, pid);
  const gone = new Set(all.filter(check => check.status === 'open' && is(check)));
  if (!gone.size) return;
  all.splice(0, all.length, ...all.filter(check => !gone.has(check)));
  takeBack(state, ...[...gone].map(noticeOf));
}

const noticeOf = ({ id }: Inspection | Audit) => `check ${id}`;

/** It is done, or somebody else's. */
export const askNoMore = (state: State, check: Inspection | Audit) => takeBack(state, noticeOf(check));

/** Opens the check of a part at a stage for the inspector of its area. One that is open already is that check. */
export function ask(state: State, pid: number, stage: Stage, target: Target): Inspection {
  const open = inspections(state, pid).find(
    ({ status, stage_key, target_id }) =>
      status === 'open' && stage_key === stage.key && target_id === target.target_id,
  );
  if (open) return open;
  const inspector = inspectorOf(state, pid, stage.area);
  const check = add(state, pid, inspector, { area: stage.area, stage, isByStep: true, ...target });
  tellInspector(state, pid, check);
  return check;
}

type New = Target & Pick<Inspection, 'area'> & Partial<Inspection>;

/** Opens the check of a part, for whoever asks for it unless told otherwise. */
export function add(state: State, pid: number, by: Pick<Account, 'id' | 'name'>, check: New): Inspection {
  const made: Inspection = {
    ...begun(state, by),
    type: 'quality',
    stage_key: check.stage?.key ?? '',
    checklist: checklistOf(check.stage),
    ...check,
  };
  inspections(state, pid).push(made);
  if (made.assigned_to !== by.id) tellInspector(state, pid, made, by.name);
  return made;
}

/** Asks for another look at what has failed; the repeat that is open already is that one. */
export function checkAgain(state: State, pid: number, by: Account, failed: Inspection, rest: Partial<Inspection> = {}) {
  const open = inspections(state, pid).find(each => each.reinspect_of === failed.id && each.status === 'open');
  if (open) return open;
  const { id: reinspect_of, area, stage, target_kind, target_id, target_label, checklist } = failed;
  const items = checklist.map(({ value, ok, na, note, ncr, ...item }) => ({ ...item, ok: null, photos: [] }));
  const target = { target_kind, target_id, target_label };
  return add(state, pid, by, { area, stage, ...target, checklist: items, reinspect_of, ...rest });
}

/** That there is something to check, unless it is his own idea. */
export function tellInspector(state: State, pid: number, check: Inspection | Audit, by?: string) {
  tell(state, {
    of: noticeOf(check),
    by,
    people: [check.assigned_to],
    type: 'insp',
    title: ['Yeni denetim', 'Neue Prüfung', 'New inspection'],
    body: 'location' in check ? check.location : check.target_label,
    pid,
    route: `/inspections.php?pid=${pid}&mine=1`,
  });
}

/** What every check begins with. */
export function begun(state: State, { id: assigned_to, name }: Pick<Account, 'id' | 'name'>) {
  const id = nextNumber(state);
  const who = { assigned_by: name, assigned_to, assigned_to_name: name };
  return { id, seq: id, status: 'open' as const, created_at: stamp(), due_on: today(), ...who, photos: [] };
}
