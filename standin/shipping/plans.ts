import { HALL } from '../sample/projects';
import { store } from '../store';
import { samplePlans } from './sample';

/** What is to go on one truck. */
export type TruckPlan = {
  id: number;
  vehicle: string;
  /** In tonnes. */
  cap_t: number;
  date: string;
  dest: string;
  /** How many pieces of each part: "pos:p12", "group:g3". */
  pieces: Map<string, number>;
};

export const truckPlans = store((state, pid: number) => (pid === HALL ? samplePlans(state.steel(pid)) : []));

export const nameOf = ({ id }: Pick<TruckPlan, 'id'>) => `SP-${String(id).padStart(3, '0')}`;
