import { useContext } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { t } from '@/core/texts';
import { IconBtn } from './Btn';
import { Overlay } from './Overlay';
import { Txt } from './Txt';
import { C, S } from './theme';
import { useBrokenPicture } from './useBrokenPicture';

type Props = { uri: string | null | undefined; onClose: () => void };

/** A photo over the whole window, as long as there is a `uri`. */
export const Viewer = ({ uri, onClose }: Props) => uri && <OpenViewer uri={uri} onClose={onClose} />;

function OpenViewer({ uri, onClose }: { uri: string; onClose: () => void }) {
  const { isBroken, onError } = useBrokenPicture(uri);
  const top = useContext(SafeAreaInsetsContext)?.top ?? 0;
  return (
    <Overlay color="rgba(14,8,40,0.96)" onClose={onClose}>
      <View style={styles.middle}>
        {isBroken ? (
          <Txt style={styles.message}>{t('Fotoğraf açılamadı.')}</Txt>
        ) : (
          <Image
            key={uri}
            source={{ uri }}
            resizeMethod="resize"
            resizeMode="contain"
            onError={onError}
            style={styles.picture}
          />
        )}
      </View>
      <IconBtn kind="onInd" icon="x" a11y={t('Kapat')} onPress={onClose} style={[styles.close, { top: top + 8 }]} />
    </Overlay>
  );
}

const styles = StyleSheet.create({
  // A tap on the picture reaches the layer below, which closes it.
  middle: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  picture: { width: '100%', height: '82%' },
  message: { color: C.onInd2, textAlign: 'center', paddingHorizontal: S.lg },
  close: { position: 'absolute', right: S.md },
});
