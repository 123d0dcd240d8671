import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { api } from '@/core/server/client';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { markThemeChosen, setTheme, THEMES, type Theme, themePref } from '@/ui/theme';
import { saveThemeServer, ThemeOptions } from './ThemeOptions';

/** Asked once on each phone, unless the user's account knows the answer. */
export function ThemeFirstRun({ onDone }: { onDone: () => void }) {
  const { me } = useSession();
  const insets = useSafeAreaInsets();
  const [busy, setBusy] = useState<Theme | ''>('');
  const stored = themePref() || 'auto';
  /** Until the user answers himself, or the screen goes. */
  const isOpen = useRef(true);

  useEffect(() => {
    isOpen.current = true;
    async function takeFromAccount() {
      const { me: account } = await api<{ me: { theme?: Theme } }>('/api/account.php?a=get');
      if (!isOpen.current || !account.theme || !THEMES.includes(account.theme)) return;
      await setTheme(account.theme);
      if (isOpen.current) onDone();
    }
    takeFromAccount().catch(() => {});
    return () => {
      isOpen.current = false;
    };
  }, []);

  async function pick(theme: Theme) {
    isOpen.current = false;
    setBusy(theme);
    await setTheme(theme, saveThemeServer());
    onDone();
  }

  async function skip() {
    isOpen.current = false;
    await markThemeChosen(stored);
    onDone();
  }

  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: insets.top + 32, paddingBottom: insets.bottom + 16 }]}
    >
      <TrText role="heading" style={WT.h1}>
        {t('Görünüm')}
      </TrText>
      <TrText style={WT.body}>
        {t('Uygulama hangi renklerle açılsın? Sonra Ayarlar › Görünüm bölümünden değiştirebilirsiniz.')}
      </TrText>
      <Panel>
        <ThemeOptions value={busy || stored} busy={busy} onPick={pick} />
      </Panel>
      <Button kind="ghost" title={t('Şimdilik geç')} onPress={skip} />
      <TrText style={[WT.cap, styles.user]}>{me?.user.name}</TrText>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: W.grd },
  content: { alignSelf: 'center', width: '100%', maxWidth: 520, gap: 14, padding: 16 },
  user: { textAlign: 'center' },
});
