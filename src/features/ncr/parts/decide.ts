import { t } from '@/core/texts';
import { pRej, pState, pText } from '../model/parts';
import { keyQuery } from '../model/path';
import type { NcrPieceProps } from '../pieces';
import { type NcrMulti, type NcrPart, readNcrReply } from '../records';

/** Accepted, sent back, or in this stage. */
type Place = 'ok' | 'rej' | number;

const placeOf = (part: NcrPart, multi: NcrMulti) => (pState(part, multi) === 'ok' ? 'ok' : part.stage);

/**
 * Decides about parts as the user sees them. If a colleague has decided otherwise meanwhile nothing is sent: an
 * acceptance would cover up his rejection, and the next stage could be one back.
 */
export async function decide({ record, actions }: NcrPieceProps, ids: number[], to: Place, note = '') {
  const { multi } = record;
  const load = async () => readNcrReply(await actions.ask('get', keyQuery(record.key))).item?.multi;
  const chosen = new Set(ids);
  const isDone = (part: NcrPart, now: NcrMulti) => (to === 'rej' ? pRej(part, now) : placeOf(part, now) === to);

  const now = await load();
  const seen = new Map(multi?.parts.map(part => [part.id, placeOf(part, multi)]));
  const moved = now?.parts.find(
    // The answer to a first try may have been lost.
    part => chosen.has(part.id) && placeOf(part, now) !== seen.get(part.id) && !isDone(part, now),
  );
  if (now && moved) {
    await actions.reload();
    const state = { c: moved.label, s: pText(moved, now) };
    throw new Error(t('{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.', state));
  }
  const sending =
    typeof to === 'number'
      ? actions.change('parts_stage', { ids, stage: to })
      : actions.change('parts_review', { ids, ok: to === 'ok' ? 1 : 0, note });
  return sending.catch(async error => {
    // By now the page shows what has become of it: once it is done there is no button for another try.
    const after = await load().catch(() => null);
    if (after?.parts.every(part => !chosen.has(part.id) || isDone(part, after))) return {};
    throw error;
  });
}
