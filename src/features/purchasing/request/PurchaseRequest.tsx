import { router } from 'expo-router';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted } from '@/core/texts';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { LinkList } from '@/shared/rich/LinkList';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { type Route, useRoute } from '@/shell/nav/route';
import { readPurchaseBoot } from '../records';
import { buyPath, placeOf } from '../rules/places';
import { RequestForm } from './RequestForm';

/** Asks purchasing for what is needed in a project or a series. */
export default function PurchaseRequest() {
  const { params } = useRoute();
  return <RequestPage key={JSON.stringify(params)} params={params} />;
}

function RequestPage({ params }: Pick<Route, 'params'>) {
  const place = placeOf(params);
  const dict = useWebDict('p5.', 'late.', 'common.');
  const boot = useData(() => inWords(api(buyPath(place, 'boot'))).then(readPurchaseBoot), [], {
    offline: buyPath(place, 'boot'),
  });
  const { number, name } = boot.data?.project ?? {};
  return (
    <DataPage
      q={boot}
      dict={dict}
      head={<PageHead pid={place.pid} title={wt('p5.buy.new') || ' '} sub={dotted(number, name)} />}
    >
      {data => {
        if (!place.sid && !place.pid) return <ProjectChoice />;
        if (!data.can?.create) return <EmptyText>{wt('p5.err.perm')}</EmptyText>;
        return <RequestForm place={place} given={params} boot={data} />;
      }}
    </DataPage>
  );
}

/** Whoever comes from the start page or the list of all projects says first what it is for. */
function ProjectChoice() {
  const running = useSession().me?.projects.filter(({ completed }) => !completed) ?? [];
  if (!running.length) return <EmptyText>{wt('p5.err.noproject')}</EmptyText>;
  return (
    <Panel title={wt('p5.err.noproject')}>
      <LinkList
        rows={running.map(({ id, number, name }) => ({
          key: id,
          title: dotted(number, name),
          onPress: () => router.setParams({ pid: String(id) }),
        }))}
      />
    </Panel>
  );
}
