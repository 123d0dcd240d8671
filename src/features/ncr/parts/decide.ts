import { useState } from 'react';
import { decide } from '@/core/decide';
import { isSame } from '@/core/isSame';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { partState, partStateText } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrPart, NcrRecord, NcrStage } from '../records';

/** Accepted, sent back, to be checked again, in this stage, taken out of the record, or handed over to another one. */
export type Decision = 'ok' | 'rej' | 'undo' | 'remove' | number | { key: string };

/** A part as somebody decides about it: also by the stages that lie before it. */
type Stand = NcrPart & { stages: NcrStage[]; isDone: boolean };

/** All that was written or photographed for a part. */
const wordsOf = ({ note, rej, chk_note, photos }: NcrPart) => [
  note,
  rej?.note,
  chk_note,
  `${wt('ncr.photos')}: ${photos.length}`,
];

/** For a sheet over the list, which may load again behind it: the record as its user saw it, or was told since. */
type Seen = NcrPieceProps & { see?: (now: NcrRecord) => void };

export function useSeen({ record, actions }: NcrPieceProps): Seen {
  const [seen, see] = useState(record);
  return { record: seen, actions, see };
}

/**
 * Decides about parts as the user sees them. `first` is sent ahead, once it is
 * clear that they still stand so.
 */
export function decideParts(
  { record, actions, see }: Seen,
  ids: number[],
  to: Decision,
  note = '',
  first = async () => {},
) {
  const stages = record.multi?.stages ?? [];
  const isGoing = to === 'remove' || typeof to === 'object';
  const change = isGoing
    ? {}
    : ({
        ok: { at: 'ok', accepted: note },
        rej: { at: stages.length - 2, rejected: note },
        undo: { at: stages.length - 1, accepted: '' },
      }[to] ?? { at: to });
  const standOf = (part: NcrPart) => ({
    at: partState(part, { stages }) === 'ok' ? 'ok' : part.stage,
    accepted: part.chk_note ?? '',
    rejected: part.rej?.note ?? '',
  });
  const partsIn = ({ multi }: NcrRecord) => new Map(multi?.parts.map(part => [String(part.id), part]));
  const seen = partsIn(record);
  function standsIn(now: NcrRecord) {
    const stand = ([id, part]: [string, NcrPart]): [string, Stand] => {
      const wanted = { ...standOf(seen.get(id) ?? part), ...change };
      return [id, { ...part, stages: now.multi?.stages ?? [], isDone: isSame(standOf(part), wanted) }];
    };
    return new Map([...partsIn(now)].filter(([id]) => ids.includes(Number(id))).map(stand));
  }

  let latest = record;
  const wanted: Partial<Stand> | null = isGoing ? null : { isDone: true };
  return decide({
    shown: standsIn(record),
    async look() {
      latest = await actions.look();
      return standsIn(latest);
    },
    ids: ids.map(String),
    find: (stands, id) => stands.get(id),
    wanted,
    // The time of the latest change, and what other records say.
    besides: ['at', 'other', 'isDone'],
    async send(left) {
      const parts = { ids: left.map(Number) };
      await first();
      if (to === 'remove') return actions.change('parts_remove', parts);
      // There the repair begins anew.
      if (typeof to === 'object') return actions.changeOther('parts_move', { ...to, ...parts });
      if (typeof to === 'number') return actions.change('parts_stage', { ...parts, stage: to });
      if (to === 'undo') return actions.change('parts_check', { ...parts, on: 0 });
      return actions.change('parts_review', { ...parts, ok: to === 'ok' ? 1 : 0, note });
    },
    tell(id, now) {
      see?.(latest);
      const [was, part] = [seen.get(id), now.get(id)];
      if (!was || !part) return t('Seçilen parçalar artık bu NCR’de değil.');
      if (!isSame(part.stages, stages)) return t('Bu arada başkası kaydetti');
      const state = { c: part.label, s: partStateText(part, part) };
      if (state.s === partStateText(was, part)) return `${part.label}: ${savedMeanwhile(wordsOf, was, part)}`;
      return t('{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.', state);
    },
  });
}
