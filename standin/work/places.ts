import type { Context } from 'hono';
import type { LocationMap, OpenItemsMap } from '@/features/work/tracking/records';
import { isOpen, ncrs } from '../ncr/ncrs';
import { revisions } from '../parts/revisions';
import { type Env, projectId } from '../protocol';
import { inspections } from '../quality/inspections';
import { countPlaces, placeFinder } from '../shipping/places';
import { piecesOf, unitsOf } from '../steel/figures';
import { steelOf } from '../steel/request';
import { FINISHED } from './figures';

/** `/api/work.php?a=loc_map` */
export function locationMap(c: Context<Env>): LocationMap {
  const placesOf = placeFinder(c.var.state, projectId(c));
  const places = unitsOf(steelOf(c)).map(unit => [
    `${unit.kind}:${unit.record.id}`,
    countPlaces(placesOf(unit), piecesOf(unit)),
  ]);
  return { units: Object.fromEntries(places) };
}

/** `/api/qual.php?a=open_map`: parts with nothing open are missing. */
export function openMap(c: Context<Env>): OpenItemsMap {
  const { state } = c.var;
  const pid = projectId(c);
  const steel = steelOf(c);
  const units: OpenItemsMap['units'] = {};
  const at = (key: string) => {
    units[key] ??= { ncr: [] };
    return units[key];
  };
  for (const { code, unit_kind, unit_id, parts } of ncrs(state, pid).filter(isOpen)) {
    const held = parts.length ? parts.filter(({ chk_at }) => !chk_at) : [{ kind: unit_kind, uid: unit_id }];
    for (const { kind, uid } of held) if (uid) at(`${kind}:${uid}`).ncr.push(code);
  }
  for (const { status, target_kind, target_id } of inspections(state, pid)) {
    if (status !== 'open') continue;
    const open = at(`${target_kind}:${target_id}`);
    open.insp = Number(open.insp ?? 0) + 1;
  }
  for (const { status, lines } of revisions(state, pid)) {
    if (status === 'taslak') for (const { unit } of lines) at(unit).rev = true;
  }
  for (const { kind, record, leaves } of unitsOf(steel)) {
    const done = leaves.map(({ key }) => (steel.marks[kind][record.id]?.[key]?.pct ?? 0) >= FINISHED);
    // What was left open although a later step is finished.
    const n = done.slice(0, done.lastIndexOf(true) + 1).filter(each => !each).length;
    if (n) at(`${kind}:${record.id}`).seq = { n };
  }
  return { units };
}
