import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import { W } from './tables';
import { WIcon, type WIconName } from './WIcon';

const KINDS = {
  pri: { ground: W.pri, text: W.onPri, line: W.pri, pressed: W.priH },
  danger: { ground: W.red, text: W.onTone, line: W.red, pressed: W.redD },
  ghost: { ground: 'transparent', text: W.mut, line: 'transparent', pressed: W.press },
  ind: { ground: W.ind, text: W.onInd, line: W.ind, pressed: W.ind2 },
  dark: { ground: W.ink, text: W.grd, line: W.ink, pressed: W.ink },
  plain: { ground: W.pan, text: W.ink, line: W.fld, pressed: W.press },
};

export type ButtonKind = Exclude<keyof typeof KINDS, 'plain'>;

export type ButtonProps = {
  title?: string;
  icon?: WIconName;
  /** A promise keeps the button busy until it settles. */
  onPress?: () => unknown;
  kind?: ButtonKind;
  sm?: boolean;
  disabled?: boolean;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
  /** What a screen reader says in place of the title. */
  a11y?: string;
  iconRight?: boolean;
  /** A full touch target whose title may take several lines. */
  wrap?: boolean;
};

export function Button({ title, icon, onPress, kind, sm, disabled, busy, style, a11y, iconRight, wrap }: ButtonProps) {
  const { isBusy, press } = useBusyPress(onPress, { busy, disabled });
  const look = KINDS[kind ?? 'plain'];
  const sign = icon && <WIcon name={icon} size={sm ? 15 : 18} color={look.text} />;
  return (
    <Pressable
      role="button"
      aria-label={a11y || title}
      aria-busy={isBusy}
      aria-disabled={disabled}
      onPress={press}
      hitSlop={sm ? 8 : 4}
      style={({ pressed }) => [
        styles.button,
        sm && styles.small,
        !title && styles.iconOnly,
        wrap && styles.wrapping,
        { backgroundColor: pressed && !isBusy && !disabled ? look.pressed : look.ground, borderColor: look.line },
        disabled && styles.disabled,
        style,
      ]}
    >
      {/* The title keeps its room while the spinner turns, so that nothing beside the button moves. */}
      <View aria-hidden={isBusy} style={[styles.content, isBusy && styles.hidden]}>
        {!iconRight && sign}
        {!!title && (
          <TrText
            numberOfLines={wrap ? undefined : 1}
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

const styles = StyleSheet.create({
  button: {
    height: 36,
    flexShrink: 1,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: W.r.ctl,
  },
  small: { height: 30, paddingHorizontal: 10 },
  iconOnly: { paddingHorizontal: 8 },
  wrapping: { height: 'auto', minHeight: 44, maxWidth: '100%', paddingVertical: 8 },
  disabled: { opacity: 0.5 },
  hidden: { opacity: 0 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 7 },
  title: { flexShrink: 1, fontFamily: F.sb, fontSize: 14, lineHeight: 18, textAlign: 'center' },
  smallTitle: { fontSize: 13, lineHeight: 17 },
});
