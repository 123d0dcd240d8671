import type { RefObject } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { useKb } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { F, LINK_MARGIN } from '@/ui/theme';
import type { HomeData } from './records';

type Props = {
  home: HomeData;
  /** The blocks with what waits for the user. They stand further down: a press goes there. */
  waiting: RefObject<View | null>;
};

/** Which day it is, and how much waits for the user. */
export function DayLine({ home, waiting }: Props) {
  const { dow, date, kw, lead, show, today, approve, tasks } = home;
  const { reveal } = useKb();
  const due = show.today ? today : [];
  const isLate = due.some(({ bad }) => bad) || tasks.some(({ late }) => late);
  const hasWork = due.length + tasks.length + (show.approve ? approve.length : 0) > 0;
  return (
    <Pressable
      role={hasWork ? 'link' : undefined}
      disabled={!hasWork}
      hitSlop={LINK_MARGIN}
      onPress={() => reveal(0, waiting.current)}
    >
      <TrText style={WT.text}>
        {dow} {date} · <TrText style={styles.week}>{kw}</TrText> ·{' '}
        <TrText style={[hasWork && styles.work, isLate && styles.late]}>{lead}</TrText>
      </TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  week: { fontFamily: F.b, color: W.indT },
  work: { fontFamily: F.b, textDecorationLine: 'underline' },
  late: { color: W.red },
});
