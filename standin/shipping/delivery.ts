import type { AreaProgress } from '@/features/dashboard/summaryRecords';
import type { State } from '../state';
import type { Speech } from '../words';
import { piecesOn } from './content';
import { packagesOf, stateOf } from './packages';
import { readyToShip } from './readiness';

/** What is on its way to the site; the next to arrive comes first. */
export const deliveriesOf = (state: State, pid: number) =>
  packagesOf(state, pid)
    .filter(({ st }) => st === 'way')
    .map(({ id, no, eta, kg, max }) => ({
      no,
      eta: eta ?? '',
      kg,
      heaviest: max?.kg ?? 0,
      ship_date: state.steel(pid).packlists.find(list => list.id === id)?.ship_date ?? '',
    }))
    .sort((a, b) => (a.eta < b.eta ? -1 : 1));

/** "L-08, 9,6 t" */
export const loadText = ({ no, kg }: { no: string; kg: number }, { figure }: Speech) =>
  `${no}, ${figure(kg / 1000, 1)} t`;

/** The same for the next lorry; empty when nothing is on its way. */
export function nextLoad(state: State, pid: number, words: Speech) {
  const [next] = deliveriesOf(state, pid);
  return next ? loadText(next, words) : '';
}

/** What is ready to be sent, and the lorry that is on its way. */
export function shippingNow(state: State, pid: number): AreaProgress['ship'] {
  const away = deliveriesOf(state, pid);
  const [next] = away;
  const ready = readyToShip(state, pid);
  const packed = piecesOn(state.steel(pid), list => stateOf(list) === 'prep');
  const pk = ready.filter(({ kind, record }) => packed.has(`${kind}:${record.id}`)).length;
  return {
    pk,
    plan: ready.length - pk,
    way: away.length,
    no: next?.no,
    way_kg: next?.kg ?? 0,
    eta: next?.eta,
    heavy: next?.heaviest ?? 0,
  };
}
