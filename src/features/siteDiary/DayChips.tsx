import { useEffect, useRef } from 'react';
import { type LayoutRectangle, Pressable, ScrollView, StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { DiaryDay } from './records';
import { kgText, noonOf, shortDay } from './rules';

type Props = { days: readonly DiaryDay[]; today: string; shown: string; onChange: (date: string) => void };

/** The days of the week, and what each was like. */
export function DayChips({ days, today, shown, onChange }: Props) {
  const line = useRef<ScrollView>(null);
  const places = useRef(new Map<string, LayoutRectangle>()).current;

  function showChosen() {
    const { x = 0, width = 0 } = places.get(shown) ?? {};
    line.current?.scrollTo({ x: Math.max(0, x - width / 2), animated: false });
  }
  // It may have been chosen further down the page.
  useEffect(showChosen, [shown]);

  return (
    <ScrollView
      ref={line}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={styles.days}
    >
      {days.map(day => {
        const { date, n, mount } = day;
        const isShown = date === shown;
        const noon = noonOf(day);
        return (
          <Pressable
            key={date}
            role="button"
            aria-selected={isShown}
            onPress={() => onChange(date)}
            onLayout={({ nativeEvent: { layout } }) => {
              places.set(date, layout);
              if (isShown) showChosen();
            }}
            style={({ pressed }) => [
              styles.day,
              date === today && styles.today,
              pressed && styles.pressed,
              isShown && styles.shown,
            ]}
          >
            <TrText style={[WT.bodyB, isShown && styles.onShown]}>{shortDay(day)}</TrText>
            <TrText numberOfLines={2} style={[WT.cap, isShown && styles.subOnShown]}>
              {dotted(
                noon && wt(`dy.wx.${noon.s}`),
                wt('dy.n_people', { n: toNumber(n) }),
                toNumber(mount) !== 0 && wt('dy.mount_short', { k: kgText(mount) }),
              )}
            </TrText>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  line: { flexGrow: 0 },
  days: { gap: 6 },
  day: {
    width: 132 * letterScale(),
    minHeight: 64,
    gap: 2,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  today: { borderColor: W.acc },
  pressed: { backgroundColor: W.press },
  shown: { borderColor: W.ind, backgroundColor: W.ind },
  onShown: { color: W.onInd },
  subOnShown: { color: W.onInd2 },
});
