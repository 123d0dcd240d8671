import type { State } from '../state';
import { store } from '../store';
import type { Back, Load, Shipments } from './records';
import { sampleShipments } from './sample';

/** What is planned and sent of a project. Its packages are the packing lists of the steel base. */
export const shipments = store((state, pid: number) => sampleShipments(state.steel(pid), pid));

export const newLoad = (): Load => ({
  taken: [],
  back: new Map(),
  std: [],
  missing: new Map(),
  loaded: new Set(),
  photos: [],
});

/** Pieces wait for another truck, with those of their part that wait already. */
export function waitAgain({ back }: Shipments, key: string, { reason, no, n }: Back) {
  const others = back.get(key);
  if (others?.reason !== reason) back.set(key, { reason, no, n });
  else back.set(key, { reason, no: others.no.includes(no) ? others.no : `${others.no}, ${no}`, n: others.n + n });
}

/** What is known of the shipment of a packing list. */
export function loadOf(state: State, pid: number, list: string): Load {
  const { loads } = shipments(state, pid);
  const load = loads.get(list) ?? newLoad();
  loads.set(list, load);
  return load;
}
