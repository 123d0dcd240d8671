import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { CheckBox } from '@/kit/Check';
import { Tag } from '@/kit/Tag';
import { CONTROL, W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { StagePart } from './records';

type Props = {
  part: StagePart;
  type: string;
  /** Its stage exists. */
  isKnown: boolean;
  isOn: boolean;
  /** The same function each time, so that a press draws one row again. Missing where the user may only read. */
  onPress?: (part: StagePart) => void;
};

export const PartRow = memo(function PartRow({ part, type, isKnown, isOn, onPress }: Props) {
  const { isGroup, mark, descr, profile, assembly, zone, kg, stage, members } = part;
  const facts = [profile !== descr && profile, assembly, zone, type, `${numberText(kg)} kg`, percentText(part.pct, 1)];
  return (
    <Pressable
      role={onPress && 'checkbox'}
      aria-checked={onPress && isOn}
      disabled={!onPress}
      onPress={() => onPress?.(part)}
      style={({ pressed }) => [styles.row, isOn && styles.chosen, pressed && styles.pressed]}
    >
      {onPress && <CheckBox isOn={isOn} />}
      <View style={styles.texts}>
        <View style={styles.head}>
          <TrText style={[WT.bodyB, styles.mark]}>{mark || '—'}</TrText>
          <View aria-label={`${wt('asm.p_c_stage')}: ${isKnown ? stage : wt('asm.p_st_none')}`}>
            <Tag text={stage || wt('asm.p_st_none')} tone={isKnown ? '' : 'mut'} />
          </View>
        </View>
        <TrText style={WT.text}>{dotted(descr, isGroup && wt('asm.p_group', { n: numberText(members) }))}</TrText>
        <TrText style={WT.note}>{dotted(...facts)}</TrText>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: CONTROL,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  chosen: { backgroundColor: W.sel },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { flex: 1 },
});
