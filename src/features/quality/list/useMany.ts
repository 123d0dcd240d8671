import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { InspectionsHost } from '../host';
import type { Inspection } from '../records';
import { shortList } from './names';

/** What the user decides by, and what becomes of it. */
const stateOf = ({ status, assigned_to, due_on, done_by, result_note }: Inspection) => ({
  status,
  assigned_to: assigned_to || 0,
  due_on: due_on || '',
  done_by: done_by || '',
  result_note: result_note || '',
});

const statesOf = (inspections: readonly Inspection[]) =>
  Object.fromEntries(inspections.map(each => [each.id, stateOf(each)]));

export type Outcome = Partial<ReturnType<typeof stateOf>>;

/** A deed on several open inspections: done while each stands as it was shown, and never twice. */
export function useMany(host: InspectionsHost, opened: readonly Inspection[]) {
  const [shown, show] = useState(opened);
  const rows = shown.filter(({ status }) => status === 'open');

  /** `n` of the answer counts those that an earlier try had dealt with, too. */
  async function deal<Reply extends { n: number }>(
    outcomeOf: (inspection: Inspection) => Outcome,
    send: (left: readonly Inspection[]) => Promise<Reply>,
  ): Promise<Partial<Reply> & { n: number }> {
    const seen = statesOf(rows);
    const wanted = Object.fromEntries(
      rows.map(each => {
        const outcome = { ...stateOf(each), ...outcomeOf(each) };
        // Where only the reason is new, nothing can tell that it is there already.
        return [each.id, isSame(outcome, stateOf(each)) ? null : outcome];
      }),
    );
    let before = 0;
    const reply = await asSeen({
      shown: rows,
      async look() {
        const { inspections } = await host.look();
        return inspections.filter(({ id }) => id in seen);
      },
      read: statesOf,
      wanted,
      send(ids) {
        before = rows.length - ids.length;
        return send(rows.filter(({ id }) => ids.includes(String(id))));
      },
      tell(_, now) {
        show(now);
        const news = rows.flatMap(row => {
          const latest = now.find(({ id }) => id === row.id);
          const isNews = !latest || ![seen[row.id], wanted[row.id]].some(state => isSame(state, stateOf(latest)));
          return isNews ? `${shortList([row], 1)}: ${latest ? stateText(latest) : t('Bu kayıt artık yok.')}` : [];
        });
        return [t('Bu arada başkası kaydetti'), ...news].join('\n');
      },
    });
    return reply ? { ...reply, n: reply.n + before } : ({ n: rows.length } as Partial<Reply> & { n: number });
  }

  return { rows, deal };
}

const stateText = ({ status, assigned_to_name, done_by, due_on, result_note }: Inspection) =>
  dotted(wt(`in.st.${status}`), done_by || assigned_to_name, status === 'open' && fmtD(due_on), result_note);
