import type { PackList } from '@/features/steel/records';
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

const isOnWay = ({ kind }: PackList) => !kind || kind === 'sevkiyat';

/** A piece on a loading list is at the place that the list's state says. */
const PLACE: Record<string, string> = { hazirlik: 'plan', yuklendi: 'pk', sevk: 'yolda', teslim: 'site' };

/** The lists that the part stands in, with the number of its positions on each. */
export function listsOf({ steel, members }: Part): (PackList & { n: number })[] {
  const own = new Set(members.map(({ id }) => id));
  return steel.packlists.flatMap(list => {
    const n = (steel.packlist_items[list.id] ?? []).filter(({ position_id }) => own.has(position_id)).length;
    return n ? [{ ...list, n }] : [];
  });
}

/** Pieces that are alike: assemblies under one mark, or the pieces of a position. */
export const piecesOf = ({ record }: Part) => Math.round(Number(record.qty)) || 1;

/** Where each piece is, the first entry for piece 1. */
export function placesOf(part: Part): { st: string; no: string }[] {
  const { steel, kind, members } = part;
  const [first] = members;
  const places = listsOf(part)
    .filter(isOnWay)
    .flatMap(({ id, no, status }) => {
      const item = steel.packlist_items[id]?.find(({ position_id }) => position_id === first?.id);
      const pieces = Number(item?.qty) / (kind === 'group' ? Number(first?.qty) || 1 : 1);
      const st = item?.recv_status === 'missing' ? 'miss' : (PLACE[status ?? ''] ?? 'plan');
      return Array.from({ length: Math.round(pieces) || 0 }, () => ({ st, no: no ?? '' }));
    });
  return Array.from({ length: piecesOf(part) }, (_, i) => places[i] ?? { st: 'shop', no: '' });
}
