import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import type { ReportModel } from '@/shared/report/records';
import { reportTable } from '@/shared/report/reportBody';
import type { AwProject } from '../host';
import type { AwBoard } from '../records';
import { type AwFilter, awStages } from '../rules';
import { boardColumns } from './columns';

/** The pieces that the filter leaves, on paper. */
export function boardPaper(board: AwBoard, filter: AwFilter, project: AwProject = {}): ReportModel {
  const { pos, ok, ret, due } = board.counts;
  const columns = boardColumns();
  const pieces = awStages(board, filter).flatMap(({ parts }) => parts.flatMap(({ rows }) => rows));
  return {
    lang: lang(),
    land: true,
    title: wt('hg.nav_atolye_takip'),
    sub: dotted(project.number, project.name),
    // The figures are those of the whole board: the reader must see that the list isn't.
    badge: dotted(filter.q.trim(), filter.ret && wt('hg.aw_only_ret')),
    foot: project.number,
    meta: [
      [wt('hg.aw_c_pos'), pos],
      [wt('hg.res.ok'), ok],
      [wt('hg.res.ret'), ret],
      [wt('hg.aw_c_due'), due],
    ],
    html: reportTable({
      columns: columns.map(({ head, width }) => ({ head, width: `${width}mm` })),
      rows: pieces.map(piece => columns.map(({ paper }) => paper(piece))),
    }),
  };
}

/** The same pieces as rows of a spreadsheet, the titles first. */
export function boardRows(board: AwBoard, filter: AwFilter): string[][] {
  const columns = boardColumns();
  return [
    [wt('hg.aw_stage'), wt('hg.aw_part'), ...columns.map(({ head }) => head)],
    ...awStages(board, filter).flatMap(({ parts }) =>
      parts.flatMap(({ stage, no, rows }) =>
        rows.map(piece => [stage, no, ...columns.map(({ sheet }) => sheet(piece))]),
      ),
    ),
  ];
}
