import { useState } from 'react';
import { isoWeekOf, today } from '@/core/dates';
import { useWebDict, wt } from '@/core/server/webDict';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Report } from './Report';
import type { ReportKind } from './records';
import { useReport } from './useReport';

/** Prepares a project's weekly progress report; the platform prints and sends it. */
export default function Ilerleme() {
  const { pid } = useHere();
  const dict = useWebDict('ir.', 'ird.', 'rk.', 'common.', 'err.');
  const [kind, setKind] = useState<ReportKind>('ext');
  const [week, setWeek] = useState(() => isoWeekOf(today()));
  const query = useReport(pid, week, kind);

  if (!query.data || !dict.ready) {
    return <DataPage q={query} dict={dict} head={<PageHead title={wt('ir.title') || ' '} />} />;
  }
  return (
    <Report
      pid={pid}
      report={query.data}
      query={query}
      chosenKind={kind}
      week={week}
      onKind={setKind}
      onWeek={setWeek}
    />
  );
}
