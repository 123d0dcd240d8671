import type { AssemblyGroup, Position, SteelStage } from '@/steel/records';
import type { Assignment, Steel } from '../steel/records';
import { nextId } from '../store';

// The stages of a project stand in its steel (`state.steel(pid).stages`). Whoever changes one does it here:
//
// stageOf(steel, code)                        codes compare as text
// saveStage(steel, id, form)                  a new one without an id; its parts and crews follow a new code
// deleteStage(steel, stage)                   its parts stay, without a stage; its crews go
// assign(steel, code, parts)                  gives the parts that changed, with the stage they had
// undo(steel, assignment)                     of `steel.assignments`
//
// What a stage weighs and takes, and how far it is: `stageFigures`. Hours booked on the stage itself follow its new code by
// `moveHours`.

export type Part = AssemblyGroup | Position;

export const codeOf = (value: unknown) => String(value ?? '');

export const stageOf = ({ stages }: Steel, code: unknown) => stages.find(each => codeOf(each.code) === codeOf(code));

export const partsOf = ({ groups, positions }: Steel): Part[] => [...groups, ...positions];

/** Assemblies, and parts outside any: what a stage is made of. */
const isOwn = (part: Part) => !('group_id' in part && part.group_id);

const partsIn = (steel: Steel, code: unknown) => partsOf(steel).filter(part => codeOf(part.stage) === codeOf(code));

export function saveStage(steel: Steel, id: unknown, form: SteelStage) {
  const { stages, crews } = steel;
  const stage = stages.find(each => codeOf(each.id) === codeOf(id));
  if (!stage) {
    const added = { ...form, id: nextId(stages) };
    stages.push(added);
    return { stage: added, moved: 0 };
  }
  const old = codeOf(stage.code);
  const moving = old === codeOf(form.code) ? [] : partsIn(steel, old);
  for (const part of moving) part.stage = form.code;
  for (const worker of crews) if (worker.stage_code === old) worker.stage_code = codeOf(form.code);
  Object.assign(stage, form, { id: stage.id });
  for (const each of steel.assignments) {
    if (each.code === old) each.code = codeOf(form.code);
    for (const moved of each.parts) if (moved.from === old) moved.from = codeOf(form.code);
  }
  return { stage, moved: moving.filter(isOwn).length };
}

export function deleteStage(steel: Steel, { id, code }: Steel['stages'][number]) {
  const parts = partsIn(steel, code);
  for (const part of parts) part.stage = '';
  steel.stages = steel.stages.filter(stage => stage.id !== id);
  steel.crews = steel.crews.filter(worker => worker.stage_code !== codeOf(code));
  for (const moved of steel.assignments.flatMap(each => each.parts)) if (moved.from === codeOf(code)) moved.from = '';
  return parts.filter(isOwn).length;
}

/** What was moved since stays where it is, and a second time nothing more happens. */
export function undo(steel: Steel, assignment: Assignment) {
  if (assignment.undone) return assignment.undone;
  const there = new Set(partsOf(steel));
  const { code, parts } = assignment;
  const own = parts.filter(({ part }) => there.has(part) && codeOf(part.stage) === code);
  for (const from of new Set(own.map(each => each.from))) {
    assign(
      steel,
      from,
      own.filter(each => each.from === from).map(({ part }) => part),
    );
  }
  assignment.undone = { n: own.length, skip: parts.length - own.length };
  return assignment.undone;
}

/** The positions of an assembly go where it goes. */
export function assign(steel: Steel, code: string, parts: Part[]) {
  const changed = parts.filter(part => codeOf(part.stage) !== code).map(part => ({ part, from: codeOf(part.stage) }));
  const moved = new Set(changed.map(({ part }) => part.id));
  for (const { part } of changed) part.stage = code;
  for (const position of steel.positions) if (moved.has(position.group_id ?? '')) position.stage = code;
  return changed;
}
