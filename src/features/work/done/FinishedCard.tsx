import { Pressable, StyleSheet, View } from 'react-native';
import { dotted } from '@/core/texts';
import { CheckBox } from '@/kit/Check';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { workPercent } from '../units/prefs';

type Props = {
  unit: WorkUnit;
  isSelected: boolean;
  /** Without it the part has no box. */
  onSelect?: () => void;
  onOpen: () => void;
};

/** A finished part on one line: the others are what people come for. */
export const FinishedCard = ({ unit: { no, name }, isSelected, onSelect, onOpen }: Props) => (
  <View style={[styles.card, isSelected && styles.selected]}>
    {onSelect && (
      <Pressable role="checkbox" aria-checked={isSelected} aria-label={no} onPress={onSelect} style={styles.tick}>
        <CheckBox isOn={isSelected} />
      </Pressable>
    )}
    <Pressable role="button" aria-expanded={false} onPress={onOpen} style={[styles.part, onSelect && styles.beside]}>
      <TrText numberOfLines={1} style={[WT.text, styles.name]}>
        {dotted(no, name)}
      </TrText>
      <TrText style={[WT.bodyB, styles.done]}>{workPercent(100)}</TrText>
      <WIcon name="chev-down" size={16} color={W.mut} />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  selected: { borderColor: W.indT },
  tick: { width: CONTROL, alignItems: 'center', justifyContent: 'center' },
  part: { flex: 1, minHeight: CONTROL, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  beside: { paddingLeft: 4 },
  name: { flex: 1 },
  done: { color: W.ok },
});
