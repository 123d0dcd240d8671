import { Appearance, type TextStyle, type ViewStyle } from 'react-native';
import { store } from '@/core/deviceStore';
import { say } from '@/core/dialogs';
import { leaveAll } from '@/core/leaving';
import { isReachable } from '@/core/server/reachable';
import { t } from '@/core/texts';
import { reload } from '@/platform/updates';
import { colorsFor, menuColorsFor } from './colors';

export type Theme = 'light' | 'dark' | 'auto';

export const THEMES: Theme[] = ['light', 'dark', 'auto'];

const KEY = 'tavik_theme';

const asTheme = (value: unknown): Theme | '' => THEMES.find(theme => theme === value) ?? '';

const isDarkWith = (theme: Theme | '') => (theme === 'light' || theme === 'dark' ? theme === 'dark' : systemIsDark());

function systemIsDark() {
  try {
    return Appearance.getColorScheme() === 'dark';
  } catch {
    return false;
  }
}

/** What the phone draws itself, such as its share sheet, follows the app. A browser has nothing of that kind. */
function tellPhone(theme: Theme | '') {
  try {
    Appearance.setColorScheme(theme === 'light' || theme === 'dark' ? theme : 'unspecified');
  } catch {}
}

// Chosen once at the start: styles are built from these tables when their modules load.
const atStart = asTheme(store.getNow(KEY));

export const DARK = isDarkWith(atStart);
export const C = colorsFor(DARK);
export const MENU = menuColorsFor(DARK);
if (atStart && atStart !== 'auto') tellPhone(atStart);

/** The choice that this start was drawn with; empty when the user never made one. */
export const themePref = () => atStart;

/** The choice by now. The colours follow it at the next start. */
export const themeChoice = () => asTheme(store.getNow(KEY));

export const themeChosen = () => themeChoice() !== '';

/** Keeps the choice, also on the server when `save` is given, and starts the app anew when its colours change. */
export async function setTheme(theme: string, save?: (theme: Theme) => Promise<unknown>) {
  const choice = asTheme(theme);
  if (!choice) return;
  await store.set(KEY, choice);
  // Told first: until then the phone answers with the app's own theme when it is asked for its own.
  tellPhone(choice);
  await save?.(choice).catch(() => {});
  if (isDarkWith(choice) !== DARK) await reloadApp(t('Görünüm kaydedildi; uygulama bir daha açıldığında değişir.'));
}

export const markThemeChosen = (theme: string) => store.set(KEY, asTheme(theme) || 'auto');

/** Starts the app anew. Without a line it stays, and says `later`: nobody could come in again. */
export async function reloadApp(later: string) {
  if (await isReachable()) await leaveAll(() => reload().catch(() => {}));
  else say(t('Bağlantı yok'), later);
}

/** Space between and inside things; `touch` is the smallest side of anything the user taps. */
export const S = { hair: 4, xs: 6, sm: 8, cy: 10, md: 12, lg: 16, xl: 24, xxl: 48, touch: 48 };

/** The invisible margin with which something that high can be hit by a thumb in a glove. */
export const touchMargin = (height: number) => Math.max(0, Math.ceil((S.touch - height) / 2));

/** The same for a link within or under a text. */
export const LINK_MARGIN = { top: touchMargin(18), bottom: touchMargin(18), left: S.md, right: S.md };

/** Takes away the frame that a browser draws around whatever has the focus. */
export const NO_RING = { outlineStyle: 'solid', outlineWidth: 0 } as const;

export const RAD = { tag: 3, ctl: 4, frame: 6, chip: 14 };

/** What is chosen among several, in all widgets: black ground is for the main button alone. */
export const chosenBox: ViewStyle = { borderWidth: 2, borderColor: C.indT, backgroundColor: C.sel };

/** Font faces: Barlow, and its semi-condensed cut for headings, labels and figures. */
export const F = {
  r: 'Barlow_400Regular',
  m: 'Barlow_500Medium',
  sb: 'Barlow_600SemiBold',
  b: 'Barlow_700Bold',
  cm: 'BarlowSemiCondensed_500Medium',
  csb: 'BarlowSemiCondensed_600SemiBold',
  cb: 'BarlowSemiCondensed_700Bold',
};

/** A text style. `tabular` gives all digits one width, so that figures stand in columns. */
export const face = (
  fontFamily: string,
  fontSize: number,
  lineHeight: number,
  color: string,
  tabular = false,
): TextStyle => ({
  fontFamily,
  fontSize,
  lineHeight,
  color,
  ...(tabular && { fontVariant: ['tabular-nums'] }),
});

export const TY = {
  h: face(F.cb, 24, 28, C.indT),
  title: face(F.cb, 19, 23, C.indT),
  group: face(F.cb, 16, 20, C.indT),
  id: face(F.cb, 16, 20, C.indT, true),
  num: face(F.cb, 22, 26, C.ink, true),
  label: { ...face(F.csb, 13, 16, C.mut), textTransform: 'uppercase', letterSpacing: 0.8 },
  body: face(F.r, 16, 22, C.ink, true),
  bodyB: face(F.sb, 16, 22, C.ink, true),
  meta: face(F.r, 14, 19, C.mut, true),
  cap: face(F.r, 12, 16, C.mut, true),
  btn: { fontFamily: F.sb, fontSize: 16, lineHeight: 20 },
} satisfies Record<string, TextStyle>;
