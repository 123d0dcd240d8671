import { Fragment, memo, useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD, weekday } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { HistoryRow } from './HistoryRow';
import type { HistoryEntry } from './records';

type Props = {
  rows: HistoryEntry[];
  isFiltered: boolean;
  hasMore: boolean;
  /** More rows are on their way. */
  isMoreDue: boolean;
  /** Missing where no more can be asked for. */
  onMore?: () => unknown;
};

export const HistoryList = ({ rows, isFiltered, hasMore, isMoreDue, onMore }: Props) => (
  <Panel flush>
    {rows.length ? (
      <Days rows={rows} />
    ) : (
      <EmptyList none={t('Henüz değişiklik yok.')} noMatch={wt('hist.none')} done={null} hasAny={isFiltered} />
    )}
    {rows.length > 0 && (
      <View style={styles.foot}>
        <TrText style={[WT.note, styles.count]}>
          {wt(hasMore ? 'hist.count_more' : 'hist.count', { n: rows.length })}
        </TrText>
        {onMore && <Button title={wt('hist.more')} busy={isMoreDue} onPress={onMore} />}
      </View>
    )}
  </Panel>
);

const dayOf = (entry?: HistoryEntry) => entry?.at.slice(0, 10);

/** The rows under their days. What is typed above draws nothing here again. */
const Days = memo(function Days({ rows }: Pick<Props, 'rows'>) {
  // A row that has been scrolled away is open again when it comes back.
  const unfolded = useRef(new Set<HistoryEntry['id']>()).current;
  const draw = useCallback(
    (entry: HistoryEntry, place: number) => {
      const day = dayOf(entry);
      const isFirst = day !== dayOf(rows[place - 1]);
      return (
        <Fragment key={entry.id}>
          {isFirst && (
            <View style={[styles.day, place > 0 && styles.rule]}>
              <TrText role="heading" style={WT.cond}>
                {[weekday(day), fmtD(day)].filter(Boolean).join(', ') || '—'}
              </TrText>
            </View>
          )}
          <HistoryRow entry={entry} isFirst={isFirst} unfolded={unfolded} />
        </Fragment>
      );
    },
    [rows],
  );
  return <LongRows rows={rows} draw={draw} />;
});

const styles = StyleSheet.create({
  day: { paddingHorizontal: 16, paddingVertical: 6, backgroundColor: W.quiet },
  rule: { borderTopWidth: 1, borderTopColor: W.ln },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: W.ln,
  },
  count: { flexGrow: 1 },
});
