import { memo, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dayDate } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { Tabs } from '@/kit/Tabs';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { EntryRow } from './EntryRow';
import type { DismantlingLog, DismantlingRow } from './records';
import { byDay, type Day, type DismantlingFilter, filtered, found } from './rules';
import { Weeks } from './Weeks';

type Props = {
  log: DismantlingLog;
  /** The ids of the entries whose photo is still to be sent, with commas between them. */
  waiting: string;
  onOpen: (row: DismantlingRow) => void;
};

const FILTERS = ['all', 'week', 'check'] as const;

/** Apart from the sheets over the page: opening one draws nothing here again. */
export const LogView = memo(function LogView({ log, waiting, onOpen }: Props) {
  const { rows: all, can, puantaj, weeks } = log;
  const [filter, setFilter] = useState<DismantlingFilter>('all');
  const [search, setSearch] = useState('');
  // The keys come first, then the rows.
  const wanted = useDeferredValue(search);
  const rows = useMemo(() => filtered(log), [log]);
  const lines = useMemo(
    () => byDay(found(rows[filter], wanted)).flatMap(day => [day, ...day.rows]),
    [rows, filter, wanted],
  );
  return (
    <>
      <TrText style={WT.note}>{wt('dm.lead')}</TrText>
      {!can && <ReadOnlyNote />}
      <KpiGrid line style={styles.tiles} items={tilesOf(log, () => setFilter(filter === 'check' ? 'all' : 'check'))} />
      <Tabs
        options={FILTERS.map(key => [key, wt(`dm.f_${key}`), rows[key].length] as const)}
        value={filter}
        onChange={setFilter}
      />
      <SearchBox placeholder={wt('dm.search')} value={search} onChangeText={setSearch} />
      <Panel flush>
        {lines.length ? (
          <LongRows
            rows={lines}
            draw={line =>
              'rows' in line ? (
                <DayHead key={line.d} day={line} />
              ) : (
                <EntryRow
                  key={line.id}
                  row={line}
                  isWaiting={waiting.split(',').includes(String(line.id))}
                  onOpen={onOpen}
                />
              )
            }
          />
        ) : (
          <EmptyList none={wt('dm.empty')} noMatch={wt('dm.empty_f')} done={null} hasAny={all.length > 0} />
        )}
      </Panel>
      {!!puantaj && <MoreLink title={wt('dm.hours_link')} href={puantaj} />}
      {weeks.length > 0 && <Weeks weeks={weeks} />}
    </>
  );
});

function tilesOf({ sum, hours }: DismantlingLog, toggleCheck: () => void): KpiTile[] {
  const weight = (key: 'day' | 'week' | 'all', label: string): KpiTile => ({
    label: wt(label),
    main: [[numberText(sum[key].kg, 1), 'kg']],
    subs: [{ t: wt('dm.kgq', { n: numberText(sum[key].qty) }) }],
  });
  const bad = toNumber(sum.check) > 0;
  return [
    weight('all', 'dm.k_all'),
    {
      label: wt('dm.k_check'),
      main: [[numberText(sum.check)]],
      bad,
      subs: [{ t: wt('dm.k_check_s'), bad }],
      onPress: toggleCheck,
    },
    weight('day', 'dm.k_today'),
    weight('week', 'dm.k_week'),
    {
      label: wt('dm.k_hours'),
      main: [[numberText(hours.all.h, 1), wt('common.hours')]],
      subs: [{ t: wt('dm.k_hours_s', { w: numberText(hours.week.h, 1), n: hours.week.people }) }],
    },
  ];
}

const DayHead = ({ day: { d, kg, qty } }: { day: Day }) => (
  <View style={styles.day}>
    <TrText accessibilityRole="header" style={WT.cond}>
      {dayDate(d)}
    </TrText>
    <TrText style={WT.note}>{wt('dm.day_tot', { kg: numberText(kg, 1), n: numberText(qty) })}</TrText>
  </View>
);

const styles = StyleSheet.create({
  tiles: { marginBottom: 0 },
  day: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: W.quiet,
  },
});
