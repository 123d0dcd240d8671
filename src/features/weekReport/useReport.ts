import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { oneByOne } from '@/core/offline/oneByOne';
import { api } from '@/core/server/client';
import { reportKey } from './drafts';
import type { ProgressReportData, ReportKind, ReportWeek } from './records';

/** Actions of the server, and the parts of the report that each of them answers with. */
const ANSWERS = {
  save_week: ['texts'],
  ncr_pick: ['ncr', 'ncr_pick'],
  sign_save: ['sign'],
  auto_save: ['auto'],
} satisfies Record<string, (keyof ProgressReportData)[]>;

/** A reply, and the report that it is of: the last one stays until that of another week has come. */
type Held = ProgressReportData & ReportWeek & { of: string };

export function useReport(pid: number, { yr, kw }: ReportWeek, kind: ReportKind) {
  const of = reportKey({ yr, kw }, kind);
  const own = useRef({ changes: 0, inTurn: oneByOne() }).current;

  async function load(): Promise<Held> {
    const { changes } = own;
    const internal = kind === 'int' ? '&int=1' : '';
    const reply = await api<ProgressReportData>(`/api/progrep.php?a=get&pid=${pid}&kw=${kw}&yr=${yr}${internal}&hrs=1`);
    // A reply begun before a change would undo it.
    return changes === own.changes ? { ...reply, yr, kw, of } : load();
  }

  const query = useData(load, [pid, of], { focus: true });

  /** One change after the other, so that an older answer never takes the place of a newer one. */
  const send = (action: keyof typeof ANSWERS, body: object) =>
    own.inTurn(async () => {
      const reply = await api<Partial<ProgressReportData>>(`/api/progrep.php?a=${action}&pid=${pid}`, body);
      own.changes++;
      const changed = Object.fromEntries(
        ANSWERS[action].flatMap(part => (part in reply ? [[part, reply[part as keyof typeof reply]]] : [])),
      );
      query.setData(held => {
        const now = held as Held;
        // Both kinds of a week's report have the same texts.
        const isOther = action === 'save_week' && (now.yr !== yr || now.kw !== kw);
        return isOther ? now : { ...now, ...changed };
      });
    });

  return { ...query, isCurrent: query.data?.of === of, send };
}
