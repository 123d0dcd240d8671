import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { useNews } from '@/kit/useNews';
import { useSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { useBackKey } from '@/shell/nav/useBackKey';
import { openPoolPaper } from '../model/papers';
import { NO_FILTER } from '../model/rules';
import { type Desk, type Open, personIn } from './desk';
import { Overview } from './Overview';
import { PersonPage } from './person/PersonPage';
import { loadPool, mergePool, type PoolReply, poolPath } from './requests';
import { Sheets } from './sheets/Sheets';

/** Everybody who works for the group or for its subcontractors. */
export default function People() {
  const { params } = useRoute();
  const dict = useWebDict('pl.', 'tm2.', 'kur.', 'people.', 'common.');
  const query = useData(loadPool, [], { focus: true });
  const [filter, setFilter] = useState(NO_FILTER);
  const [sheet, open, close] = useSheet<Open>();
  const [news, tell] = useNews();
  const leave = useLeaveScreen();
  const id = Number(params.hash?.replace(/^p/, '')) || 0;
  const tab = (params.tab === 'cert' ? 'exp' : params.tab) || 'ppl';
  /** A link led straight to a person: the way back is where the link stands. */
  const isLinked = useRef(!!id);

  function go(next: { hash?: string; tab?: string }) {
    isLinked.current = false;
    router.setParams({ hash: undefined, ...next });
  }

  const change = (request: () => Promise<PoolReply>) => query.change(request, mergePool);
  const deskOf = (list: NonNullable<typeof query.data>): Desk => ({
    list,
    can: list.can ?? {},
    look: query.look,
    change,
    post: (action, body) => change(() => api(poolPath(action), body)),
    changeElsewhere: request => query.change(request),
    open,
    show(person) {
      close();
      go({ hash: String(person) });
    },
    tell: text => tell(text || wt('kur.saved')),
  });
  const desk = dict.ready && query.data ? deskOf(query.data) : null;
  const person = desk && personIn(desk.list, id);
  const back = () => leave(() => go({}));
  useBackKey(person && !isLinked.current ? back : undefined);

  const buttons = desk && !person && (
    <>
      {!!desk.can.pdf && <Button icon="doc" title="PDF" onPress={() => openPoolPaper(desk.list.people)} />}
      {!!desk.can.pool && (
        <Button kind="pri" icon="plus" title={wt('pl.add')} onPress={() => open({ sheet: 'person' })} />
      )}
    </>
  );
  return (
    <>
      <DataPage
        // Each person's page begins at its top.
        key={person?.id ?? 'list'}
        q={query}
        dict={dict}
        head={<PageHead title={person?.name ?? (wt('pl.title') || ' ')} right={buttons} />}
      >
        {() =>
          desk &&
          (person ? (
            <PersonPage key={person.id} desk={desk} person={person} onBack={back} />
          ) : (
            <Overview desk={desk} tab={tab} onTab={next => go({ tab: next })} filter={filter} onFilter={setFilter} />
          ))
        }
      </DataPage>
      {news}
      {desk && sheet && <Sheets desk={desk} open={sheet} onClose={close} />}
    </>
  );
}
