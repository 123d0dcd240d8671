import { triesOf } from '@/core/offline/useTries';
import type { PickedPhoto } from '@/ui/photos';
import type { SafetyHost } from '../host';
import { sendFiles } from '../requests';

type Photos = {
  /** Of the incident. */
  id: number;
  files: PickedPhoto[];
  /** Those that it has already. */
  before: readonly string[];
};

type Try = { before: readonly string[]; sent: readonly string[] };

/** Adds photos to an incident. Those that were stored though the answer got lost aren't sent a second time. */
export async function addPhotos({ data, lookFor, send: post }: SafetyHost, { id, files, before }: Photos) {
  const tries = triesOf<Try>(`incident photos ${id}`);
  const last = tries.unheard().at(-1);
  if (!last) return send(files, before);

  const now = await lookFor('incident', id);
  const stored = now.incidents.find(each => each.id === id)?.photos ?? [];
  const isStored = stored.filter(photo => !last.before.includes(photo)).length >= last.sent.length;
  const left = isStored ? files.filter(({ uri }) => !last.sent.includes(uri)) : files;
  if (left.length) return send(left, stored);
  tries.forget();
  return now;

  function send(some: PickedPhoto[], known: readonly string[]) {
    const sent = some.map(({ uri }) => uri);
    return tries.send({ before: known, sent }, () => post(() => sendFiles(data.view, 'upload', { id, files: some })));
  }
}
