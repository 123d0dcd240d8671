import type { Context } from 'hono';
import type { ListRevision } from '@/features/parts/material/records';
import type { Stueckliste } from '@/steel/records';
import { stamp } from '../days';
import { type Env, projectId, refuse } from '../protocol';
import { withdrawChecksOf } from '../quality/followUp';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import type { Steel } from '../steel/records';
import { steelOf, steelToEdit } from '../steel/request';
import { store } from '../store';
import { sum } from '../sum';
import { type Import, pastImports } from './sample/imports';

const kept = store((state, pid: number) => (pid === HALL ? pastImports(state.steel(pid)) : []));

/** What became of the parts lists of a project. A list that came in without a word about it was imported once. */
function importsOf(state: State, pid: number) {
  const steel = state.steel(pid);
  const all = kept(state, pid);
  const isNew = ({ id }: Stueckliste) => !all.some(({ stueckliste_id }) => stueckliste_id === id);
  all.push(...steel.listen.filter(isNew).map(list => entryFor(steel, list, 'initial')));
  return all;
}

/** `steel_rev_list`: the latest first. */
export function listImports(c: Context<Env>): { revs: ListRevision[] } {
  steelOf(c);
  const revs = importsOf(c.var.state, projectId(c)).map((entry, id) => ({ ...entry, id }));
  return { revs: revs.sort((a, b) => ((a.created_at ?? '') < (b.created_at ?? '') ? 1 : -1)) };
}

const inList = ({ positions }: Steel, list: string) => positions.filter(part => part.stueckliste_id === list);

function entryFor(steel: Steel, list: Stueckliste, kind: 'initial' | 'delete'): Import {
  const parts = inList(steel, list.id);
  const kg = sum(parts, part => part.weight_total_kg);
  const counts =
    kind === 'initial' ? { n_added: parts.length, kg_after: kg } : { n_removed: parts.length, kg_before: kg };
  const { id, name, revision, created_at, created_by } = list;
  return { stueckliste_id: id, liste_name: name, kind, rev_label: revision, created_at, created_by, ...counts };
}

/** `steel_delete_positions` */
export async function deletePositions(c: Context<Env>) {
  const steel = steelToEdit(c);
  const { ids } = await c.req.json<{ ids: string[] }>();
  withdrawChecksOf(c.var.state, projectId(c), remove(steel, new Set(ids)));
  return { ok: true };
}

/** `steel_delete_stueckliste`: the list, its positions, their assemblies, and what was recorded for them. */
export async function deleteList(c: Context<Env>) {
  const steel = steelToEdit(c);
  const { id } = await c.req.json<{ id: string }>();
  const list = steel.listen.find(each => each.id === id) ?? refuse('Bulunamadı.', 404);
  const deleted = { created_at: stamp(), created_by: c.var.user.name };
  importsOf(c.var.state, projectId(c)).push({ ...entryFor(steel, list, 'delete'), ...deleted });
  const gone = remove(steel, new Set(inList(steel, id).map(part => part.id)));
  withdrawChecksOf(c.var.state, projectId(c), gone);
  steel.listen = steel.listen.filter(each => each !== list);
  return { ok: true };
}

/** Assemblies go with their last position. Gives all that is gone. */
function remove(steel: Steel, positions: Set<string>) {
  const { marks, packlist_items: items } = steel;
  const groups = new Set(steel.positions.flatMap(({ id, group_id }) => (positions.has(id) && group_id) || []));
  steel.positions = steel.positions.filter(({ id }) => !positions.has(id));
  for (const { group_id } of steel.positions) groups.delete(group_id ?? '');
  steel.groups = steel.groups.filter(({ id }) => !groups.has(id));
  steel.changes = steel.changes.filter(
    ({ position_id, group_id }) => !positions.has(position_id ?? '') && !groups.has(group_id ?? ''),
  );
  for (const id of positions) delete marks.pos[id];
  for (const id of groups) delete marks.group[id];
  for (const list in items) items[list] = (items[list] ?? []).filter(({ position_id }) => !positions.has(position_id));
  return new Set([...positions, ...groups]);
}
