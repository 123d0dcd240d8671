import { useCallback, useDeferredValue, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { PlaceCtx } from '@/core/frontPage';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { useNewDay } from '@/core/useNewDay';
import { Button } from '@/kit/Button';
import { EmptyText } from '@/kit/notices';
import { ReasonSheet } from '@/kit/ReasonSheet';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { LoadFailed } from '@/shell/frame/LoadFailed';
import { openHref } from '@/shell/links/openHref';
import { Loading } from '@/ui/Loading';
import { CellBar } from './grid/CellBar';
import { DayHead } from './grid/DayHead';
import { DayHeads } from './grid/DayHeads';
import { DayList } from './grid/DayList';
import { Grid } from './grid/Grid';
import { useSizes } from './grid/sizes';
import { Head } from './Head';
import { AssignSheet } from './panel/AssignSheet';
import { Closing } from './panel/Closing';
import { DayPanel } from './panel/DayPanel';
import { StickyPage } from './StickyPage';
import { type TimesheetOptions, useTimesheet } from './useTimesheet';

type Props = TimesheetOptions & {
  /** Not while the data is still that of the dates shown before. */
  isCurrent: boolean;
};

/** A kind of work whose people are chosen, and for which sheet. */
type Job = { type: string; day: string; area: string };

export function Timesheet({ isCurrent, ...options }: Props) {
  const { pid, query, month } = options;
  const { sheet, question } = useTimesheet(options);
  const [news, flash] = useNews();
  const say = useCallback(flash, []);
  const [job, open, closeJob] = usePageSheet<Job>(`hours ${pid}`);
  // Whoever goes from cell to cell doesn't wait for the panel.
  const panelSheet = useDeferredValue(sheet);
  const { day, month: of } = panelSheet;
  const openJob = useCallback((type: string) => open({ type, day, area: of.area }), [day, of.area]);
  const isAtJob = isCurrent && job?.day === sheet.day && job.area === month.area;
  useEffect(() => {
    // The shell opens it again wherever its user has turned to since.
    if (job && !isAtJob && !sheet.show({ day: job.day, area: job.area })) closeJob();
  }, [job]);
  useNewDay(sheet.day, day => {
    closeJob();
    sheet.show({ day });
  });
  const [left] = useState(() => new Animated.Value(0));
  const sizes = useSizes(sheet.days.length);
  const project = useSession().me?.projects.find(({ id }) => id === pid);

  const isDay = sheet.view === 'day';
  const hasCrew = month.team.length > 0;
  return (
    <>
      <StickyPage
        refreshing={query.refreshing}
        onRefresh={query.refresh}
        head={
          <>
            <Head sheet={sheet} project={project} say={say} />
            {query.err !== '' && <LoadFailed err={query.err} onRetry={query.reload} />}
            {!isCurrent && !query.err && <Loading />}
            {isCurrent && !hasCrew && <EmptyText>{wt('hg.pj_no_team')}</EmptyText>}
          </>
        }
        bar={
          isCurrent &&
          hasCrew && (
            <>
              <CellBar sheet={sheet} height={sizes.row} />
              {isDay ? <DayHead {...sheet} /> : <DayHeads sheet={sheet} sizes={sizes} left={left} />}
            </>
          )
        }
        body={
          isCurrent &&
          hasCrew &&
          (isDay ? (
            <DayList sheet={sheet} sizes={sizes} />
          ) : (
            <Grid key={sheet.days.join()} sheet={sheet} sizes={sizes} left={left} />
          ))
        }
        foot={
          isCurrent && (
            <>
              {month.screen?.team && (
                <Button icon="plus" title={wt('hg.pj_add')} onPress={() => openHref(`/project_team.php?pid=${pid}`)} />
              )}
              {hasCrew && (
                <>
                  <DayPanel sheet={panelSheet} say={say} onAssign={openJob} />
                  <Closing sheet={sheet} project={project?.number || project?.name || ''} say={say} />
                </>
              )}
            </>
          )
        }
      />
      {news}
      {job && isAtJob && (
        <PlaceCtx value={`/puantaj.php?pid=${pid}&area=${month.area}&date=${sheet.day}`}>
          <AssignSheet sheet={sheet} type={job.type} isHidden={!!question} onClose={closeJob} />
        </PlaceCtx>
      )}
      {question && (
        <ReasonSheet
          of={`timesheet ${pid}`}
          title={wt('hg.pj_reason_t')}
          question={wt('hg.pj_reason_q')}
          label=""
          placeholder={wt('hg.pj_reason_t')}
          button={wt('common.save')}
          most={300}
          onSend={async reason => {
            question.answer(reason);
            return {};
          }}
          onClose={() => question.answer('')}
        />
      )}
    </>
  );
}
