import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { useToday } from '@/core/useToday';
import type { CoCode } from '@/shared/rich/records';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { DayLine } from './DayLine';
import { HomeBlocks } from './HomeBlocks';
import { onDay } from './onDay';
import { Portfolio } from './Portfolio';
import { readHome } from './records';

/** The first screen after the sign-in: what needs the user today. */
export default function Home() {
  const [co, setCo] = useState<CoCode>('');
  const query = useData(
    async () => ({ ...readHome(await api(`/api/app_home.php?a=get${co && `&co=${co}`}`)), asked: co }),
    [co],
    { focus: true, key: `giris|${co}` },
  );
  const dict = useWebDict('hm.', 'home.', 'pf.', 'sh.', 'nav.');
  const waiting = useRef<View>(null);

  const now = useToday();
  const data = query.data && onDay(query.data, query.day, now);
  const home = dict.ready ? data : null;
  const head = <PageHead title={home?.hello || ' '}>{home && <DayLine home={home} waiting={waiting} />}</PageHead>;
  return (
    // What is there stays, whatever becomes of a later load.
    <DataPage q={{ ...query, data, err: data ? '' : query.err }} dict={dict} head={head}>
      {home => (
        <>
          <HomeBlocks home={home} waiting={waiting} />
          {home.portfolio && (
            <Portfolio
              portfolio={home.portfolio}
              co={co}
              onChoose={setCo}
              isOld={home.asked !== co}
              err={query.err}
              onRetry={query.reload}
            />
          )}
          <AccountLinks />
        </>
      )}
    </DataPage>
  );
}
