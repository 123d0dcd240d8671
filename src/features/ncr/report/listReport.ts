import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang, shortened } from '@/core/texts';
import { money } from '@/core/written';
import { esc } from '@/shared/report/esc';
import { openReport } from '@/shared/report/openReport';
import type { ReportModel } from '@/shared/report/records';
import { type Content, reportFigures, reportTable } from '@/shared/report/reportBody';
import { causeName, defectName, isOpen, originName } from '../model/names';
import type { NcrFilter, NcrListItem, NcrProject, NcrView } from '../records';
import { codeText, muted, REPORT_STYLE, redIf, withNote } from './markup';

/** Opens the list of the records that the register shows. */
export const openNcrList = (view: NcrView, filter: NcrFilter, items: NcrListItem[]) =>
  openReport(ncrListReport(view, filter, items));

export function ncrListReport({ list, pid }: NcrView, filter: NcrFilter, items: NcrListItem[]): ReportModel {
  const { projects, today, me } = list;
  const project = pid ? (projects.find(({ id }) => id === pid) ?? projects[0]) : undefined;
  const open = items.filter(isOpen).length;
  const late = items.filter(item => item.late).length;
  const cost = money(sum(items, item => toNumber(item.cost)));
  return {
    lang: lang(),
    title: wt('ncr.list_title'),
    sub: project ? dotted(project.number, project.name, project.client, project.location) : wt('ncr.all_proj'),
    badge: wt('ncr.sum_open', { n: open }),
    land: true,
    foot: dotted(nameOf(project), 'NCR'),
    meta: [
      [wt('ncr.f_filter'), filterLine(filter, projects)],
      [wt('ncr.f_date'), fmtD(today)],
      [wt('ncr.f_by'), me],
    ],
    html: [
      REPORT_STYLE,
      reportFigures([
        { label: wt('ncr.k_total'), value: items.length },
        { label: wt('ncr.k_open'), value: open, note: late ? `${wt('ncr.late')}: ${late}` : '', isBad: late > 0 },
        { label: wt('ncr.k_closed'), value: items.length - open },
        { label: wt('ncr.k_cost'), value: cost },
      ]),
      items.length
        ? table(pid || filter.proj ? items.map(row) : byProject(items, projects), cost)
        : muted(wt('ncr.empty')),
    ].join(''),
    sign: ['ncr.sign_prep', 'in.sign_qm', 'in.sign_pm'].map(key => wt(key)),
  };
}

const nameOf = (project?: NcrProject) => project?.number || project?.name;

function filterLine({ st, src, proj, rc, q }: NcrFilter, projects: NcrProject[]): string {
  const line = dotted(
    st && wt(st === 'late' ? 'ncr.late' : `ncr.st.${st}`),
    src && wt(`ncr.src.${src}`),
    proj && nameOf(projects.find(({ id }) => id === Number(proj))),
    rc && (rc === '-' ? wt('ncr.rc.none') : causeName(rc)),
    q.trim() && `"${q.trim()}"`,
  );
  return line || wt('common.all');
}

type Row = Content[] | { group: Content };

const table = (rows: Row[], cost: string) =>
  reportTable({
    columns: [
      { head: 'NCR', width: '62px' },
      { head: wt('ncr.part'), width: '10%' },
      { head: wt('ncr.col.source') },
      { head: wt('ncr.dtype') },
      { head: wt('ncr.finding'), width: '26%' },
      { head: wt('ncr.root_cause') },
      { head: wt('ncr.col.resp'), width: '14%' },
      { head: wt('ncr.due') },
      { head: wt('ncr.status') },
      { head: wt('ncr.col.cost'), look: 'n' },
    ],
    rows,
    total: [wt('ncr.k_cost'), cost],
  });

const row = (item: NcrListItem): Content[] => [
  codeText(item.code),
  item.label || '—',
  originName(item),
  defectName(item.dtype),
  findingOf(item),
  causeName(item.root_cause) || '—',
  item.responsible || '—',
  redIf(item.late, fmtD(item.due_on) || '—'),
  wt(`ncr.st.${item.status}`),
  money(item.cost),
];

const findingOf = ({ descr, corrective }: NcrListItem) =>
  withNote(shortened(descr, 220), corrective && `${wt('ncr.corrective')}: ${shortened(corrective, 160)}`);

/** The records of each project under its name. */
function byProject(items: NcrListItem[], projects: NcrProject[]): Row[] {
  const ids = [...new Set(items.map(({ project_id }) => project_id))].sort((a, b) => a - b);
  return ids.flatMap(id => {
    const own = items.filter(({ project_id }) => project_id === id);
    const project = projects.find(project => project.id === id);
    const title = esc(dotted(project?.number, project?.name));
    return [{ group: { html: `${title} <span class="mut">(${own.length})</span>` } }, ...own.map(row)];
  });
}
