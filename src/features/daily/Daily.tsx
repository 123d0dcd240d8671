import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { today } from '@/core/dates';
import { PlaceCtx } from '@/core/frontPage';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { EmptyText } from '@/kit/notices';
import { Tabs } from '@/kit/Tabs';
import { DataPage } from '@/shell/frame/DataPage';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { replace } from '@/shell/links/go';
import { openHref } from '@/shell/links/openHref';
import { resolveHref } from '@/shell/links/resolve';
import { useMenu } from '@/shell/nav/menus';
import { readMenu } from '@/shell/nav/records';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { dailyDestination, firstShown, hasPuantaj, type View } from './dailyRoute';
import { DayScreen } from './day/DayScreen';
import { type KeptData, useKept } from './day/useKept';
import { useKeptDict } from './day/useKeptDict';
import type { TabProps } from './tab';
import { ManualView } from './week/manual/ManualView';
import { SummaryView } from './week/months/SummaryView';
import { WeekView } from './week/WeekView';

/** The daily records of a project. Where it has a timesheet, most links to them lead on to that. */
export default function Daily() {
  const { pid, params } = useHere();
  const dict = useKeptDict('day.', 'people.', 'hg.', 'common.');
  const { query, hasTimesheet } = useTimesheetFlag(pid);
  const destination = hasTimesheet === undefined ? '' : dailyDestination({ ...params, pid }, hasTimesheet);
  // Whoever has moved on while the menu was loading is led on when he comes back.
  useFocusEffect(
    useCallback(() => {
      if (destination) replace(resolveHref(destination));
    }, [destination]),
  );

  const head = <PageHead title={wt('day.title') || ' '} pid={pid} />;
  if (!pid) {
    return (
      <Page>
        {head}
        <EmptyText>{t('Proje seçilmedi')}</EmptyText>
      </Page>
    );
  }
  if (!dict.ready || hasTimesheet === undefined || destination) return <DataPage q={query} dict={dict} head={head} />;
  return <DailyTabs key={`${pid} ${params.hash}`} pid={pid} params={params} hasTimesheet={hasTimesheet} />;
}

/** The header has usually loaded the menu by now. What the phone keeps of it serves without a connection. */
function useTimesheetFlag(pid: number) {
  const name = `menu-${pid}`;
  const { menu } = useMenu(pid);
  const query = useKept<KeptData & { hasTimesheet: boolean }>(name, {
    ask: () => api(`/api/app.php?a=menu&pid=${pid}`),
    read: reply => ({ of: name, hasTimesheet: hasPuantaj(readMenu(reply).entries) }),
  });
  const kept = query.data?.of === name ? query.data.hasTimesheet : undefined;
  return { query, hasTimesheet: menu ? hasPuantaj(menu.entries) : kept };
}

type Props = Pick<TabProps, 'pid'> & { params: Record<string, string | undefined>; hasTimesheet: boolean };

function DailyTabs({ pid, params, hasTimesheet }: Props) {
  const [{ view, ...asked }, show] = useState(() => firstShown(params, today()));
  const { date } = asked;
  // Above the tabs: it is added to one day only, and once.
  const given = useLinkRef({ part: params.part, kind: params.kind });
  const leave = useLeaveScreen();

  const titles = {
    ...(hasTimesheet && { ay: wt('hg.pj_tab') }),
    gun: wt('day.tab_day'),
    hafta: wt('day.tab_week'),
    ozet: wt('day.tab_sum'),
    elle: wt('day.tab_manual'),
  };

  function open(next: string) {
    const isTimesheet = hasTimesheet && /^(ay|gun)$/.test(next);
    if (next === view && !isTimesheet) return;
    // A week may lie ahead, a day to be filled in doesn't.
    const isAhead = date > today();
    return leave(() =>
      isTimesheet
        ? openHref(`/puantaj.php?pid=${pid}&${next}=1&date=${date}`)
        : show({ ...asked, view: next as View, date: isAhead ? today() : date }),
    );
  }

  const tab: TabProps = {
    pid,
    date,
    setDate: next => show({ ...asked, view, date: next }),
    tabs: <Tabs tight value={view as string} options={Object.entries(titles)} onChange={open} />,
    openDay: (day, area, site) =>
      leave(() =>
        hasTimesheet
          ? openHref(`/puantaj.php?pid=${pid}&gun=1&date=${day}&area=${area}`)
          : show({ view: 'gun', date: day, area, site, sub: '' }),
      ),
    onManual: () => open('elle'),
  };
  const ask = (day: typeof asked) => show({ ...day, view });
  const place = [view === 'gun' ? 'kayit' : view, date, asked.area, asked.site].join('/');
  return (
    <PlaceCtx value={`/daily_work.php?pid=${pid}#/${place}`}>
      {view === 'hafta' && <WeekView {...tab} />}
      {view === 'ozet' && <SummaryView {...tab} />}
      {view === 'elle' && <ManualView {...tab} />}
      {view === 'gun' && <DayScreen {...tab} {...{ asked, ask, given, hasTimesheet }} />}
    </PlaceCtx>
  );
}
