import { triesOf } from '@/core/offline/useTries';
import type { PickedPhoto } from '@/ui/photos';
import type { Desk } from '../desk';
import { sendFiles } from '../requests';

type Photos = {
  /** Of the incident. */
  id: number;
  files: PickedPhoto[];
  /** Those that it has already. */
  before: readonly string[];
};

/** Adds photos to an incident. Those that were stored though the answer got lost aren't sent a second time. */
export async function addPhotos({ look, change }: Pick<Desk, 'look' | 'change'>, { id, files, before }: Photos) {
  const tries = triesOf<readonly string[]>(`incident photos ${id}`);
  const [known = before] = tries.unheard();
  if (tries.unheard().length) {
    const now = await look();
    const stored = now.incidents.find(each => each.id === id)?.photos ?? [];
    if (stored.filter(photo => !known.includes(photo)).length >= files.length) {
      tries.forget();
      return now;
    }
  }
  return tries.send(known, () => change(view => sendFiles(view, 'upload', { id, files })));
}
