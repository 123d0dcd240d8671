import { Pressable, StyleSheet, View } from 'react-native';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { W, WT } from '@/kit/tables';
import { colorsFor } from '@/ui/colors';
import { TrText } from '@/ui/TrText';
import type { Theme } from '@/ui/theme';

export const THEME_OPTS: [Theme, string][] = [
  ['light', 'Aydınlık'],
  ['dark', 'Karanlık'],
  ['auto', 'Cihazın ayarına göre'],
];

/** For `setTheme`: keeps the choice in the user's account as well. */
export const saveThemeServer = () => (theme: Theme) => api('/api/account.php?a=theme', { theme });

type Props = {
  value: Theme;
  onPick: (theme: Theme) => void;
  /** The choice being saved. */
  busy?: Theme | '';
};

/** The themes, each with a small screen in its colours. */
export const ThemeOptions = ({ value, onPick, busy = '' }: Props) => (
  <View role="radiogroup" style={styles.list}>
    {THEME_OPTS.map(([theme, text]) => {
      const isOn = theme === value;
      return (
        <Pressable
          key={theme}
          role="radio"
          aria-checked={isOn}
          aria-busy={theme === busy}
          disabled={busy !== ''}
          onPress={() => onPick(theme)}
          style={({ pressed }) => [styles.row, isOn && styles.on, pressed && styles.pressed]}
        >
          <View style={styles.preview}>
            {theme !== 'dark' && <Miniature isDark={false} />}
            {theme !== 'light' && <Miniature isDark />}
          </View>
          <TrText style={[WT.bodyB, styles.text]}>{t(text)}</TrText>
          {isOn && <MIcon name="check" />}
        </Pressable>
      );
    })}
  </View>
);

/** A dark menu at the left, a title and a card. */
function Miniature({ isDark }: { isDark: boolean }) {
  const { grd, pan, ink, ln } = colorsFor(isDark);
  return (
    <View style={[styles.miniature, { backgroundColor: grd }]}>
      <View style={styles.strip} />
      <View style={styles.page}>
        <View style={[styles.title, { backgroundColor: ink }]} />
        <View style={[styles.card, { backgroundColor: pan, borderColor: ln }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 10 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 56,
    padding: 10,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  on: { borderColor: W.indT, backgroundColor: W.sel },
  pressed: { backgroundColor: W.press },
  text: { flex: 1 },
  preview: {
    flexDirection: 'row',
    width: 84,
    height: 60,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: 4,
  },
  miniature: { flex: 1, flexDirection: 'row' },
  strip: { width: 14, backgroundColor: '#1E1D1B' },
  page: { flex: 1, gap: 6, padding: 6 },
  title: { width: '60%', height: 4, borderRadius: 2 },
  card: { flex: 1, borderWidth: 1, borderRadius: 2 },
});
