import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, touchMargin } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import { apart } from './Row';
import { CONTROL, chosenBox, W } from './tables';
import { WIcon, type WIconName } from './WIcon';

const PRIMARY = { ground: W.pri, text: W.onPri, line: W.pri, pressed: W.priH };

const KINDS = {
  pri: PRIMARY,
  // On a dark page the brand's own surface would look switched off.
  ind: PRIMARY,
  danger: { ground: W.red, text: W.onTone, line: W.red, pressed: W.redD },
  ghost: { ground: 'transparent', text: W.mut, line: 'transparent', pressed: W.press },
  /** It stands for something that is on. */
  chosen: { ground: W.sel, text: W.indT, line: W.indT, pressed: W.press },
  dark: { ground: W.ink, text: W.grd, line: W.ink, pressed: W.ink },
  plain: { ground: W.pan, text: W.ink, line: W.fld, pressed: W.press },
};

export type ButtonKind = Exclude<keyof typeof KINDS, 'plain'>;

type Props = {
  title?: string;
  icon?: WIconName;
  /** A promise keeps the button busy until it settles. */
  onPress?: () => unknown;
  kind?: ButtonKind;
  /** Low, with its title on one line: beside the title of a panel, or within a row. */
  sm?: boolean;
  disabled?: boolean;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
  /** What a screen reader says in place of the title. */
  a11y?: string;
  iconRight?: boolean;
};

export function Button({ title, icon, onPress, kind, sm, disabled, busy, style, a11y, iconRight }: Props) {
  const { isBusy, press } = useBusyPress(onPress, { busy, disabled });
  const look = KINDS[kind ?? 'plain'] ?? KINDS.plain;
  const sign = icon && <WIcon name={icon} size={sm ? 15 : 18} color={look.text} />;
  return (
    <Pressable
      role="button"
      aria-label={a11y || title}
      aria-busy={isBusy}
      aria-disabled={disabled}
      onPress={press}
      hitSlop={touchMargin(sm ? SMALL : CONTROL)}
      style={({ pressed }) => [
        styles.button,
        sm && styles.small,
        !title && styles.iconOnly,
        { backgroundColor: pressed && !isBusy && !disabled ? look.pressed : look.ground, borderColor: look.line },
        kind === 'chosen' && { borderWidth: chosenBox.borderWidth },
        disabled && styles.disabled,
        icon === 'trash' && apart,
        style,
      ]}
    >
      {/* The title keeps its room while the spinner turns, so that nothing beside the button moves. */}
      <View aria-hidden={isBusy} style={[styles.content, isBusy && styles.hidden]}>
        {!iconRight && sign}
        {!!title && (
          <TrText
            numberOfLines={sm ? 1 : undefined}
            style={[styles.title, sm && styles.smallTitle, { color: look.text }]}
          >
            {title}
          </TrText>
        )}
        {iconRight && sign}
      </View>
      {isBusy && <ActivityIndicator size="small" color={look.text} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

/** With 12 between two of them, no thumb in a glove hits both. */
const SMALL = 36;

const styles = StyleSheet.create({
  button: {
    minWidth: CONTROL,
    minHeight: CONTROL,
    maxWidth: '100%',
    flexShrink: 1,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: W.r.ctl,
  },
  small: { minWidth: SMALL, minHeight: SMALL, paddingHorizontal: 10, paddingVertical: 0 },
  iconOnly: { paddingHorizontal: 6 },
  disabled: { opacity: 0.5 },
  hidden: { opacity: 0 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 7 },
  title: { flexShrink: 1, fontFamily: F.sb, fontSize: 14, lineHeight: 18, textAlign: 'center' },
  smallTitle: { fontSize: 13, lineHeight: 17 },
});
