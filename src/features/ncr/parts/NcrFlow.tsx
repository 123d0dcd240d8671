import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { NCR_FLOW, type NcrStep } from '../model/tables';
import type { NcrFlowProps } from '../pieces';
import type { NcrMulti } from '../records';
import { placeOf } from '../sheet/rules';

/** The way of a record, with the step where it stands and the one that is looked at. */
export function NcrFlow({ record: { status, multi }, step, onStep }: NcrFlowProps) {
  const current = placeOf(status);
  return (
    <Row style={{ alignItems: 'stretch' }}>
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
    </Row>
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
      <View style={styles.texts}>
        <TrText style={WT.cond}>{wt(`ncr.fl.${step}`)}</TrText>
        <TrText style={WT.cap}>{wt(`ncr.fl.${step}_s`)}</TrText>
        {isCurrent && <TrText style={styles.now}>{wt('ncr.fl_cur')}</TrText>}
        {!!checked && <TrText style={styles.checked}>{checked}</TrText>}
      </View>
    </Pressable>
  );
}

const BADGE = 24;

const styles = StyleSheet.create({
  // The padding makes up for the thicker line, so that nothing moves.
  card: {
    flexGrow: 1,
    flexBasis: 150,
    flexDirection: 'row',
    gap: 8,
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
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: BADGE / 2,
  },
  texts: { flex: 1, gap: 2 },
  done: { borderColor: W.ok, backgroundColor: W.ok },
  number: face(F.cb, 14, 18, W.mut, true),
  doneNumber: { color: W.onTone },
  now: face(F.csb, 13, 17, W.indT),
  checked: face(F.csb, 13, 17, W.ok, true),
});
