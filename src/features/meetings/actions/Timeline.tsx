import { memo, useMemo, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { fmtD, fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { kindOf } from '../../tasks/base/MeetingLink';
import { useHost } from '../host';
import type { Meeting } from '../records';
import { timelineOf } from '../rules';

type Props = { chosen: number; onChoose: (id: number) => void };

/** All meetings around today, and what is left of each. A press shows the tasks of that one alone. */
export const Timeline = memo(function Timeline({ chosen, onChoose }: Props) {
  const { data: boot } = useHost();
  const { meetings, today } = boot;
  const { sorted, past } = useMemo(() => timelineOf(meetings, today), [meetings, today]);
  const line = useRef<ScrollView>(null);
  if (!sorted.length) return null;
  const cell = (meeting: Meeting, isAhead: boolean) => (
    <Cell
      key={meeting.id}
      meeting={meeting}
      isAhead={isAhead}
      isChosen={meeting.id === chosen}
      onPress={() => onChoose(meeting.id)}
    />
  );
  return (
    <View style={styles.band}>
      <TrText style={[WT.cap, styles.caption]}>{wt('meet.line_cap')}</TrText>
      <ScrollView ref={line} horizontal keyboardShouldPersistTaps="handled" showsHorizontalScrollIndicator={false}>
        {sorted.slice(0, past).map(meeting => cell(meeting, false))}
        <View
          // The last meetings and the next ones matter, not those of last year.
          onLayout={({ nativeEvent: { layout } }) =>
            line.current?.scrollTo({ x: Math.max(0, layout.x - 3 * WIDTH), animated: false })
          }
          style={styles.today}
        >
          <TrText style={[WT.cap, styles.on]}>{`${wt('meet.today')}\n${fmtDM(today)}`}</TrText>
        </View>
        {sorted.slice(past).map(meeting => cell(meeting, true))}
      </ScrollView>
    </View>
  );
});

type CellProps = { meeting: Meeting; isAhead: boolean; isChosen: boolean; onPress: () => void };

function Cell({ meeting, isAhead, isChosen, onPress }: CellProps) {
  const { open, late } = useHost().index.leftOf(meeting);
  const m = dotted(meeting.no, kindOf(meeting), fmtD(meeting.date));
  const l = late ? wt('meet.line_tip_late', { n: late }) : '';
  return (
    <Pressable
      role="button"
      aria-selected={isChosen}
      aria-label={wt('meet.line_tip', { m, n: open, l })}
      onPress={onPress}
      style={({ pressed }) => [styles.cell, (pressed || isChosen) && styles.chosen, isAhead && styles.ahead]}
    >
      <TrText style={[WT.cap, styles.on]}>{fmtDM(meeting.date)}</TrText>
      <TrText style={[styles.no, styles.on]}>{meeting.no}</TrText>
      <View style={[styles.count, open > 0 && styles.open, late > 0 && styles.late]}>
        <TrText style={[WT.cap, late > 0 ? styles.onLate : styles.on]}>{open}</TrText>
      </View>
    </Pressable>
  );
}

const WIDTH = Math.round(62 * letterScale());

const styles = StyleSheet.create({
  band: { padding: 8, gap: 4, borderRadius: W.r.frame, backgroundColor: W.ind },
  caption: { paddingHorizontal: 6, color: W.onInd },
  on: { color: W.onInd, textAlign: 'center' },
  onLate: { color: W.onTone, textAlign: 'center' },
  cell: { width: WIDTH, alignItems: 'center', gap: 2, paddingVertical: 6, borderRadius: W.r.ctl },
  chosen: { backgroundColor: W.prog },
  ahead: { opacity: 0.75 },
  no: { fontFamily: F.csb, fontSize: 15, lineHeight: 19 },
  count: { minWidth: 24, paddingHorizontal: 5, borderWidth: 1, borderColor: 'transparent', borderRadius: W.r.tag },
  open: { borderColor: W.onInd },
  late: { borderColor: W.red, backgroundColor: W.red },
  today: {
    justifyContent: 'center',
    paddingHorizontal: 8,
    marginHorizontal: 4,
    borderLeftWidth: 2,
    borderStyle: 'dashed',
    borderColor: W.onInd,
  },
});
