import { memo, useMemo } from 'react';
import { wt } from '@/core/server/webDict';
import type { BoardActions } from '@/features/work/board/host';
import { ReportRow } from '@/features/work/board/lists/Reports';
import type { AwReportRow } from '@/features/work/board/records';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { CheckRows } from './CheckRows';
import { byCheck } from './rules';

type Props = { reports: readonly AwReportRow[]; onReport: BoardActions['onReport'] };

/** What the user has written down himself: every row would bear his name. */
export const OwnReports = memo(function OwnReports({ reports, onReport }: Props) {
  const rows = useMemo(() => byCheck(reports.map(row => ({ ...row, by: null }))), [reports]);
  return (
    <Panel>
      {rows.length ? (
        <CheckRows rows={rows} draw={row => <ReportRow row={row} onReport={onReport} />} />
      ) : (
        <EmptyList none={wt('hg.aw_no_rep')} noMatch={null} done={null} />
      )}
    </Panel>
  );
});
