import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { Page } from '@/shell/frame/Page';
import { useHere } from '@/shell/nav/route';
import { needsSummary } from './focus';
import { Overview } from './Overview';
import { readCertGaps, readOverview } from './records';
import type { SpeedDraft } from './sections/speedRows';
import { readSummary } from './summaryRecords';
import { Waiting } from './Waiting';

/** How a project stands: what a user sees when he opens it. */
export default function Dashboard() {
  const { pid } = useHere();
  return <ProjectView key={pid} pid={pid} />;
}

type Props = {
  pid: number;
  /** The account's links stand under it, as on the home screen. */
  root?: boolean;
};

export function ProjectView({ pid, root }: Props) {
  const dict = useWebDict('ov.', 'cg.', 'hg.', 'common.', 'gn.');
  const path = (action: string) => `/api/overview.php?a=${action}&pid=${pid}`;
  const overview = useData(() => api(path('get')).then(readOverview), [pid], { focus: true, key: `ov|${pid}` });
  const summary = useData(() => api(path('summary')).then(readSummary), [pid], { focus: true, key: `ovg|${pid}` });
  const gaps = useData(() => api(`/api/certs.php?a=gaps&pid=${pid}`).then(readCertGaps), [pid], {
    key: `gaps|${pid}`,
  });
  const refresh = () => Promise.all([overview.refresh(), summary.refresh()]);

  const D = overview.data;
  const G = summary.data;
  // Without a summary, the overview is all there is: for most viewers that will do.
  const isComplete = G || (summary.status !== undefined && D && !needsSummary(D));
  if (!dict.ready || !D || !isComplete) {
    const err = overview.err || (D && summary.err) || '';
    return <Waiting pid={pid} dict={dict} overview={overview} err={err} onRetry={refresh} />;
  }

  async function saveSpeed(draft: SpeedDraft) {
    await overview.change(() => api(path('speed_cfg'), draft).then(readOverview), 'reply');
    summary.reload();
  }

  return (
    <Page refreshing={overview.refreshing} onRefresh={refresh}>
      <Overview pid={pid} D={D} G={G} gaps={gaps.err ? null : gaps.data} saveSpeed={saveSpeed} />
      {root && <AccountLinks />}
    </Page>
  );
}
