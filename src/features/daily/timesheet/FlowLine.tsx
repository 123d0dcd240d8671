import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Row } from '@/kit/Row';
import { CONTROL, W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { Sheet } from './useTimesheet';

/** A foreman's evening: first what was done, then who was there. */
export function FlowLine({ pid, month, day, show }: Sheet) {
  const { area, screen } = month;
  return (
    <Row>
      {screen?.work && (
        <Step
          n={1}
          title={wt('hg.nav_yapilan_is')}
          onPress={() => openHref(`/work_done.php?pid=${pid}&date=${day}&area=${area}`)}
        />
      )}
      <Step n={2} title={wt('hg.flow_hours')} isActive onPress={() => show({ view: 'week' })} />
    </Row>
  );
}

type StepProps = { n: number; title: string; isActive?: boolean; disabled?: boolean; onPress?: () => void };

export const Step = ({ n, title, isActive, disabled, onPress }: StepProps) => (
  <Pressable
    role="link"
    aria-current={isActive ? 'step' : undefined}
    disabled={disabled}
    onPress={onPress}
    style={[styles.step, isActive && styles.active]}
  >
    <View style={[styles.badge, isActive && styles.activeBadge]}>
      <TrText style={[WT.cond, isActive && styles.onBadge]}>{n}</TrText>
    </View>
    <TrText style={WT.cond}>{title}</TrText>
  </Pressable>
);

const styles = StyleSheet.create({
  step: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: CONTROL,
    paddingLeft: 9,
    paddingRight: 16,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: CONTROL / 2,
    backgroundColor: W.pan,
  },
  active: { borderColor: W.indT },
  badge: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: W.ln2,
  },
  activeBadge: { backgroundColor: W.ind },
  onBadge: { fontFamily: F.cb, color: W.onInd },
});
