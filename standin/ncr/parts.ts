import { stamp } from '../days';
import { refuse } from '../protocol';
import { isOpen, type Ncr, ncrs } from './ncrs';
import { noRepair, rename, type StoredPart } from './records';
import { reckon } from './states';
import { needUnfinished, note, rightsOn, type Visit } from './visit';

type Unit = { kind: StoredPart['kind']; id: string };

const isOf =
  ({ kind, id }: Unit) =>
  (part: StoredPart) =>
    part.kind === kind && part.uid === String(id);

/** The parts that a request names. */
export const chosen = ({ ncr }: Visit, ids: number[]) => ncr.parts.filter(({ id }) => ids.includes(id));

export const namesOf = (parts: StoredPart[]) => parts.map(({ label }) => label).join(', ');

export const touch = ({ user }: Visit, part: StoredPart, changes: Partial<StoredPart>) =>
  Object.assign(part, changes, { at: stamp(), by: user.name });

export function partIn({ ncr }: Visit, id: unknown) {
  return ncr.parts.find(part => part.id === Number(id)) ?? refuse('Bulunamadı.', 404);
}

function newPart({ state, user, pid }: Visit, { kind, id }: Unit): StoredPart {
  const { groups, positions } = state.steel(pid);
  const all = ncrs(state, pid).flatMap(({ parts }) => parts.map(part => part.id));
  const ids = { id: all.reduce((most, each) => Math.max(most, each), pid * 100_000) + 1, uid: String(id) };
  const at = { at: stamp(), by: user.name };
  if (kind === 'group') {
    const { code } = groups.find(each => each.id === ids.uid) ?? refuse('Bulunamadı.', 404);
    return { ...ids, ...at, kind, label: code ?? '', stage: 0, photos: [] };
  }
  const found = positions.find(each => each.id === ids.uid) ?? refuse('Bulunamadı.', 404);
  const { pos_no, profile, weight_total_kg: kg } = found;
  return { ...ids, ...at, kind: 'pos', label: pos_no ?? '', profile, kg, stage: 0, photos: [] };
}

/** Other open ones that are about a part. */
const holdersOf = ({ state, pid, ncr }: Visit, unit: Unit) =>
  ncrs(state, pid).filter(
    each =>
      each !== ncr &&
      isOpen(each) &&
      (each.parts.some(isOf(unit)) ||
        (!each.parts.length && each.unit_kind === unit.kind && each.unit_id === String(unit.id))),
  );

/** What was about one part has it as its first from now on. */
function takeSeveral(visit: Visit) {
  const { ncr } = visit;
  ncr.stages ??= noRepair();
  if (!ncr.parts.length && ncr.unit_id) ncr.parts.push(newPart(visit, { kind: ncr.unit_kind, id: ncr.unit_id }));
}

type Added = { units: Unit[]; force?: 1; mode?: 'move' | 'both' };

export function addParts(visit: Visit, { units, force, mode }: Added) {
  const { ncr } = visit;
  const fresh = units.filter(unit => !ncr.parts.some(isOf(unit)));
  const held = fresh.map(unit => ({ unit, holders: holdersOf(visit, unit) })).filter(({ holders }) => holders.length);
  if (held.length && !force) {
    const warn = held.map(({ unit, holders }) => ({
      label: newPart(visit, unit).label,
      codes: holders.map(({ code }) => code),
    }));
    return { ok: false, need_confirm: true, warn, item: undefined };
  }
  const isTheirs = (holder: Ncr) => !rightsOn(visit.user, holder).can_edit;
  if (mode === 'move' && held.some(({ holders }) => holders.some(isTheirs))) refuse('Bu işlem için yetkiniz yok.', 403);
  takeSeveral(visit);
  let moved = 0;
  for (const unit of fresh) {
    const holders = mode === 'move' ? holdersOf(visit, unit) : [];
    for (const holder of holders) takeOver(visit, holder, holder.parts.filter(isOf(unit)));
    if (holders.length) moved++;
    if (!ncr.parts.some(isOf(unit))) ncr.parts.push(newPart(visit, unit));
  }
  rename(ncr);
  if (fresh.length) note(visit, 'parts_add', fresh.length, mode === 'both' ? held.length : 0);
  reckon(visit);
  return { ok: true, added: fresh.length, moved };
}

/** Takes parts over from the record that had them. One about a single part is then about none. */
function takeOver(visit: Visit, from: Ncr, parts: StoredPart[]) {
  const giver = { ...visit, ncr: from };
  const p = namesOf(parts) || from.label;
  note(giver, 'parts_move_out', parts.length || 1, JSON.stringify({ to: visit.ncr.code, p }));
  note(visit, 'parts_move_in', parts.length || 1, JSON.stringify({ from: from.code, p }));
  from.parts = from.parts.filter(part => !parts.includes(part));
  for (const part of parts) {
    const own = visit.ncr.parts.find(isOf({ kind: part.kind, id: part.uid }));
    if (own) own.photos.push(...part.photos);
    else visit.ncr.parts.push(touch(visit, part, { stage: 0, chk_at: undefined }));
  }
  rename(from);
  reckon(giver);
}

/** The record of the request receives parts of another one. */
export function moveParts(visit: Visit, { ids }: { ids: number[] }) {
  const { state, user, pid, ncr } = visit;
  const from = ncrs(state, pid).find(each => each !== ncr && each.parts.some(({ id }) => ids.includes(id)));
  if (!from) return refuse('Bulunamadı.', 404);
  if (!rightsOn(user, from).can_edit) refuse('Bu işlem için yetkiniz yok.', 403);
  const giver = { ...visit, ncr: from };
  needUnfinished(giver);
  const parts = chosen(giver, ids);
  takeSeveral(visit);
  takeOver(visit, from, parts);
  rename(ncr);
  reckon(visit);
  return { moved: parts.length };
}

export function removeParts(visit: Visit, { ids }: { ids: number[] }) {
  const { ncr, rights } = visit;
  const parts = chosen(visit, ids);
  if (!rights.can_check && parts.some(({ rej, chk_at }) => rej && !chk_at)) refuse('Bu işlem için yetkiniz yok.', 403);
  ncr.parts = ncr.parts.filter(part => !parts.includes(part));
  rename(ncr);
  note(visit, 'parts_remove', parts.length);
  reckon(visit);
}
