import { toNumber } from '@/core/figures';
import type { Position, PositionForm } from './records';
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
