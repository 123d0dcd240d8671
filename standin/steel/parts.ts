import type { Context } from 'hono';
import type { ReclassifyPreview, ReclassifyReply } from '@/features/production/records';
import type { GroupForm, Position, PositionForm, ProductType, Stueckliste } from '@/steel/records';
import { stamp } from '../days';
import { assign, saveStage, stageOf } from '../planning/stages';
import { type Env, projectId, refuse } from '../protocol';
import { followRules } from '../setup/partInclusion/inclusion';
import { speech } from '../words';
import { steelToEdit } from './request';
import { rozuveSteps } from './sample/steps';

/** Puts a record in the place of the one with its id, or behind the others. */
function put<T extends { id: string }>(list: T[], record: T) {
  const old = list.find(({ id }) => id === record.id);
  if (old) Object.assign(old, record);
  else list.push(record);
}

/** `steel_save_positions` */
export async function savePositions(c: Context<Env>) {
  const steel = steelToEdit(c);
  const { positions } = await c.req.json<{ positions: PositionForm[] }>();
  const known = new Map(steel.positions.map(position => [position.id, position]));
  for (const { tags, params, ...position } of positions) {
    const record = known.get(position.id) ?? position;
    if (record === position) steel.positions.push(record);
    known.set(record.id, record);
    Object.assign(record, position, tags && { tags_json: JSON.stringify(tags) });
    Object.assign(record, params && { params_json: JSON.stringify(params) });
  }
  followRules(c.var.state, projectId(c));
  return { ok: true };
}

/** `steel_save_group` */
export async function saveGroup(c: Context<Env>) {
  const { groups } = steelToEdit(c);
  const { group } = await c.req.json<{ group: GroupForm }>();
  const { tags = [], steps_off = [], unit: _, ...record } = group;
  const id = record.id || `g${groups.length + 1}`;
  put(groups, { ...record, id, tags_json: JSON.stringify(tags), steps_off_json: JSON.stringify(steps_off) });
  followRules(c.var.state, projectId(c));
  return { ok: true, id };
}

/** `steel_save_product_types`: the complete list. */
export async function saveTypes(c: Context<Env>) {
  const steel = steelToEdit(c);
  const { types } = await c.req.json<{ types: ProductType[] }>();
  const known = new Map(steel.types.map(type => [type.type_key, type]));
  const left = new Set(types.map(type => type.type_key));
  const isLost = ({ type_key }: { type_key?: string | null }) =>
    !!type_key && known.has(type_key) && !left.has(type_key);
  const lost = [...steel.positions, ...steel.groups].filter(isLost).length;
  if (lost) {
    const { say } = speech(c.var.user.lang);
    refuse(
      say(
        `Silinen türü kullanan parça var: ${lost}`,
        `Teile mit der gelöschten Art: ${lost}`,
        `Parts of the deleted type: ${lost}`,
      ),
      409,
    );
  }
  steel.types = types.map(type => ({ ...known.get(type.type_key), ...type }));
  return { ok: true };
}

const TYPE_OF: [RegExp, string][] = [
  [/gitterrost|ızgara/i, 'izgara'],
  [/handlauf|geländer|korkuluk/i, 'korkuluk'],
  [/träger|stütze/i, 'profil'],
];

/** `steel_reclassify_types`: takes the type of loose parts from their description. */
export async function reclassify(c: Context<Env>): Promise<ReclassifyPreview | ReclassifyReply> {
  const { positions } = steelToEdit(c);
  const { preview } = await c.req.json<{ preview?: boolean }>();
  const typeOf = ({ group_id, description, type_key }: Position) => {
    const found = group_id ? undefined : TYPE_OF.find(([words]) => words.test(description ?? ''));
    return found?.[1] ?? type_key ?? '';
  };
  const changed = positions.filter(position => typeOf(position) !== position.type_key);
  const total = positions.length;
  if (!preview) {
    for (const position of changed) position.type_key = typeOf(position);
    return { changed: changed.length, total };
  }
  const counts: Record<string, number> = {};
  for (const position of positions) counts[typeOf(position)] = (counts[typeOf(position)] ?? 0) + 1;
  const sample = changed.slice(0, 40).map(position => ({
    pos_no: position.pos_no ?? '',
    text: `${position.profile} ${position.description}`,
    from: position.type_key ?? '',
    to: typeOf(position),
  }));
  return { changes: changed.length, total, counts, sample };
}

/** `steel_assign_stage`: an empty stage takes the parts out of theirs. */
export async function assignStage(c: Context<Env>) {
  const steel = steelToEdit(c, 'edit', 'plan');
  type Body = { stage: string; position_ids: string[]; group_ids: string[] };
  const { stage, position_ids, group_ids } = await c.req.json<Body>();
  const groups = steel.groups.filter(({ id }) => group_ids.includes(id));
  const positions = steel.positions.filter(({ id }) => position_ids.includes(id));
  assign(steel, stage, [...groups, ...positions]);
  if (stage && !stageOf(steel, stage)) saveStage(steel, '', { code: stage, sort_order: steel.stages.length + 1 });
  return { ok: true };
}

/** `steel_apply_rozuve`: the customer's steps take the place of the project's, and its parts will follow. */
export function applyRozuve(c: Context<Env>) {
  const steel = steelToEdit(c);
  const nothing = { groups: [], positions: [], listen: [], packlists: [], packlist_items: {}, changes: [] };
  Object.assign(steel, nothing, { variant: 'rozuve', steps: rozuveSteps(), marks: { group: {}, pos: {} } });
  return { ok: true };
}

/** `steel_save_stueckliste` */
export async function saveList(c: Context<Env>) {
  const steel = steelToEdit(c);
  const { liste, positions } = await c.req.json<{ liste: Stueckliste; positions: Position[] }>();
  put(steel.listen, { ...liste, created_at: stamp(), created_by: c.var.user.name });
  for (const position of positions) put(steel.positions, position);
  followRules(c.var.state, projectId(c));
  return { ok: true };
}
