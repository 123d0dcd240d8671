import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { useLive } from '@/core/liveStore';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { ProgBar } from '@/kit/ProgBar';
import { Txt } from '@/ui/Txt';
import { C, RAD, S } from '@/ui/theme';
import { photoProgress } from './loadPhotos';

/** A document with a few photos is there before anyone wonders. */
const SHOWN_AFTER_MS = 400;

/** Tells how far a document's photos are, over everything else. It stands once, beside the app's screens. */
export function PhotoProgress() {
  const progress = useLive(photoProgress);
  const [isDue, setDue] = useState(false);
  const isLoading = progress !== null;

  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setDue(true), SHOWN_AFTER_MS);
    return () => {
      clearTimeout(timer);
      setDue(false);
    };
  }, [isLoading]);

  if (!progress || !isDue) return null;
  const { done, total, skipRest } = progress;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="fade" onRequestClose={() => {}}>
      <View style={styles.layer}>
        <View role="alert" style={styles.box}>
          <Txt v="title">{t('Fotoğraflar belgeye ekleniyor…')}</Txt>
          <ProgBar pct={(done / total) * 100} text={`${done} / ${total}`} />
          <Button title={t('Kalan fotoğraflar olmadan devam et')} onPress={skipRest} />
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center', padding: S.lg, backgroundColor: C.scrim },
  box: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 420,
    gap: S.lg,
    padding: S.lg,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.frame,
  },
});
