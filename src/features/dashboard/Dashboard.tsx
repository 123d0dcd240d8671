import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { readCertGaps } from '@/features/people/model/gaps';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { dropBase } from '@/steel/base';
import { needsSummary } from './focus';
import { Overview } from './Overview';
import { readOverview } from './records';
import type { SpeedBody } from './sections/speedRows';
import { readSummary } from './summaryRecords';

/** How a project stands: what a user sees when he opens it. */
export default function Dashboard() {
  return <ProjectView pid={useHere().pid} />;
}

type Props = {
  pid: number;
  /** The account's links stand below it, as on the home screen. */
  root?: boolean;
};

export function ProjectView({ pid, root }: Props) {
  const dict = useWebDict('ov.', 'cg.', 'hg.', 'common.', 'gn.');
  const path = (action: string) => `/api/overview.php?a=${action}&pid=${pid}`;
  const overview = useData(() => api(path('get')).then(readOverview), [pid], { focus: true, key: `ov|${pid}` });
  const summary = useData(() => api(path('summary')).then(readSummary), [pid], { focus: true, key: `ovg|${pid}` });
  const seesCerts = useMayOpen()(`/certs.php?pid=${pid}`);
  const gaps = useData(
    async () => (seesCerts ? readCertGaps(await api(`/api/certs.php?a=gaps&pid=${pid}`)) : null),
    [pid, seesCerts],
    { focus: true, key: `gaps|${pid}` },
  );

  // Without a summary, the overview is all there is: for most viewers that will do.
  const canDoWithout = summary.status !== undefined && overview.data && !needsSummary(overview.data);
  const data = summary.data || canDoWithout ? overview.data : null;
  const err = data ? '' : overview.err || (overview.data && summary.err) || '';

  async function saveSpeed(body: SpeedBody) {
    // The whole project counts by these speeds.
    const send = () => api(path('speed_cfg'), body).finally(() => dropBase(pid));
    const reply = await overview.change(() => send().then(readOverview), 'reply');
    summary.reload();
    return reply;
  }

  return (
    <DataPage
      q={{ ...overview, data, err }}
      dict={dict}
      onRefresh={() => Promise.all([overview.refresh(), summary.refresh()])}
      head={<PageHead title={wt('ov.title') || ' '} />}
    >
      {shown => (
        <>
          <Overview
            pid={pid}
            overview={shown}
            summary={summary.data}
            gaps={gaps.data}
            speeds={{ look: overview.look, save: saveSpeed }}
          />
          {root && <AccountLinks />}
        </>
      )}
    </DataPage>
  );
}
