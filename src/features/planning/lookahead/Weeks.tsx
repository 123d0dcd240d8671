import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { addDays, fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted, t } from '@/core/texts';
import { useWaitingForms } from '@/core/useFormKey';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { BulkPlan } from './BulkPlan';
import { phasesOf } from './bulk';
import { LatePanel } from './LatePanel';
import { WeekNote } from './NoteField';
import type { LookaheadData } from './records';
import { type Source, type Span, type View, weekLabel, weekTextOf } from './view';
import { WeekPanel } from './WeekPanel';

const OFFSETS = Array.from({ length: 35 }, (_, i) => i - 8);

type Props = {
  pid: number;
  data: LookaheadData;
  view: View;
  query: DataQuery<LookaheadData>;
  span: Span;
  onSpan: (span: Span) => void;
};

export function Weeks({ pid, data, view, query, span, onSpan }: Props) {
  const { me } = useSession();
  const isOver = me?.projects.some(({ id, completed }) => id === pid && completed);
  const phases = isOver ? [] : phasesOf(me?.user.role);
  const [isPlanning, setPlanning] = useState(false);
  // The shell leads here for what waits, also in a week that isn't chosen.
  const unsent = useWaitingForms(`look-ahead ${pid} `).filter(name => /^\d/.test(name));
  const { offset, count, source } = span;
  const { starts, finishes, lateStarts, lateFinishes, late, weeks } = view;

  const weekText = (weeksAhead: number) => {
    const monday = addDays(view.monday, 7 * weeksAhead);
    return dotted(weekLabel(monday), fmtD(monday), !weeksAhead && wt('la.this_week'));
  };
  const ahead = { subs: [{ t: wt('la.k_win', { n: count }) }] };
  const overdue = { subs: [{ t: wt('la.k_late_hint') }] };
  return (
    <>
      <Panel bodyStyle={styles.choices}>
        <TrText style={WT.note}>{wt('la.lead')}</TrText>
        <Select
          label={wt('la.from')}
          value={offset}
          options={OFFSETS.map(each => [each, weekText(each)])}
          onChange={next => onSpan({ ...span, offset: next })}
        />
        <SegTabs
          full
          value={count}
          options={[2, 4, 6, 8].map(n => [n, wt('la.weeks', { n })])}
          onChange={next => onSpan({ ...span, count: next })}
        />
        <SegTabs<Source>
          full
          value={source}
          options={[
            ['', wt('la.all')],
            ['part', wt('la.parts')],
            ['sch', wt('la.sch')],
          ]}
          onChange={next => onSpan({ ...span, source: next })}
        />
        {phases.length > 0 && <Button icon="cal" title={t('Toplu plan')} onPress={() => setPlanning(true)} />}
      </Panel>
      <KpiGrid
        style={styles.tiles}
        items={[
          { label: wt('la.k_starts'), main: [[numberText(starts.length)]], ...ahead },
          { label: wt('la.k_fins'), main: [[numberText(finishes.length)]], ...ahead },
          { label: wt('la.k_late_s'), main: [[numberText(lateStarts.length)]], bad: lateStarts.length > 0, ...overdue },
          {
            label: wt('la.k_late_f'),
            main: [[numberText(lateFinishes.length)]],
            bad: lateFinishes.length > 0,
            ...overdue,
          },
        ]}
      />
      {late.length > 0 && <LatePanel pid={pid} data={data} late={late} query={query} />}
      {!data.items.length && (
        <Panel>
          <EmptyList none={wt('la.no_dates')} noMatch={null} done={null} />
        </Panel>
      )}
      {unsent
        .filter(name => !weeks.some(({ key }) => key === name))
        .map(name => (
          <Panel key={name} title={weekTextOf(name)}>
            <WeekNote pid={pid} name={name} data={data} query={query} />
          </Panel>
        ))}
      {weeks.map(week => (
        <WeekPanel key={`${week.key} ${source}`} pid={pid} data={data} week={week} query={query} />
      ))}
      {isPlanning && (
        <BulkPlan pid={pid} data={data} phases={phases} look={query.look} onClose={() => setPlanning(false)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  choices: { gap: 12 },
  tiles: { marginBottom: 0 },
});
