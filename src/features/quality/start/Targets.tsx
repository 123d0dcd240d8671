import { memo } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import type { ChosenPart } from '@/features/ncr/create/form';
import { W, WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { partKey } from './assignment';

type Props = {
  targets: readonly ChosenPart[];
  onRemove: (part: ChosenPart) => void;
};

/** The chosen parts; a press takes one out. */
export const Targets = memo(function Targets({ targets, onRemove }: Props) {
  const shown = useGrow(targets.length);
  if (!targets.length) return null;
  return (
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={styles.chips}
    >
      {targets.slice(0, shown).map(part => (
        <Pressable
          key={partKey(part)}
          role="button"
          aria-label={`${part.label}: ${t('Kaldır')}`}
          hitSlop={4}
          onPress={() => onRemove(part)}
          style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
        >
          <TrText numberOfLines={1} style={[WT.text, styles.label]}>
            {part.label}
          </TrText>
          <WIcon name="x" size={14} color={W.mut} />
        </Pressable>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  list: { flexGrow: 0, maxHeight: 200 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    maxWidth: '100%',
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.chip,
  },
  pressed: { backgroundColor: W.press },
  label: { flexShrink: 1 },
});
