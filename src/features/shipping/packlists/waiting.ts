import type { OfflineItem, OfflineOp } from '@/core/offline/records';
import { AM } from '@/steel/packRights';
import type { PackList } from '@/steel/records';
import type { PackListState } from '../records';

type Action = 'pack_load' | 'ship_status' | 'ship_receive' | 'ship_note';

/** A change of how the lists travel, as the offline queue sends it. */
export const shippingOp = (pid: number, action: Action, body: Record<string, unknown>): OfflineOp => ({
  path: `${AM}?a=${action}&pid=${pid}`,
  body,
});

export const actionOf = ({ path }: OfflineOp) => /\?a=(\w+)/.exec(path)?.[1];

/** A list as its user knows it: with what he has done and the server hasn't heard of yet. */
export type KnownList = {
  list: PackList;
  /** Missing while the server hasn't said how the lists travel. */
  state?: PackListState;
  status: string;
  /** The units on the truck, by key. */
  loaded: Set<string>;
  /** A new status waits to be sent. */
  isMoving: boolean;
  /** The receipt on site waits to be sent. */
  isReceiving: boolean;
};

/** `waiting`: the project's writes on the phone, which outlive the screen and the app. */
export function knownList(
  list: PackList,
  state: PackListState | undefined,
  waiting: readonly OfflineItem[],
): KnownList {
  const loaded = new Set(state?.units.filter(unit => unit.loaded).map(({ key }) => key));
  const known = { list, state, status: list.status || 'hazirlik', loaded, isMoving: false, isReceiving: false };
  for (const op of waiting.flatMap(({ ops }) => ops)) {
    const { id, key, on, status } = op.body ?? {};
    if (String(id) !== String(list.id)) continue;
    const action = actionOf(op);
    if (action === 'pack_load') loaded[on ? 'add' : 'delete'](String(key));
    if (action === 'ship_status') Object.assign(known, { status: String(status), isMoving: true });
    if (action === 'ship_receive') known.isReceiving = !state?.received_at;
  }
  return known;
}
