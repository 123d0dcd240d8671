import { useState } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Icon } from './Icon';
import { Photo } from './Photo';
import { Txt } from './Txt';
import { C, S, touchMargin } from './theme';
import { useBusyPress } from './useBusyPress';
import { Viewer } from './Viewer';

type Thumb = {
  uri: string;
  /** Below the photo, in up to three short lines. */
  caption?: string;
  /** Taken without a connection, and still to be sent. */
  isWaiting?: boolean;
  /** Gives the photo a cross. A promise keeps that busy, and a failure is shown to the user. */
  onRemove?: () => unknown;
};

type Props = {
  photos: readonly Thumb[];
  /** The width of a picture. */
  size?: number;
};

/** A strip of photos; a tap shows one large. */
export function Thumbs({ photos, size = 84 }: Props) {
  const [openUri, setOpenUri] = useState<string | null>(null);
  if (!photos.length) return null;
  const height = Math.round(size * 0.75);
  const hasCrosses = photos.some(({ onRemove }) => onRemove);
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={[styles.strip, hasCrosses && styles.stripWithCrosses]}
        contentContainerStyle={[styles.photos, hasCrosses && styles.withCrosses]}
      >
        {/* The same photo may be there twice. */}
        {photos.map(({ uri, caption, isWaiting, onRemove }, place) => (
          <View key={place} style={{ width: size }}>
            <Photo uri={uri} w={size} h={height} onPress={() => setOpenUri(uri)} />
            {isWaiting && (
              <View
                accessible
                aria-label={t('Bağlantı gelince gönderilecek')}
                style={[styles.mark, { top: height - MARK - S.hair, left: S.hair }]}
              >
                <Icon name="clock" size={14} color={C.onInd} />
              </View>
            )}
            {onRemove && <Cross onPress={onRemove} />}
            {!!caption && (
              <Txt v="cap" numberOfLines={3}>
                {caption}
              </Txt>
            )}
          </View>
        ))}
      </ScrollView>
      <Viewer uri={openUri} onClose={() => setOpenUri(null)} />
    </>
  );
}

function Cross({ onPress }: { onPress: () => unknown }) {
  const { isBusy, press } = useBusyPress(onPress);
  return (
    <Pressable
      role="button"
      aria-label={t('Fotoğrafı kaldır')}
      aria-busy={isBusy}
      hitSlop={MARGIN}
      onPress={press}
      style={[styles.mark, styles.cross]}
    >
      {isBusy ? <ActivityIndicator size="small" color={C.onInd} /> : <Icon name="x" size={16} color={C.onInd} />}
    </Pressable>
  );
}

const MARK = 26;
const OVERLAP = 6;
const MARGIN = touchMargin(MARK);

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  photos: { gap: S.sm },
  // Room for the crosses and their touch margin, which the strip would cut off.
  stripWithCrosses: { marginTop: -MARGIN },
  withCrosses: { paddingTop: MARGIN + OVERLAP, paddingRight: OVERLAP },
  mark: {
    position: 'absolute',
    width: MARK,
    height: MARK,
    borderRadius: MARK / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: C.ind,
  },
  cross: { top: -OVERLAP, right: -OVERLAP },
});
