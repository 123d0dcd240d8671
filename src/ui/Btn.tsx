import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { DialogKind } from '@/core/dialogs';
import { Icon, type IconName } from './Icon';
import { Txt } from './Txt';
import { C, RAD, S, touchMargin } from './theme';
import { useBusyPress } from './useBusyPress';

type Look = { ground: string; text: string; border: string; pressed: string };

const PRIMARY: Look = { ground: C.pri, text: C.onPri, border: C.pri, pressed: C.priH };
const SECONDARY: Look = { ground: C.pan, text: C.ink, border: C.fld, pressed: C.press };

/** By a `DialogKind`, and by two older names of the main button. */
const LOOKS: Record<string, Look> = {
  primary: PRIMARY,
  // On a dark page the brand's own surface would look switched off.
  indigo: PRIMARY,
  pri: PRIMARY,
  red: PRIMARY,
  danger: { ground: C.red, text: C.onTone, border: C.red, pressed: C.redD },
  secondary: SECONDARY,
  ghost: { ground: 'transparent', text: C.indT, border: 'transparent', pressed: C.press },
  onInd: { ground: 'transparent', text: C.onInd, border: C.indLn, pressed: C.ind2 },
};

type CommonProps = {
  /** While the promise that it returns runs, the button is busy; a failure is shown to the user. */
  onPress?: () => unknown;
  kind?: DialogKind;
  disabled?: boolean;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
};

type Props = CommonProps & {
  title?: string;
  icon?: IconName;
  small?: boolean;
  /** As wide as its parent. */
  block?: boolean;
  /** What a screen reader says instead of the title. */
  a11y?: string;
};

export function Btn({ title, icon, kind = 'secondary', small, block, a11y = title, style, ...props }: Props) {
  const { onPress, busy, disabled } = props;
  const { isBusy, press } = useBusyPress(onPress, { busy, disabled });
  const look = LOOKS[kind] ?? SECONDARY;
  return (
    <Pressable
      role="button"
      aria-label={a11y}
      aria-busy={isBusy}
      aria-disabled={disabled}
      hitSlop={small ? touchMargin(SMALL) : 0}
      onPress={press}
      style={({ pressed }) => [
        styles.button,
        small && styles.small,
        block && styles.block,
        disabled && styles.disabled,
        { backgroundColor: pressed && !isBusy && !disabled ? look.pressed : look.ground, borderColor: look.border },
        style,
      ]}
    >
      {/* It keeps its room while busy, so that the button doesn't change its size. */}
      <View style={[styles.content, isBusy && styles.hidden]}>
        {icon && <Icon name={icon} size={small ? 18 : 20} color={look.text} />}
        {/* One line where it fits: a label that is cut off doesn't say what the button does. */}
        {title && (
          <Txt v="btn" numberOfLines={2} style={[styles.title, small && styles.smallTitle, { color: look.text }]}>
            {title}
          </Txt>
        )}
      </View>
      {isBusy && <ActivityIndicator color={look.text} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

/** A button that shows only its icon; `a11y` says what it does. */
export const IconBtn = ({ style, ...props }: CommonProps & { icon: IconName; a11y: string }) => (
  <Btn {...props} style={[styles.iconOnly, style]} />
);

const SMALL = 44;

const styles = StyleSheet.create({
  button: {
    minHeight: S.touch,
    maxWidth: '100%',
    paddingHorizontal: S.lg,
    paddingVertical: S.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: RAD.ctl,
  },
  small: { minHeight: SMALL, paddingHorizontal: S.md },
  block: { alignSelf: 'stretch' },
  iconOnly: { width: S.touch, paddingHorizontal: 0 },
  disabled: { opacity: 0.45 },
  content: { flexDirection: 'row', alignItems: 'center', gap: S.sm, maxWidth: '100%' },
  hidden: { opacity: 0 },
  title: { flexShrink: 1 },
  smallTitle: { fontSize: 15 },
});
