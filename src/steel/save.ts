import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { dropBase } from './base';
import type { GroupForm, Position, PositionForm } from './records';
import { parsedList } from './workSteps';

/** The tags of a position or an assembly. */
export const tagsOf = ({ tags_json }: Pick<Position, 'tags_json'>) => parsedList(tags_json).filter(Boolean).map(String);

/** A position as the server takes it: whole, but for what it keeps by itself. */
export const posPayload = (position: Position): PositionForm => ({
  id: position.id,
  stueckliste_id: position.stueckliste_id ?? '',
  pos_no: position.pos_no ?? '',
  assembly: position.assembly ?? '',
  zone: position.zone ?? '',
  description: position.description ?? '',
  stage: position.stage ?? '',
  type_key: position.type_key,
  profile: position.profile ?? '',
  material: position.material ?? '',
  qty: toNumber(position.qty),
  length_mm: toNumber(position.length_mm),
  area_m2: toNumber(position.area_m2),
  weight_unit_kg: toNumber(position.weight_unit_kg),
  weight_total_kg: toNumber(position.weight_total_kg),
  note: position.note || null,
  ...paramsOf(position),
  tags: tagsOf(position),
  plan_start: (position.plan_start ?? '').slice(0, 10),
  plan_end: (position.plan_end ?? '').slice(0, 10),
  cut_incl: position.cut_incl == null || toNumber(position.cut_incl) ? 1 : 0,
});

function paramsOf({ params_json }: Position): Pick<PositionForm, 'params'> {
  // Most have none, and a failure takes long among thousands.
  if (!params_json) return {};
  try {
    return { params: JSON.parse(params_json) };
  } catch {
    return {};
  }
}

export const savePosition = (pid: number, position: PositionForm) =>
  writeSteel(pid, 'steel_save_positions', { positions: [position] });

export const saveGroup = (pid: number, group: GroupForm) => writeSteel(pid, 'steel_save_group', { group });

/** Any write to a project's steel: the next `loadBase` shows it. */
export async function writeSteel<T>(pid: number, action: string, body: object): Promise<T> {
  const reply = await api<T>(`/api.php?action=${action}&pid=${pid}`, body);
  dropBase(pid);
  return reply;
}

let lastId = 0;

/** For a record made here; the server keeps it. Of thousands made at once, each has a moment of its own. */
export function newId() {
  lastId = Math.max(Date.now(), lastId + 1);
  return `s${lastId.toString(36)}${Math.random().toString(36).slice(2, 8)}`;
}

const ids = ownWork('', 'id');

/** The id of the record that a form makes. While something is typed it stays: sent once more, it is no second one. */
export function idOfForm(form: string, isTyped: boolean) {
  const own = ids(form);
  if (!isTyped || !own.read()) own.write(newId());
  return own.read();
}

const rowIds = ownWork<Record<string, string>>({}, 'ids');

/** The same for a form that makes many: each keeps its id by its name, whatever becomes of those around it. */
export function idsOfForm(form: string, isTyped: boolean) {
  const own = rowIds(form);
  if (!isTyped) own.write({});
  return {
    /** Those that were made before; empty for the others. */
    known: (names: readonly string[]) => numbered(names).map(name => own.read()[name] ?? ''),
    make(names: readonly string[]) {
      const all = numbered(names);
      own.write({ ...Object.fromEntries(all.map(name => [name, newId()])), ...own.read() });
      return all.map(name => own.read()[name] as string);
    },
  };
}

/** Tells the first of several with the same name from the second. */
function numbered(names: readonly string[]) {
  const times = new Map<string, number>();
  return names.map(name => {
    const time = (times.get(name) ?? 0) + 1;
    times.set(name, time);
    return `${time} ${name}`;
  });
}
