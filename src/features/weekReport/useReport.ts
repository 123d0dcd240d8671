import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { type ProgressReportData, type ReportKind, type ReportWeek, readReport } from './records';

/** Actions of the server, and the parts of the report that each of them answers with. */
const ANSWERS = {
  save_week: ['texts'],
  ncr_pick: ['ncr', 'ncr_pick'],
  sign_save: ['sign'],
  auto_save: ['auto'],
} satisfies Record<string, (keyof ProgressReportData)[]>;

/** A report with its week: the last one stays until that of another week or kind has come. */
export type WeekReport = ProgressReportData & ReportWeek & { kind: ReportKind };

export function useReport(pid: number, { yr, kw }: ReportWeek, kind: ReportKind) {
  async function load(): Promise<WeekReport> {
    const internal = kind === 'int' ? '&int=1' : '';
    const reply = await api(`/api/progrep.php?a=get&pid=${pid}&kw=${kw}&yr=${yr}${internal}&hrs=1`);
    return { ...readReport(reply), yr, kw, kind };
  }

  const query = useData(load, [pid, yr, kw, kind], { focus: true, offline: `week report|${pid}|${yr}|${kw}|${kind}` });
  const { data } = query;

  const send = (action: keyof typeof ANSWERS, body: object) =>
    query.change(
      () => api(`/api/progrep.php?a=${action}&pid=${pid}`, body),
      (report, reply) => {
        // Without its texts it would be none.
        const answer = readReport({ texts: {}, ...reply });
        const parts = ANSWERS[action].filter(part => part in reply);
        return {
          ...report,
          ...Object.fromEntries(parts.map(part => [part, answer[part as keyof ProgressReportData]])),
        };
      },
    );

  return { ...query, isCurrent: data?.yr === yr && data.kw === kw && data.kind === kind, send };
}
