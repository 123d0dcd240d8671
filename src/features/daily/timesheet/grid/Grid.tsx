import { memo, useEffect, useRef } from 'react';
import { Animated, Platform, type ScrollView, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { shortHours } from '../../day/dayForm';
import { withHours } from '../texts';
import { totalOf } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { groundOf } from './ground';
import { MOST_SCALE, type Sizes } from './sizes';
import { WorkerCells } from './WorkerCells';

type Props = {
  sheet: Sheet;
  sizes: Sizes;
  /** Tells the heads how far the days are scrolled. */
  left: Animated.Value;
};

/** A week or a month of the crew. The names stay in view, the days scroll sideways. Each period has a grid of its own. */
export const Grid = memo(function Grid({ sheet, sizes, left }: Props) {
  const { month, days, day: selected, waiting, cells } = sheet;
  const { team } = month;
  const count = useGrow(team.length, 8, 2);
  const scroll = useRef<ScrollView>(null);
  const rest = <View style={{ height: sizes.row * (team.length - count) }} />;
  const workers = team.map(({ worker_id }) => worker_id);

  // The selected day comes into view with some of those before it.
  useEffect(() => {
    left.setValue(0);
    scroll.current?.scrollTo({ x: Math.max(0, (days.indexOf(selected) - 2) * sizes.day), animated: false });
  }, []);

  return (
    <View style={styles.grid}>
      <View style={[styles.names, { width: sizes.name }]}>
        {team.slice(0, count).map(({ worker_id, name, inactive }) => (
          <Name
            key={worker_id}
            name={name}
            total={withHours(totalOf(month, [worker_id], days))}
            isMuted={inactive}
            height={sizes.row}
          />
        ))}
        {rest}
        <Name name={wt('hg.pj_day_total')} total={withHours(totalOf(month, workers, days))} height={sizes.row} />
      </View>
      <Animated.ScrollView
        ref={scroll}
        horizontal
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: left } } }], {
          useNativeDriver: Platform.OS !== 'web',
        })}
      >
        <View>
          <View style={[StyleSheet.absoluteFill, styles.row]}>
            {days.map(day => (
              <Ground key={day} width={sizes.day} color={day === selected ? W.progBg : groundOf(month, day)} />
            ))}
          </View>
          {team.slice(0, count).map(worker => (
            <WorkerCells
              key={worker.worker_id}
              worker={worker}
              month={month}
              days={days}
              waiting={waiting}
              cells={cells}
              width={sizes.day}
              height={sizes.row}
            />
          ))}
          {rest}
          <View style={[styles.row, { height: sizes.row }]}>
            {days.map(day => (
              <Total key={day} hours={totalOf(month, workers, [day])} width={sizes.day} height={sizes.row} />
            ))}
          </View>
        </View>
      </Animated.ScrollView>
    </View>
  );
});

type NameProps = { name: string; total: string; isMuted?: boolean; height: number };

const Name = memo(({ name, total, isMuted, height }: NameProps) => (
  <View style={[styles.name, { height }]}>
    <TrText maxFontSizeMultiplier={MOST_SCALE} numberOfLines={2} style={[styles.nameText, isMuted && styles.muted]}>
      {name}
    </TrText>
    <TrText maxFontSizeMultiplier={MOST_SCALE} style={styles.sum}>
      {total}
    </TrText>
  </View>
));

const Ground = memo(({ width, color }: { width: number; color: string }) => (
  <View style={[styles.ground, { width, backgroundColor: color }]} />
));

const Total = memo(({ hours, width, height }: { hours: number; width: number; height: number }) => (
  <View style={[styles.total, { width, height }]}>
    <TrText maxFontSizeMultiplier={MOST_SCALE} style={styles.totalText}>
      {hours ? shortHours(hours) : ''}
    </TrText>
  </View>
));

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', backgroundColor: W.pan },
  names: { borderRightWidth: 1, borderRightColor: W.fld },
  name: { justifyContent: 'center', paddingHorizontal: 8, borderBottomWidth: 1, borderBottomColor: W.ln },
  nameText: face(F.csb, 14, 16, W.ink),
  muted: { color: W.mut },
  sum: face(F.cm, 13, 16, W.mut, true),
  row: { flexDirection: 'row' },
  ground: { borderRightWidth: 1, borderRightColor: W.ln },
  total: { alignItems: 'center', justifyContent: 'center', backgroundColor: W.quiet },
  totalText: face(F.cb, 15, 19, W.ink, true),
});
