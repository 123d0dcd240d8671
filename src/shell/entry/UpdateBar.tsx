import { useEffect, useState } from 'react';
import { AppState, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/core/texts';
import * as updates from '@/platform/updates';
import { TrText } from '@/ui/TrText';
import { C, F, reloadApp, S } from '@/ui/theme';

const PAUSE_MS = 10 * 60_000;

/** Looks for a new version when the app comes to the front, and offers to start it once it is there. */
export function UpdateBar() {
  const [isReady, setReady] = useState(false);
  const insets = useSafeAreaInsets();

  useEffect(() => {
    if (!updates.isEnabled) return;
    let checkedAt = 0;
    async function check() {
      if (Date.now() - checkedAt < PAUSE_MS) return;
      checkedAt = Date.now();
      if (await updates.download().catch(() => false)) setReady(true);
    }
    check();
    const subscription = AppState.addEventListener('change', state => state === 'active' && check());
    return () => subscription.remove();
  }, []);

  if (!isReady) return null;
  return (
    <View role="alert" style={[styles.bar, { paddingTop: insets.top + 6 }]}>
      <TrText style={styles.text}>{t('Yeni sürüm hazır')}</TrText>
      <Pressable
        role="button"
        onPress={() => reloadApp(t('Yeni sürüm, bağlantı gelince başlatılabilir.'))}
        style={styles.button}
      >
        <TrText style={styles.label}>{t('Yenile')}</TrText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: S.md,
    paddingHorizontal: S.lg,
    paddingBottom: 6,
    backgroundColor: C.ink,
  },
  // In the dark theme the bar is light: the ground's colour is readable on it in both.
  text: { flex: 1, fontFamily: F.sb, fontSize: 15, lineHeight: 20, color: C.grd },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: S.lg, borderRadius: 4, backgroundColor: C.grd },
  label: { fontFamily: F.sb, fontSize: 15, lineHeight: 20, color: C.ink },
});
