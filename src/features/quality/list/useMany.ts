import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { InspectionsHost } from '../host';
import type { Inspection } from '../records';
import { shortList } from './names';

/** What a deed makes of an inspection. */
const stateOf = ({ status, assigned_to, due_on, done_by, result_note }: Inspection) => ({
  status,
  assigned_to: assigned_to || 0,
  due_on: due_on || '',
  done_by: done_by || '',
  result_note: result_note || '',
});

export type Outcome = Partial<ReturnType<typeof stateOf>>;

type Stand = Inspection & { isDone: boolean };

/** A deed on several open inspections: done while each stands as it was shown, and never twice. */
export function useMany(host: InspectionsHost, opened: readonly Inspection[]) {
  const [shown, show] = useState(opened);
  const rows = shown.filter(({ status }) => status === 'open');

  /** `n` of the answer counts those that an earlier try had dealt with, too. */
  async function deal<Reply extends { n: number }>(
    outcomeOf: (inspection: Inspection) => Outcome,
    send: (left: readonly Inspection[]) => Promise<Reply>,
  ): Promise<Partial<Reply> & { n: number }> {
    const seen = new Map(rows.map(row => [row.id, row]));
    const isEnd = rows.some(row => outcomeOf(row).status);

    function standOf(now: Inspection): Stand {
      const row = seen.get(now.id) ?? now;
      const outcome = { ...stateOf(row), ...outcomeOf(row) };
      // Where only the reason is new, nothing can tell that it is there already.
      return { ...now, isDone: !isSame(outcome, stateOf(row)) && isSame(outcome, stateOf(now)) };
    }
    const standsIn = (inspections: readonly Inspection[]) =>
      new Map(inspections.filter(({ id }) => seen.has(id)).map(each => [String(each.id), standOf(each)]));

    let before = 0;
    const reply = await decide({
      shown: standsIn(rows),
      look: async () => standsIn((await host.look()).inspections),
      ids: rows.map(({ id }) => String(id)),
      find: (stands, id) => stands.get(id),
      wanted: { isDone: true },
      besides: ['isDone'],
      // Who only hands one on or moves its date takes nothing away from what is asked there.
      as: (stand: Stand) => (isEnd ? stand : stateOf(stand)),
      send(ids) {
        before = rows.length - ids.length;
        return send(rows.filter(({ id }) => ids.includes(String(id))));
      },
      tell(first, now) {
        show([...now.values()]);
        const news = rows.flatMap(row => {
          const latest = now.get(String(row.id));
          const text = latest ? !latest.isDone && newsIn(row, latest) : t('Bu kayıt artık yok.');
          // Of some news, such as a photo, nothing can be read here.
          return text || String(row.id) === first ? `${shortList([row], 1)}: ${text || stateText(latest ?? row)}` : [];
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

const wordsOf = (inspection: Inspection) => [
  stateText(inspection),
  inspection.instructions,
  ...inspection.checklist.map(({ text }) => text),
];

/** What stands there that the user hasn't read. */
const newsIn = (row: Inspection, now: Inspection) =>
  dotted(...wordsOf(now).filter(text => !wordsOf(row).includes(text)));
