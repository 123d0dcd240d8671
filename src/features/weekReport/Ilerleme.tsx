import { useState } from 'react';
import { isoWeekOf, today } from '@/core/dates';
import { useWebDict, wt } from '@/core/server/webDict';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Gate } from '@/ui/Gate';
import { Report } from './Report';
import type { ReportKind } from './records';
import { useReport } from './useReport';

/** Prepares a project's weekly progress report; the platform prints and sends it. */
export default function Ilerleme() {
  const { pid } = useHere();
  return <Loader key={pid} pid={pid} />;
}

function Loader({ pid }: { pid: number }) {
  const dict = useWebDict('ir.', 'ird.', 'rk.', 'common.', 'err.');
  const [kind, setKind] = useState<ReportKind>('ext');
  const [week, setWeek] = useState(() => isoWeekOf(today()));
  const query = useReport(pid, week, kind);

  if (!query.data || !dict.ready) {
    return (
      <Page>
        <PageHead title={wt('ir.title') || ' '} />
        <Gate q={query} dict={dict}>
          {() => null}
        </Gate>
      </Page>
    );
  }
  return (
    <Report pid={pid} D={query.data} query={query} chosenKind={kind} week={week} onKind={setKind} onWeek={setWeek} />
  );
}
