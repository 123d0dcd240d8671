import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { ListBlock } from './ListBlock';
import { MyProjects } from './MyProjects';
import { NewsBanner } from './NewsBanner';
import { QuickBlock } from './QuickBlock';
import { quickActions } from './quickActions';
import { RecentPages } from './RecentPages';
import type { HomeData } from './records';
import { Weather } from './Weather';

type Props = {
  home: HomeData;
  /** Around the blocks with what waits for the user. */
  waiting: RefObject<View | null>;
};

/** What the user should see first; each block leads on. */
export function HomeBlocks({ home, waiting }: Props) {
  const can = useSession().me?.can ?? {};
  const { show, today, approve, unread, tasks, alerts, news, weather } = home;
  const actions = quickActions(home, can);

  return (
    <>
      {news && <NewsBanner news={news} />}
      {actions.length > 0 && <QuickBlock actions={actions} />}
      <MyProjects home={home} />
      {weather && <Weather key={`${home.date} ${weather.loc}`} w={weather} />}
      <View ref={waiting} style={styles.waiting}>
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
    </>
  );
}

const styles = StyleSheet.create({ waiting: { gap: 12 } });
