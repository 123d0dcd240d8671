import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { NCR_FLOW, type NcrStep } from '../model/tables';
import type { NcrFlowProps } from '../pieces';
import type { NcrMulti } from '../records';
import { placeOf } from '../sheet/rules';

/** The way of a record, with the step where it stands and the one that is looked at. */
export function NcrFlow({ record: { status, multi }, step, onStep }: NcrFlowProps) {
  const strip = useRef<ScrollView>(null);
  const current = placeOf(status);
  // The last two don't fit on a narrow phone.
  const showCurrent = () => strip.current?.scrollTo({ x: (current - 1) * (WIDTH + GAP), animated: false });
  return (
    <ScrollView
      ref={strip}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={showCurrent}
      style={styles.strip}
      contentContainerStyle={styles.cards}
    >
      {NCR_FLOW.map((each, place) => (
        <StepCard
          key={each}
          step={each}
          number={place + 1}
          isDone={place < current || status === 'closed'}
          isCurrent={place === current}
          isShown={each === step}
          checked={each === 'verified' ? checkedIn(multi) : ''}
          onPress={() => onStep(each)}
        />
      ))}
    </ScrollView>
  );
}

function checkedIn(multi: NcrMulti | null | undefined): string {
  if (!multi?.parts.length) return '';
  const { parts, checked_n = 0, state_n } = multi;
  return dotted(
    wt('ncr.ck_n', { a: checked_n, n: parts.length }),
    !!state_n.wait && wt('ncr.ck_wait_n', { n: state_n.wait }),
  );
}

type CardProps = {
  step: NcrStep;
  number: number;
  isDone: boolean;
  isCurrent: boolean;
  isShown: boolean;
  checked: string;
  onPress(): void;
};

function StepCard({ step, number, isDone, isCurrent, isShown, checked, onPress }: CardProps) {
  return (
    <Pressable
      role="button"
      aria-selected={isShown}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        isCurrent && styles.current,
        isShown && styles.shown,
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.badge, isDone && styles.done]}>
        <TrText style={[styles.number, isDone && styles.doneNumber]}>{number}</TrText>
      </View>
      <TrText style={WT.cond}>{wt(`ncr.fl.${step}`)}</TrText>
      <TrText numberOfLines={3} style={WT.cap}>
        {wt(`ncr.fl.${step}_s`)}
      </TrText>
      {isCurrent && <TrText style={styles.now}>{wt('ncr.fl_cur')}</TrText>}
      {!!checked && <TrText style={styles.checked}>{checked}</TrText>}
    </Pressable>
  );
}

const WIDTH = 132;
const GAP = 8;
const BADGE = 24;

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  cards: { gap: GAP },
  // The padding makes up for the thicker line, so that nothing moves.
  card: {
    width: WIDTH,
    gap: 2,
    padding: 10,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  current: { backgroundColor: W.quiet },
  shown: { padding: 9, borderWidth: 2, borderColor: W.ink },
  pressed: { backgroundColor: W.press },
  badge: {
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 4,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: BADGE / 2,
  },
  done: { borderColor: W.ok, backgroundColor: W.ok },
  number: face(F.cb, 14, 18, W.mut, true),
  doneNumber: { color: W.onTone },
  now: face(F.csb, 13, 17, W.indT),
  checked: face(F.csb, 13, 17, W.ok, true),
});
