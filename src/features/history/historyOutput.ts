import { fmtD, fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { esc } from '@/shared/report/esc';
import type { ReportModel } from '@/shared/report/records';
import { reportTable, written } from '@/shared/report/reportBody';
import { historyChanges } from './changes';
import { historyFilters } from './filters';
import { historyFieldLabel } from './labels';
import type { HistoryEntry, HistoryReply } from './records';
import { historySummary } from './summary';
import { actionLabel, historyModuleLabel } from './tags';

/** Of each row only so many changed fields, and of each value so many characters. */
const FIELDS = 8;
const LONGEST = 80;

const cut = (value: string) => (value.length > LONGEST ? `${value.slice(0, LONGEST - 3)}…` : value);

/** All loaded rows on paper. */
export function historyOutput(reply: HistoryReply): ReportModel {
  const { rows, more, pid, project, projects } = reply;
  const { proj, m, u, from, to, q } = historyFilters(reply.f ?? {});
  const chosen = projects.find(([id]) => String(id) === proj)?.[1];
  const sub = (pid ? project : proj ? chosen : wt('hist.all_proj')) ?? '';
  const count = wt(more ? 'hist.count_more' : 'hist.count', { n: rows.length });
  return {
    title: wt(pid ? 'hist.title' : 'hist.title_all'),
    sub,
    foot: sub,
    land: true,
    lang: lang(),
    meta: [
      [wt('hist.project'), sub],
      [wt('hist.module'), m ? historyModuleLabel(m) : wt('hist.all_mod')],
      [wt('hist.user'), u || wt('hist.all_user')],
      [`${wt('hist.from')} – ${wt('hist.to')}`, from || to ? `${fmtD(from) || '…'} – ${fmtD(to) || '…'}` : ''],
      [wt('hist.search').replace('…', ''), q],
      [wt('hist.c_sum'), count],
    ],
    html: [
      reportTable({
        columns: [
          { head: wt('hist.c_time'), width: '15%' },
          { head: wt('hist.c_user'), width: '16%' },
          { head: wt('hist.c_mod'), width: '13%' },
          { head: wt('hist.c_sum') },
        ],
        rows: rows.map(entry => [
          fmtDT(entry.at),
          entry.user || '—',
          historyModuleLabel(entry.module),
          { html: summaryCell(entry) },
        ]),
      }),
      more ? `<p class="mut">${esc(count)}</p>` : '',
    ].join(''),
  };
}

function summaryCell(entry: HistoryEntry): string {
  const label = actionLabel(entry);
  const changes = historyChanges(entry)
    .slice(0, FIELDS)
    .map(({ key, before, after }) => {
      const was = `${wt('hist.before')} ${cut(before)}`;
      return `${historyFieldLabel(entry, key, lang())}: ${was}; ${wt('hist.after')} ${cut(after)}`;
    });
  return [
    label && `<b>${esc(label)}:</b> `,
    written(historySummary(entry, lang())),
    entry.proj ? ` <span class="mut">· ${written(entry.proj)}</span>` : '',
    changes.length ? `<div class="mut" style="font-size:8pt">${written(changes.join(' · '))}</div>` : '',
  ].join('');
}
