import type { State } from '../state';
import { store } from '../store';
import type { Load } from './records';
import { sampleShipments } from './sample';

/** What is planned and sent of a project. Its packages are the packing lists of the steel base. */
export const shipments = store((state, pid: number) => sampleShipments(state.steel(pid), pid));

export const newLoad = (): Load => ({ taken: [], std: [], missing: new Map(), loaded: new Set(), photos: [] });

/** What is known of the shipment of a packing list. */
export function loadOf(state: State, pid: number, list: string): Load {
  const { loads } = shipments(state, pid);
  const load = loads.get(list) ?? newLoad();
  loads.set(list, load);
  return load;
}
