import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { Page } from '@/shell/frame/Page';
import { useHere } from '@/shell/nav/route';
import { Overview } from './Overview';
import type { CertGapsReply, ProjectOverview } from './records';
import type { ProjectSummary } from './summaryRecords';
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
  const overview = useData(() => api<ProjectOverview>(path('get')), [pid], { focus: true, key: `ov|${pid}` });
  const summary = useData(
    // Without one, the overview is all there is.
    () => api<ProjectSummary>(path('summary')).then(asHeld, () => asHeld(null)),
    [pid],
    { focus: true, key: `ovg|${pid}` },
  );
  const gaps = useData(() => api<CertGapsReply>(`/api/certs.php?a=gaps&pid=${pid}`), [pid], { key: `gaps|${pid}` });

  const D = overview.data;
  if (!dict.ready || !D || !summary.data) return <Waiting pid={pid} dict={dict} overview={overview} />;

  function takeOver(changed: ProjectOverview) {
    overview.setData(changed);
    // Outdates a load that was on its way before the change.
    overview.reload();
  }

  return (
    <Page refreshing={overview.refreshing} onRefresh={overview.refresh}>
      <Overview pid={pid} D={D} G={summary.data.g} gaps={gaps.err ? null : gaps.data} setD={takeOver} />
      {root && <AccountLinks />}
    </Page>
  );
}

const asHeld = (g: ProjectSummary | null) => ({ g });
