import { useEffect, useRef } from 'react';
import { Animated, Platform, type ScrollView, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W } from '@/shell/kit/tables';
import { useGrow } from '@/shell/kit/useGrow';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { hh } from '../../day/dayForm';
import { withHours } from '../texts';
import { totalOf } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { groundOf } from './ground';
import { Row } from './Row';
import type { Sizes } from './sizes';

type Props = {
  sheet: Sheet;
  sizes: Sizes;
  /** Tells the heads how far the days are scrolled. */
  left: Animated.Value;
};

/** A week or a month of the crew. The names stay in view, the days scroll sideways. */
export function Grid({ sheet, sizes, left }: Props) {
  const { month, days, day: selected, cells } = sheet;
  const { team } = month;
  const count = useGrow(team.length, 8, 2);
  const scroll = useRef<ScrollView>(null);
  // Without the line below.
  const size = { width: sizes.day, height: sizes.row - 1 };
  const workers = team.map(({ worker_id }) => worker_id);

  // The selected day comes into view with some of those before it.
  const place = days.indexOf(selected);
  useEffect(() => {
    scroll.current?.scrollTo({ x: Math.max(0, (place - 2) * sizes.day), animated: false });
  }, [days]);

  return (
    <View style={styles.grid}>
      <View style={[styles.names, { width: sizes.name }]}>
        {team.map(({ worker_id, name, inactive }) => (
          <View key={worker_id} style={[styles.name, { height: sizes.row }]}>
            <TrText numberOfLines={2} style={[styles.nameText, inactive && styles.inactive]}>
              {name}
            </TrText>
            <TrText style={styles.sum}>{withHours(totalOf(month, [worker_id], days))}</TrText>
          </View>
        ))}
        <View style={[styles.name, styles.quiet, { height: sizes.row }]}>
          <TrText style={styles.nameText}>{wt('hg.pj_day_total')}</TrText>
          <TrText style={styles.sum}>{withHours(totalOf(month, workers, days))}</TrText>
        </View>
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
              <View
                key={day}
                style={[
                  styles.ground,
                  { width: sizes.day, backgroundColor: day === selected ? W.progBg : groundOf(month, day) },
                ]}
              />
            ))}
          </View>
          {team.slice(0, count).map(worker => (
            <Row key={worker.worker_id} worker={worker} month={month} days={days} cells={cells} {...size} />
          ))}
          <View style={{ height: sizes.row * (team.length - count) }} />
          <View style={[styles.row, styles.totals, styles.quiet, { height: sizes.row }]}>
            {days.map(day => {
              const total = totalOf(month, workers, [day]);
              return (
                <TrText key={day} style={[styles.total, { width: sizes.day }]}>
                  {total ? hh(total) : ''}
                </TrText>
              );
            })}
          </View>
        </View>
      </Animated.ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', backgroundColor: W.pan },
  names: { borderRightWidth: 1, borderRightColor: W.fld },
  name: { justifyContent: 'center', paddingHorizontal: 8, borderBottomWidth: 1, borderBottomColor: W.ln },
  nameText: face(F.csb, 14, 16, W.ink),
  inactive: { color: W.mut },
  sum: face(F.cm, 13, 16, W.mut, true),
  row: { flexDirection: 'row' },
  ground: { borderRightWidth: 1, borderRightColor: W.ln },
  totals: { alignItems: 'center' },
  quiet: { backgroundColor: W.quiet },
  total: { ...face(F.cb, 15, 19, W.ink, true), textAlign: 'center' },
});
