import { router } from 'expo-router';
import { useDeferredValue, useRef, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { PlaceCtx } from '@/core/frontPage';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { PdfButton } from '@/kit/PdfButton';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { useBackKey } from '@/shell/nav/useBackKey';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { openPoolPaper } from '../model/papers';
import { NO_FILTER } from '../model/rules';
import { type Open, type PoolHost, personIn } from './host';
import { Overview } from './Overview';
import { PersonPage } from './person/PersonPage';
import { loadPool, mergePool, type PoolReply, poolPath } from './requests';
import { Sheets } from './sheets/Sheets';

/** Everybody who works for the group or for its subcontractors. */
export default function People() {
  const { params } = useRoute();
  const dict = useWebDict('pl.', 'tm2.', 'kur.', 'people.', 'common.');
  const query = useData(loadPool, [], { focus: true, offline: 'people' });
  const [filter, setFilter] = useState(NO_FILTER);
  const [sheet, open, close] = usePageSheet<Open>('people');
  const [news, tell] = useNews();
  const leave = useLeaveScreen();
  // A person's page is drawn bit by bit: the press is answered before it.
  const id = useDeferredValue(Number(params.hash?.replace(/^p/, '')) || 0);
  const tab = (params.tab === 'cert' ? 'exp' : params.tab) || 'ppl';
  /** A link led straight to a person: the way back is where the link stands. */
  const isLinked = useLinkRef(!!id);
  /** Whose page was open: the list comes back at his row, until it is searched. */
  const last = useRef(0);
  if (id) last.current = id;

  function go(next: { hash?: string; tab?: string }) {
    isLinked.current = false;
    router.setParams({ hash: undefined, ...next });
  }

  const page = usePageHost(query, {
    tell: text => tell(text || wt('kur.saved')),
    post: (action, body) => api<PoolReply>(poolPath(action), body),
    take: mergePool,
  });
  const host: PoolHost | null = dict.ready
    ? page && {
        ...page,
        can: page.data.can ?? {},
        sendElsewhere: request => query.change(request),
        open,
        show(person) {
          close();
          go({ hash: String(person) });
        },
      }
    : null;
  const person = host && personIn(host.data, id);
  const back = () => leave(() => go({}));
  useBackKey(person && !isLinked.current ? back : undefined);

  const buttons = host && !person && (
    <>
      {!!host.can.pdf && <PdfButton onPress={() => openPoolPaper(host.data.people)} />}
      {!!host.can.pool && (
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
          host &&
          (person ? (
            <PlaceCtx value={`/people.php#${params.hash}`}>
              <PersonPage key={person.id} host={host} person={person} onBack={back} />
            </PlaceCtx>
          ) : (
            <Overview
              {...{ host, tab, filter }}
              last={last.current}
              onTab={next => go({ tab: next })}
              onFilter={next => {
                last.current = 0;
                setFilter(next);
              }}
            />
          ))
        }
      </DataPage>
      {news}
      {host && sheet && <Sheets host={host} open={sheet} onClose={close} />}
    </>
  );
}
