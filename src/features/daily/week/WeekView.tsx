import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { addDays, fmtDM, mondayOf } from '@/core/dates';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { TrText } from '@/ui/TrText';
import { WeekReportButtons } from '../report/WeekReportButtons';
import type { TabProps } from '../tab';
import { Approval } from './Approval';
import { BulkHours } from './bulk/BulkHours';
import { useBulk } from './bulk/useBulk';
import { Doubles } from './Doubles';
import { Matrix } from './Matrix';
import { isReal, phaseName, stageName, weekSpanText } from './names';
import { useProgress } from './progress/useProgress';
import { WeekProgress } from './progress/WeekProgress';
import { readWeek } from './records';
import { SplitTable } from './SplitTable';
import { TypeHours } from './TypeHours';
import { TypedBar } from './typed';
import { useUnheard } from './useUnheard';
import { WeekTiles } from './WeekTiles';

/** A week of a project: who worked how long, how far the parts are, and what waits for approval. */
export function WeekView({ pid, date, setDate, openDay, onManual, tabs }: TabProps) {
  const load = () => api(`/api/daily.php?a=week&pid=${pid}&date=${date}`).then(readWeek);
  const query = useData(load, [pid, date], { focus: true, offline: `week|${pid}|${date}` });
  const [news, tell] = useNews();
  const progress = useProgress(pid, query.data, tell);
  const bulk = useBulk({ pid, query, load, tell });
  const leave = useLeaveScreen();
  const isTyped = progress.isTyped || bulk.isTyped;
  const monday = mondayOf(date);
  // Until the week is there, the last one stays.
  const isHere = query.data?.mon === monday;
  const sending = useUnheard(pid, monday, !isHere || isTyped);

  /** Hours and progress are two requests, and one deed for the user: who gives up at a question saves no more. */
  async function saveAll() {
    if (bulk.isTyped) await bulk.save();
    if (progress.isTyped && !Object.keys(bulk.typed.read()).length) await progress.save();
  }
  function dropAll() {
    bulk.drop();
    progress.drop();
  }

  return (
    <>
      <DataPage
        q={query}
        head={
          <PageHead title={wt('day.tab_week')} pid={pid}>
            {tabs}
          </PageHead>
        }
        footer={
          isTyped &&
          isHere && (
            <TypedBar
              typed={[progress.edits, bulk.typed]}
              more={Number(bulk.isStageNew)}
              save={() => sending(saveAll())}
              drop={dropAll}
              text={dotted(
                progress.isTyped && wt('day.wp_on', { d: fmtDM(progress.date) }),
                bulk.isTyped && wt('day.bulk'),
              )}
              title={wt(bulk.isTyped ? 'common.save' : 'day.wp_save')}
            />
          )
        }
      >
        {week => {
          const { approver, stages, by_stage, by_stage_project, by_phase, by_phase_project } = week;
          const isLoading = !query.err && !isHere;
          const turn = (days: number) => leave(() => setDate(addDays(monday, days)));
          const approvers = [approver?.shop?.text, approver?.site?.text].filter(Boolean).join(' ');
          return (
            <>
              <View style={styles.week}>
                <Button icon="prev" a11y={wt('day.prev_week')} busy={isLoading} onPress={() => turn(-7)} />
                <TrText role="heading" style={[WT.bodyB, styles.title]}>
                  {weekSpanText(week)}
                </TrText>
                <Button icon="next" a11y={wt('day.next_week')} busy={isLoading} onPress={() => turn(7)} />
              </View>
              {approvers !== '' && <NoteBox>{approvers}</NoteBox>}
              <Row>
                <WeekReportButtons pid={pid} week={week} />
              </Row>
              {week.can_approve && <Approval {...{ pid, week, query, tell }} />}
              <WeekTiles week={week} />
              <Matrix week={week} openDay={openDay} />
              {week.dup.length > 0 && <Doubles rows={week.dup} />}
              <WeekProgress {...{ pid, week, progress }} />
              {bulk.place && <BulkHours {...{ week, bulk, openDay, onManual }} place={bulk.place} />}
              {stages.length > 0 && (
                <SplitTable
                  title={wt('day.stg_split')}
                  lead={wt('day.stg_hint')}
                  rows={by_stage_project}
                  ofWeek={by_stage}
                  nameOf={stageName}
                />
              )}
              {by_phase_project.some(isReal) && (
                <SplitTable
                  title={wt('day.ph_split')}
                  lead={wt('day.ph_hint')}
                  rows={by_phase_project}
                  ofWeek={by_phase}
                  nameOf={phaseName}
                />
              )}
              <TypeHours week={week} />
            </>
          );
        }}
      </DataPage>
      {news}
    </>
  );
}

const styles = StyleSheet.create({
  week: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, textAlign: 'center' },
});
