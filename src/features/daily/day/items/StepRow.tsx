import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { fromTo } from '@/core/texts';
import { percentText } from '@/core/written';
import { NumIn } from '@/kit/NumIn';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { DayStep } from '../records';
import type { ItemDeeds } from './itemDeeds';
import { wholePercent } from './itemRules';

const PERCENTS = [0, 25, 50, 75, 100].map(percent => [percent, `${percent}`] as const);

/** "von 40 % auf 60 %" */
export const changeText = (before: number, next: number) => fromTo(percentText(before), percentText(next));

type Props = {
  /** The key of the item. */
  item: string;
  step: DayStep;
  isWorked: boolean;
  /** How far it was, and how far it is now. */
  before: number;
  percent: number;
  canEdit: boolean;
  canProgress: boolean;
  deeds: ItemDeeds;
};

/** A step of a part: whether it was worked on, and how far it is. */
export const StepRow = memo(function StepRow(props: Props) {
  const { item, step, isWorked, before, percent, canEdit, canProgress, deeds } = props;
  const { key, name, color } = step;
  const setPercent = (value: number | '') => deeds.setPercent(item, key, Number(value));
  return (
    <View style={[styles.row, isWorked && styles.worked]}>
      <View style={styles.line}>
        <Pressable
          role="checkbox"
          aria-label={`${name} · ${wt('day.step_worked')}`}
          aria-checked={isWorked}
          disabled={!canEdit}
          onPress={() => deeds.toggleStep(item, key)}
          style={({ pressed }) => [styles.step, pressed && styles.pressed]}
        >
          <View
            style={[
              styles.box,
              { borderColor: color || NO_COLOUR },
              isWorked && { backgroundColor: color || NO_COLOUR },
            ]}
          >
            {isWorked && <WIcon name="check" size={16} color={W.onTone} />}
          </View>
          <View style={styles.texts}>
            <TrText style={isWorked ? WT.bodyB : WT.body}>{name}</TrText>
            {percent !== before && <TrText style={styles.change}>{changeText(before, percent)}</TrText>}
          </View>
        </Pressable>
        <NumIn
          width={52}
          value={percent}
          limit={wholePercent}
          disabled={!canProgress}
          a11y={`${name} %`}
          onChange={setPercent}
        />
        <TrText style={WT.note}>%</TrText>
      </View>
      {canProgress && <SegTabs full hint={name} options={PERCENTS} value={percent} onChange={setPercent} />}
    </View>
  );
});

const NO_COLOUR = '#5E6B7A';

const styles = StyleSheet.create({
  row: { gap: 4, padding: 8, borderWidth: 1, borderColor: W.ln2, borderRadius: W.r.ctl },
  worked: { borderColor: W.indT, backgroundColor: W.sel },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  step: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 10 },
  pressed: { opacity: 0.6 },
  box: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: W.r.ctl },
  texts: { flex: 1 },
  change: { ...WT.text, fontFamily: F.sb, color: W.prog },
});
