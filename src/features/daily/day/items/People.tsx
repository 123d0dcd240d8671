import { memo, useDeferredValue, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { WIcon, type WIconName } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import { shortHours } from '../dayForm';
import { useDayHost } from '../host';
import type { DayWorker } from '../records';
import type { ItemDeeds } from './itemDeeds';

/** Who worked on an item, and how long; a press puts someone on it or takes him off. */
export function People({ item, deeds }: { item: string; deeds: ItemDeeds }) {
  const { crew, canEdit, ...host } = useDayHost();
  // What changes for everyone doesn't hold up the next tap.
  const form = useDeferredValue(host.form);
  const [isAll, setAll] = useState(false);
  const present = crew.filter(({ worker_id }) => worker_id in form.work);
  const shown = isAll || !present.length ? crew : present;
  const count = useGrow(shown.length, 12, 12);
  if (!crew.length) return <TrText style={WT.cap}>{wt('day.no_team')}</TrText>;
  return (
    <View style={styles.people}>
      {shown.slice(0, count).map(worker => (
        <Person
          key={worker.worker_id}
          item={item}
          worker={worker}
          hours={form.alloc[worker.worker_id]?.[item]}
          canEdit={canEdit}
          deeds={deeds}
        />
      ))}
      {canEdit && shown.length < crew.length && (
        <Chip icon="plus" text={wt('day.others')} isDashed onPress={() => setAll(true)} />
      )}
    </View>
  );
}

type PersonProps = {
  item: string;
  worker: DayWorker;
  /** Missing when he didn't work on it. */
  hours?: number;
  canEdit: boolean;
  deeds: ItemDeeds;
};

const Person = memo(function Person({ item, worker, hours, canEdit, deeds }: PersonProps) {
  const isOn = hours !== undefined;
  return (
    <Chip
      icon={isOn ? 'check' : undefined}
      text={isOn ? `${worker.name}  ${shortHours(hours)}` : worker.name}
      isOn={isOn}
      onPress={canEdit ? () => deeds.toggleWorker(item, worker) : undefined}
    />
  );
});

type ChipProps = { icon?: WIconName; text: string; isOn?: boolean; isDashed?: boolean; onPress?: () => unknown };

function Chip({ icon, text, isOn = false, isDashed, onPress }: ChipProps) {
  const { press } = useBusyPress(onPress, { disabled: !onPress });
  return (
    <Pressable
      role="button"
      aria-selected={isOn}
      aria-disabled={!onPress}
      hitSlop={4}
      onPress={press}
      style={({ pressed }) => [
        styles.chip,
        isOn && styles.on,
        isDashed && styles.dashed,
        pressed && !!onPress && styles.pressed,
      ]}
    >
      {icon && <WIcon name={icon} size={15} color={isOn ? W.onInd : W.mut} />}
      <TrText numberOfLines={1} style={[styles.text, isOn && styles.onText]}>
        {text}
      </TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  people: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    maxWidth: '100%',
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: 20,
    backgroundColor: W.pan,
  },
  on: { borderColor: W.ind, backgroundColor: W.ind },
  dashed: { borderStyle: 'dashed' },
  pressed: { opacity: 0.6 },
  text: { ...face(F.csb, 14, 18, W.ink, true), flexShrink: 1 },
  onText: { color: W.onInd },
});
