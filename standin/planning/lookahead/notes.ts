import { mondayOf, today, weekOf } from '../../days';
import { HALL } from '../../sample/projects';
import { store } from '../../store';

/** Notes by week, and how to catch up. */
export const notes = store((_, pid: number): Record<string, string> => {
  const { k } = weekOf(mondayOf(today()));
  if (pid !== HALL) return {};
  return {
    strategy: 'Achse 9–12: zweiter Montagetrupp ab Montag, samstags wird gearbeitet.',
    [k]: 'Autokran 80 t ist bis Donnerstag auf der Baustelle.',
  };
});
