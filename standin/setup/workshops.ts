import { HALL } from '../sample/projects';
import { store } from '../store';

/** Projects that both workshops make parts for. */
const SHARED = [HALL, 3];

/** The companies in whose workshops a project is made, once somebody has chosen them; `setWorkshops` of `daily` does. */
export const workshopsOf = store((_, pid: number): string[] => (SHARED.includes(pid) ? ['tavik_de', 'tavik_tr'] : []));
