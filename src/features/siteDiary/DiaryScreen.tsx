import { useEffect, useMemo, useRef, useState } from 'react';
import { cacheEntry, cacheSet } from '@/core/data/cache';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { mondayOf, today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { unsaved, useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { type DiaryWeek, readWeatherReply, readWeek, type TradesReply, type WeekChoice } from './records';
import { askWeather, askWeek, postChange } from './requests';
import { newWeek, weekLabel } from './rules';
import { WeekNav } from './WeekNav';
import { WeekView } from './WeekView';

/** The diary of a construction site, week by week. */
export default function DiaryScreen() {
  const { pid, params } = useHere();
  const { yr, kw, d = '' } = params;
  return <Diary key={[pid, yr, kw, d].join(' ')} pid={pid} first={{ yr: toNumber(yr), kw: toNumber(kw) }} wanted={d} />;
}

/** Zeros stand for the current week. */
function Diary({ pid, first, wanted }: { pid: number; first: WeekChoice; wanted: string }) {
  const dict = useWebDict('dy.', 'common.', 'hse.kind.', 'hse.st.');
  const [choice, choose] = useState(first);
  const { yr, kw } = choice;
  // What is shown of another week is none of this one, until its own answer is there.
  const asked = `${yr} ${kw}`;
  const last = useRef(choice);
  const load = async () => {
    // On Monday the current week is another one, but not under the hands of somebody who is still writing.
    const week = await askWeek(pid, !kw && unsaved.read().length ? last.current : choice);
    return { ...week, asked };
  };
  const nameOf = (those: string) => `diary|${pid}|${those}`;
  const query = useData(load, [pid, asked], { focus: true, offline: nameOf(asked) });
  const loadWeather = async () => ({ ...readWeatherReply(await askWeather(pid, choice)), asked });
  // The next morning there is more of it.
  const weather = useData(loadWeather, [pid, asked, today()], { offline: `weather|${pid}|${asked}` });
  const trades = useData(() => api<TradesReply>(`/api/diary.php?a=week&pid=${pid}&trades=1`), [pid], {
    offline: `trades|${pid}`,
  });
  const [banner, tell] = useNews();
  const leave = useLeaveScreen();

  const loaded = query.data;
  const isOut = !!query.asOf;
  /** The same week as it was loaded since then by its other name: the current one also opens without its number. */
  const sinceThen = (those: string) => {
    const known = cacheEntry<typeof loaded>(nameOf(those));
    return known && known.at > query.at ? known.data : null;
  };
  // It also begins without a line.
  const data = useMemo(() => {
    const isOver = isOut && !!loaded && !kw && mondayOf(loaded.today) > loaded.mon;
    if (!isOver || (unsaved.read().length && last.current.kw === loaded.kw)) return loaded;
    const week = newWeek(loaded);
    return { ...week, ...sinceThen(`${week.yr} ${week.kw}`), today: week.today, asked };
  }, [loaded, isOut]);
  const week = dict.ready && data?.asked === asked ? data : null;
  useEffect(() => {
    if (!week) return;
    last.current = week;
    // The shell leads back to a day by the number of its week, the menu to the current one.
    const other = kw ? '0 0' : `${week.yr} ${week.kw}`;
    const isCurrent = !isOut && mondayOf(week.today) === week.mon;
    if ((!kw || isCurrent) && !sinceThen(other)) cacheSet(nameOf(other), { ...week, asked: other }, query.at);
  }, [week]);
  const wx = weather.data?.asked === asked ? weather.data.wx : undefined;

  function tradeName(key: string) {
    const names = trades.data?.trades?.[key];
    return key ? names?.[lang()] || names?.tr || key : wt('dy.no_trade');
  }

  /** The week on screen, also when the current one is another by now. */
  async function look() {
    const now = await query.change(
      () => askWeek(pid, week ?? choice),
      (shown, now) => ({ ...shown, ...now }),
    );
    return { ...(now as DiaryWeek), asked };
  }

  const host = usePageHost(
    { ...query, data: week, look },
    {
      tell,
      post: (action, fields = {}) => postChange(pid, week ?? choice, action, fields),
      /** The day on which he works ends with the next load, not while he works. */
      take(shown, reply) {
        const now = readWeek(reply);
        return now.days.length ? { ...shown, ...now, today: shown.today } : shown;
      },
    },
  );

  const chief = week?.project.chief;
  const sub = week && weekLabel({ kw: week.kw, mon: week.mon, sat: week.days[5]?.date ?? '' });
  return (
    <>
      <DataPage
        q={{ ...query, data: week }}
        dict={dict}
        onRefresh={() => Promise.all([query.refresh(), weather.refresh()])}
        head={
          <>
            <PageHead
              pid={pid}
              title={wt('dy.title') || ' '}
              sub={dotted(sub, !!chief && wt('dy.chief_lbl', { n: chief }))}
            />
            {dict.ready && data && (
              <WeekNav weeks={data.weeks} shown={kw ? choice : data} onChange={next => leave(() => choose(next))} />
            )}
          </>
        }
      >
        {({ yr, kw }) =>
          host && (
            <WeekView
              key={`${yr} ${kw}`}
              weather={{ wx, err: weather.err, reload: weather.reload }}
              {...host}
              {...{ pid, wanted, tradeName }}
            />
          )
        }
      </DataPage>
      {banner}
    </>
  );
}
