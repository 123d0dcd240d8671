import { useContext, useState } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Btn } from '@/ui/Btn';
import { TrText } from '@/ui/TrText';
import { C, F, face, MENU } from '@/ui/theme';
import { captionOf, type Known } from './captions';
import { FullPhoto } from './FullPhoto';
import { PhotoFacts } from './PhotoFacts';
import type { PhotoRow } from './records';

/** What was opened: a list of photos, the place of one of them, and what was known of their records then. */
export type Viewing = { photos: PhotoRow[]; at: number; known: Known };

type Props = Viewing & { pid: number; onClose: () => void };

/** One photo over the whole screen, with what belongs to it; the others of its list are a swipe away. */
export function Lightbox({ pid, photos, at, known, onClose }: Props) {
  const [index, setIndex] = useState(at);
  const { height } = useWindowDimensions();
  const edges = useContext(SafeAreaInsetsContext);
  const photo = photos[index];
  if (!photo) return null;

  function move(step: number) {
    if (photos[index + step]) setIndex(index + step);
  }

  return (
    <Modal
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={onClose}
      aria-label={wt('fo.photo')}
    >
      <View style={[styles.screen, { paddingTop: edges?.top }]}>
        <View style={styles.bar}>
          <TrText style={styles.place}>
            {numberText(index + 1)} / {numberText(photos.length)}
          </TrText>
          <Btn small kind="onInd" icon="x" title={wt('fo.close')} onPress={onClose} />
        </View>
        <FullPhoto pid={pid} photo={photo.k} label={captionOf(photo, known)} onMove={move} />
        <View style={[styles.panel, { maxHeight: height * 0.4, paddingBottom: edges?.bottom }]}>
          <PhotoFacts photo={photo} known={known} pid={pid} onLeave={onClose} />
          <View style={styles.steps}>
            <Btn title={wt('fo.prev')} disabled={index === 0} onPress={() => move(-1)} style={styles.step} />
            <Btn
              title={wt('fo.next')}
              disabled={index === photos.length - 1}
              onPress={() => move(1)}
              style={styles.step}
            />
          </View>
        </View>
      </View>
    </Modal>
  );
}

// Dark in both themes: a photo is looked at, not the screen around it.
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: MENU.bg },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingRight: 8,
    paddingVertical: 6,
  },
  place: face(F.sb, 16, 22, MENU.txt, true),
  panel: { backgroundColor: C.pan },
  steps: { flexDirection: 'row', gap: 10, paddingHorizontal: 16, paddingVertical: 10 },
  step: { flex: 1 },
});
