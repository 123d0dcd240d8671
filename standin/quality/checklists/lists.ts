import type { CheckTick } from '@/features/quality/checklists/records';
import { today, workday } from '../../days';
import type { State } from '../../state';
import { store } from '../../store';
import type { Words } from '../../words';
import { STANDARD } from './sample';

type StoredItem = { id: number; label: Words; hint?: string; std: boolean };

type Tick = Omit<CheckTick, 'photos'> & { photos: string[] };

export type Lists = {
  items: Record<string, StoredItem[]>;
  /** By stage, then by item. */
  ticks: Record<string, Record<string, Tick>>;
};

/** The checklists of a project: stages that are over are ticked off, of the others only what is behind them. */
export const checklists = store((state: State, pid: number): Lists => {
  let id = 0;
  const ticks: Lists['ticks'] = {};
  const { stages } = state.steel(pid);
  const items = Object.fromEntries(
    Object.entries(STANDARD).map(([list, standard], place) => {
      const own = standard.map(({ label, hint, value }, i): StoredItem => {
        id++;
        for (const { code, end_date } of stages) {
          const day = workday(end_date ?? '2099-01-01', -28 + 6 * place + i);
          if (day >= today()) continue;
          const by = list.startsWith('fab') ? 'Jonas Reuter' : 'Emre Çağlayan';
          // One was recorded when somebody found the time for it.
          const entered = `${i === 1 ? workday(day, 2) : day} 16:05`;
          const stage = String(code);
          ticks[stage] = { ...ticks[stage], [id]: { by, at: `${day} 10:30`, entered, value, photos: [] } };
        }
        return { id, label, hint, std: true };
      });
      return [list, own];
    }),
  );
  return { items, ticks };
});
