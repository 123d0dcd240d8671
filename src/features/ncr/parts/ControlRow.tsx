import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { NcrPart } from '../records';
import { PartTick } from './PartTick';
import { StatePill } from './StatePill';

type Props = {
  part: NcrPart;
  isRejected: boolean;
  isSelected: boolean;
  /** Missing where nothing can be done with a selection. */
  onSelect?: (id: number) => void;
  onOpen: (id: number) => void;
};

export const ControlRow = memo(function ControlRow({ part, isRejected, isSelected, onSelect, onOpen }: Props) {
  const { id, label, profile, note, photos } = part;
  const about = dotted(profile, note);
  return (
    <View style={styles.row}>
      {onSelect && <PartTick label={label} isOn={isSelected} onPress={() => onSelect(id)} />}
      <Pressable
        role="button"
        onPress={() => onOpen(id)}
        style={({ pressed }) => [styles.part, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TrText style={styles.mark}>{label}</TrText>
          {!!about && (
            <TrText numberOfLines={1} style={WT.note}>
              {about}
            </TrText>
          )}
        </View>
        {isRejected && <StatePill kind="rej" text={wt('ncr.ps.rej')} />}
        {photos.length > 0 && <TrText style={WT.cap}>{`${wt('ncr.photos')}: ${photos.length}`}</TrText>}
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  part: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 54, paddingVertical: 8 },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1, gap: 1 },
  mark: { ...WT.bodyB, fontSize: 18, lineHeight: 23 },
});
