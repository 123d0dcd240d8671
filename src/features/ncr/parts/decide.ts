import { asSeen } from '@/core/asSeen';
import { t } from '@/core/texts';
import { partState, partStateText } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrPart, NcrRecord } from '../records';

/** Accepted, sent back, to be checked again, or in this stage. */
export type Decision = 'ok' | 'rej' | 'undo' | number;

/**
 * Decides about parts as the user sees them. `first` is sent ahead, once it is
 * clear that they still stand so.
 */
export function decide(
  { record, actions }: NcrPieceProps,
  ids: number[],
  to: Decision,
  note = '',
  first = async () => {},
) {
  const stages = record.multi?.stages ?? [];
  const change = {
    ok: { at: 'ok', accepted: note },
    rej: { at: stages.length - 2, rejected: note },
    undo: { at: stages.length - 1, accepted: '' },
  }[to] ?? { at: to };
  const standOf = (part: NcrPart) => ({
    at: partState(part, { stages }) === 'ok' ? 'ok' : part.stage,
    accepted: part.chk_note ?? '',
    rejected: part.rej?.note ?? '',
  });
  const standsIn = ({ multi }: NcrRecord, changed = {}) => {
    const parts = multi?.parts.filter(({ id }) => ids.includes(id)) ?? [];
    return Object.fromEntries(parts.map(part => [part.id, { ...standOf(part), ...changed }]));
  };

  return asSeen({
    shown: record,
    look: actions.look,
    read: now => ({ ...standsIn(now), stages: now.multi?.stages }),
    wanted: standsIn(record, change),
    async send(left) {
      const parts = { ids: left.map(Number) };
      await first();
      if (typeof to === 'number') return actions.change('parts_stage', { ...parts, stage: to });
      if (to === 'undo') return actions.change('parts_check', { ...parts, on: 0 });
      return actions.change('parts_review', { ...parts, ok: to === 'ok' ? 1 : 0, note });
    },
    tell(fact, { multi }) {
      if (fact === 'stages') return t('Bu arada başkası kaydetti');
      const part = multi?.parts.find(({ id }) => String(id) === fact);
      if (!part || !multi) return t('Seçilen parçalar artık bu NCR’de değil.');
      const state = { c: part.label, s: partStateText(part, multi) };
      return t('{c} artık “{s}” durumunda. Değişikliğiniz gönderilmedi.', state);
    },
  });
}
