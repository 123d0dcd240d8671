import { type ErrorBoundaryProps, type Href, router, usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { hookErrors, logAppError } from '@/core/errorLog';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import * as updates from '@/platform/updates';
import { TrText } from '@/ui/TrText';

hookErrors();

/** Stands in the place of a screen that failed. Its colours are its own: it must work whatever broke. */
export function AppErrorView({ error, retry, onSignOut }: ErrorBoundaryProps & { onSignOut?: () => void }) {
  // Where it happened, also when the user goes on and comes back.
  const [path] = useState(usePathname());
  useEffect(() => logAppError(error, path), [error, path]);

  /** The browser loads each screen's file when it first opens, and once it failed never again on the same page. */
  const tryAgain = () => (error.name === 'AsyncRequireError' ? updates.reload() : retry());

  function goHome() {
    try {
      router.replace('/' as Href);
    } catch {
      // Without a stack there is still the screen to draw again.
    }
    retry();
  }

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <TrText role="heading" style={styles.title}>
        {t('Bu ekran açılamadı')}
      </TrText>
      <TrText style={styles.text}>
        {t('Hata kaydedildi ve bize iletildi. Tekrar deneyin ya da ana ekrana dönün.')}
      </TrText>
      <TrText selectable style={styles.detail}>
        {path} · {messageOf(error).slice(0, 300)}
      </TrText>
      <View style={styles.buttons}>
        <Pressable role="button" onPress={tryAgain} style={[styles.button, styles.dark]}>
          <TrText style={[styles.label, styles.onDark]}>{t('Tekrar dene')}</TrText>
        </Pressable>
        <Pressable role="button" onPress={goHome} style={styles.button}>
          <TrText style={styles.label}>{t('Ana ekrana dön')}</TrText>
        </Pressable>
        {onSignOut && (
          <Pressable role="button" onPress={onSignOut} style={styles.button}>
            <TrText style={styles.label}>{t('Çıkış yap')}</TrText>
          </Pressable>
        )}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F2F1EE' },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  title: { fontSize: 20, lineHeight: 26, fontWeight: '700', color: '#1E1D1B', textAlign: 'center' },
  text: { fontSize: 16, lineHeight: 22, color: '#1E1D1B', textAlign: 'center' },
  detail: { fontSize: 12, lineHeight: 16, color: '#5C5A55', textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, marginTop: 8 },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: '#1E1D1B',
    borderRadius: 4,
    backgroundColor: '#FFFFFF',
  },
  dark: { backgroundColor: '#1E1D1B' },
  label: { fontSize: 16, fontWeight: '600', color: '#1E1D1B' },
  onDark: { color: '#FFFFFF' },
});
