import type { PackList } from '@/steel/records';
import { HALL } from '../sample/projects';
import { store } from '../store';
import type { Part } from './part';
import { storyKey } from './sample/story';

/** Where parts are stored, by their key: what people have written. */
export const storage = store((state, pid: number) => {
  const places = new Map<string, string>();
  if (pid !== HALL) return places;
  const { groups } = state.steel(pid);
  for (const { id, zone, stage } of groups) {
    if (stage === '1' && zone === 'Achse 9–12') places.set(`group:${id}`, 'Baustelle · Lagerfläche Nord');
    if (stage === '3' && zone === 'Achse 1–4') places.set(`group:${id}`, 'Atölye · sevk sahası');
  }
  return places.set(storyKey(state.steel(pid)), 'Baustelle · neben Kran 2');
});

/** The lists that the part stands in, with the number of its positions on each. */
export function listsOf({ steel, members }: Part): (PackList & { n: number })[] {
  const own = new Set(members.map(({ id }) => id));
  return steel.packlists.flatMap(list => {
    const n = (steel.packlist_items[list.id] ?? []).filter(({ position_id }) => own.has(position_id)).length;
    return n ? [{ ...list, n }] : [];
  });
}
