import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import type { CoCode } from '@/shared/rich/records';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { AlertBox } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { W } from '@/shell/kit/tables';
import { DayLine } from './DayLine';
import { ListBlock } from './ListBlock';
import { MyProjects } from './MyProjects';
import { NewsBanner } from './NewsBanner';
import { Portfolio } from './Portfolio';
import { QuickBlock } from './QuickBlock';
import { quickActions } from './quickActions';
import { RecentPages } from './RecentPages';
import { readHome } from './records';
import { Weather } from './Weather';

/** The first screen after the sign-in: what needs the user today. */
export default function Home() {
  const can = useSession().me?.can ?? {};
  const [co, setCo] = useState<CoCode>('');
  const query = useData(
    async () => ({ ...readHome(await api(`/api/app_home.php?a=get${co && `&co=${co}`}`)), asked: co }),
    [co],
    { focus: true, key: `giris|${co}` },
  );
  const dict = useWebDict('hm.', 'home.', 'pf.', 'sh.', 'nav.');
  const waiting = useRef<View>(null);

  // A phone taken out of the pocket in the morning still shows yesterday.
  useFocusEffect(
    useCallback(() => {
      const subscription = AppState.addEventListener('change', state => state === 'active' && query.reload());
      return () => subscription.remove();
    }, [co]),
  );

  const home = query.data;
  const err = query.err || dict.err;

  function retry() {
    if (dict.err) dict.retry();
    return query.reload();
  }

  if (!home || !dict.ready) {
    return (
      <Page>
        <Panel style={styles.waiting}>
          {err ? (
            <View style={styles.blocks}>
              <AlertBox title={t('Yüklenemedi')}>{err}</AlertBox>
              <Button title={t('Tekrar dene')} onPress={retry} />
            </View>
          ) : (
            <View aria-busy style={styles.blocks}>
              {SHADOWS.map(width => (
                <View key={width} style={[styles.shadow, { width }]} />
              ))}
            </View>
          )}
        </Panel>
      </Page>
    );
  }

  const { show, today, approve, unread, tasks, alerts, news, weather, portfolio } = home;
  const actions = quickActions(home, can);

  return (
    <Page refreshing={query.refreshing} onRefresh={query.refresh}>
      <PageHead title={home.hello}>
        <DayLine home={home} waiting={waiting} />
      </PageHead>
      <View style={styles.blocks}>
        {news && <NewsBanner news={news} />}
        {actions.length > 0 && <QuickBlock actions={actions} />}
        <MyProjects home={home} />
        {weather && <Weather key={`${home.date} ${weather.loc}`} w={weather} />}
        <View ref={waiting} style={styles.blocks}>
          {show.today && (
            <ListBlock
              icon="cal"
              title={wt('hm.today')}
              count={today.length}
              items={today.map(({ n, bad, t: title, ctx, href }) => ({ title, sub: ctx, href, count: n, late: bad }))}
              empty={wt('home.todo_none')}
            />
          )}
          {show.approve && (
            <ListBlock
              icon="stamp"
              title={wt('hm.approve')}
              count={approve.reduce((sum, { n }) => sum + n, 0)}
              bad={approve.length > 0}
              items={approve.map(({ n, t: title, ctx, href }) => ({
                title,
                sub: ctx,
                href,
                count: n,
                action: wt('hm.open'),
              }))}
              empty={wt('hm.approve_none')}
            />
          )}
          {unread.length > 0 && (
            <ListBlock
              quiet
              icon="chat"
              title={wt('hm.unread')}
              items={unread.map(({ title, sub, pid }) => ({
                title,
                sub,
                href: `/chat?pid=${pid}`,
                icon: 'chat',
                action: wt('hm.read'),
              }))}
            />
          )}
          <ListBlock
            icon="list"
            title={wt('sh.tasks')}
            count={tasks.length}
            link={{ label: wt('hm.all_tasks'), href: '/tasks' }}
            items={tasks.map(({ project, ...task }) => ({ ...task, sub: project }))}
            empty={wt('home.no_tasks')}
          />
        </View>
        {show.alerts && (
          <ListBlock
            quiet
            icon="alert"
            title={wt('hm.alerts')}
            count={alerts.length}
            bad={alerts.length > 0}
            items={alerts.map(({ t: title, sub, href }) => ({ title, sub, href, icon: 'alert', late: true }))}
            empty={wt('hm.alerts_none')}
          />
        )}
        <RecentPages />
        {portfolio && (
          <Portfolio
            portfolio={portfolio}
            co={co}
            onChoose={setCo}
            isOld={home.asked !== co}
            err={query.err}
            onRetry={query.reload}
          />
        )}
      </View>
      <AccountLinks />
    </Page>
  );
}

/** Of texts to come. */
const SHADOWS = ['45%', '90%', '70%'] as const;

const styles = StyleSheet.create({
  waiting: { marginTop: 12 },
  shadow: { height: 18, borderRadius: W.r.tag, backgroundColor: W.ln2 },
  blocks: { gap: 12 },
});
