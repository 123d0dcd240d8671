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
  const now = readNcrReply(await actions.ask('get', keyQuery(record.key))).item?.multi;
  const seen = new Map(multi?.parts.map(part => [part.id, placeOf(part, multi)]));
  const chosen = new Set(ids);
  const moved = now?.parts.find(part => {
    const place = placeOf(part, now);
    // The answer to a first try may have been lost.
    const isDone = to === 'rej' ? pRej(part, now) : place === to;
    return chosen.has(part.id) && place !== seen.get(part.id) && !isDone;
  });
  if (now && moved) {
    await actions.reload();
    const state = { c: moved.label, s: pText(moved, now) };
    throw new Error(t('{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.', state));
  }
  return typeof to === 'number'
    ? actions.change('parts_stage', { ids, stage: to })
    : actions.change('parts_review', { ids, ok: to === 'ok' ? 1 : 0, note });
}
