import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Icon } from './Icon';
import { Photo } from './Photo';
import { C, S } from './theme';
import { Viewer } from './Viewer';

type Props = {
  uris: string[];
  /** The width of a picture. */
  size?: number;
  /** Gets the position: the same photo may be there twice. */
  onRemove?: (position: number) => void;
};

/** A strip of photos; a tap shows one large. */
export function Thumbs({ uris, size = 84, onRemove }: Props) {
  const [openUri, setOpenUri] = useState<string | null>(null);
  if (!uris.length) return null;
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={[styles.strip, onRemove && styles.stripWithCrosses]}
        contentContainerStyle={[styles.photos, onRemove && styles.withCrosses]}
      >
        {uris.map((uri, position) => (
          <View key={position}>
            <Photo uri={uri} w={size} h={Math.round(size * 0.75)} onPress={() => setOpenUri(uri)} />
            {onRemove && (
              <Pressable
                role="button"
                aria-label={t('Fotoğrafı kaldır')}
                hitSlop={MARGIN}
                onPress={() => onRemove(position)}
                style={styles.cross}
              >
                <Icon name="x" size={16} color={C.onInd} />
              </Pressable>
            )}
          </View>
        ))}
      </ScrollView>
      <Viewer uri={openUri} onClose={() => setOpenUri(null)} />
    </>
  );
}

const OVERLAP = 6;
const MARGIN = 10;

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  photos: { gap: S.sm },
  // Room for the crosses and their touch margin, which the strip would cut off.
  stripWithCrosses: { marginTop: -MARGIN },
  withCrosses: { paddingTop: MARGIN + OVERLAP, paddingRight: OVERLAP },
  cross: {
    position: 'absolute',
    top: -OVERLAP,
    right: -OVERLAP,
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: C.ind,
  },
});
