import { Image, Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { C, RAD } from '@/ui/theme';

type Props = {
  /** Data addresses; an empty text is a free slot. */
  list: readonly string[];
  onRemove: (position: number) => void;
  onAdd: (position: number) => void;
  max: number;
  /** Every photo has a place of its own, such as before and after: free slots are filled where they are. */
  slots?: boolean;
};

export function DataPhotos({ list, onRemove, onAdd, max, slots }: Props) {
  return (
    <View style={styles.row}>
      {list.map((uri, i) =>
        uri ? (
          <View key={i} style={styles.tile}>
            <Image source={{ uri }} resizeMethod="resize" resizeMode="cover" style={StyleSheet.absoluteFill} />
            <Pressable
              role="button"
              aria-label={t('Fotoğrafı kaldır')}
              onPress={() => onRemove(i)}
              style={styles.corner}
            >
              <View style={styles.cross}>
                <WIcon name="x" size={13} color={C.onInd} />
              </View>
            </Pressable>
          </View>
        ) : (
          slots && <AddTile key={i} onPress={() => onAdd(i)} />
        ),
      )}
      {!slots && list.length < max && <AddTile onPress={() => onAdd(list.length)} />}
    </View>
  );
}

const AddTile = ({ onPress }: { onPress: () => void }) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.tile, styles.free, pressed && styles.pressed]}
  >
    <TrText style={WT.note}>{t('+ Foto')}</TrText>
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: {
    width: 96,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.ctl,
    backgroundColor: C.quiet,
  },
  free: { borderStyle: 'dashed', borderColor: C.fld },
  pressed: { backgroundColor: C.press },
  // A full touch target within the photo, which cuts off whatever reaches beyond it.
  corner: { position: 'absolute', top: 0, right: 0, width: 44, height: 44, alignItems: 'flex-end', padding: 3 },
  cross: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: 'rgba(27,24,48,0.75)',
  },
});
