import { PK_ORDER } from '@/steel/packOrder';
import type { PackRights } from '@/steel/packRights';
import type { PackList } from '@/steel/records';
import type { KnownList } from './waiting';

type Kind = Pick<PackList, 'kind'>;

/** Not to the coater. */
export const isShipment = ({ kind }: Kind) => kind !== 'kaplama';

/** From "in preparation" to "received". */
export const chainOf = (list: Kind) => PK_ORDER[isShipment(list) ? 'sevkiyat' : 'kaplama'] ?? [];

export const lastStep = (list: Kind) => chainOf(list).at(-1) ?? '';

/** What the user may do with a list on its way. `isFree`: the server lets him set any status. */
export function stepsFor({ list, status, isReceiving }: KnownList, can: PackRights, isFree: boolean) {
  const chain = chainOf(list);
  const last = lastStep(list);
  const next = chain.includes(status) ? chain[chain.indexOf(status) + 1] : undefined;
  const isTruck = isShipment(list);
  const isArriving = status === 'sevk' || !isTruck;
  return {
    canLoad: !!can.pack && isTruck && /^(hazirlik|yuklendi)$/.test(status),
    /** Any status of the chain. */
    canSet: !!can.any && isFree,
    /** The status that comes next, for whoever can only go on. The last one takes a receipt. */
    next: !can.any && can.pack && isTruck && next !== last ? next : undefined,
    canReceive: !!can.receive && !isReceiving && status !== last && (!!can.any || !can.pack || isArriving),
  };
}
