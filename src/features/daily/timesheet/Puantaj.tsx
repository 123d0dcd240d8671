import { useMemo, useState } from 'react';
import { isDay, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { DataPage } from '@/shell/frame/DataPage';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { useHere } from '@/shell/nav/route';
import { useKeptDict } from '../day/useKeptDict';
import { Timesheet } from './Timesheet';
import { shownDays } from './timesheetModel';
import { useMonths } from './useMonths';
import type { Shown } from './useTimesheet';

function firstShown({ gun, ay, date = '', area = '' }: Record<string, string | undefined>): Shown {
  const now = today();
  const day = isDay(date) ? date : now;
  return {
    view: gun || !(ay || date) ? 'day' : 'week',
    day: gun && day > now ? now : day,
    area: ['shop', 'site'].includes(area) ? area : '',
  };
}

/** Who worked how long, day by day: a crew's hours are typed in like a spreadsheet. */
export default function Puantaj() {
  const { pid, params } = useHere();
  // With the page's help, which would otherwise push everything down when it comes.
  const dict = useKeptDict('hg.', 'day.', 'common.', 'howto.');
  const [shown, setShown] = useState(() => firstShown(params));
  // The same list as long as the same days are shown.
  const list = shownDays(shown.view, shown.day).join();
  const days = useMemo(() => list.split(','), [list]);
  const { query, load, month, waiting, isCurrent } = useMonths(pid, shown.area, days);

  const title = wt('hg.pj_tab') || ' ';
  if (!dict.ready || !month) {
    // The day's page keeps its own copy, and takes hours without a line.
    const openDay = () => push({ pathname: '/daily', params: { pid, hash: `/kayit/${shown.day}/${shown.area}` } });
    return (
      <DataPage
        q={query}
        dict={dict}
        head={<PageHead pid={pid} title={title} />}
        footer={(!!query.err || !!dict.err) && <Button title={t('Günlük kaydı aç')} onPress={openDay} />}
      />
    );
  }
  if (!month.screen?.read) {
    return (
      <Page>
        <PageHead pid={pid} title={wt('hg.no_access_t')} />
        <AlertBox>{wt('hg.no_access_b')}</AlertBox>
      </Page>
    );
  }
  return (
    <Timesheet
      pid={pid}
      query={query}
      load={load}
      month={month}
      waiting={waiting}
      isCurrent={isCurrent}
      days={days}
      shown={shown}
      onShow={change => setShown(before => ({ ...before, ...change }))}
    />
  );
}
