import type { State } from '../state';
import { store } from '../store';
import type { Words } from '../words';

type WorkType = { code: string; name: Words; unit: string };

/** The kinds of work on series, with the unit that most of their products are counted in. */
export const workTypes = store((): WorkType[] => [
  { code: 'steel', name: ['Çelik imalat', 'Stahlbau', 'Steelwork'], unit: 'adet' },
  { code: 'bent', name: ['Büküm ve sac', 'Blech und Kantteile', 'Sheet and folding'], unit: 'kg' },
  { code: 'kit', name: ['Set hazırlama', 'Kommissionierung', 'Kitting'], unit: 'adet' },
]);

export const UNITS = ['adet', 'kg', 'm', 'm2', 'rulo'];

/** The code of a work type, which may be a new one that is still only a name. */
export function typeCodeOf(state: State, type: string): string {
  const known = workTypes(state).find(({ code, name }) => code === type || name.some(each => each === type));
  if (known) return known.code;
  const code = `own_${workTypes(state).length + 1}`;
  workTypes(state).push({ code, name: [type, type, type], unit: 'adet' });
  return code;
}
