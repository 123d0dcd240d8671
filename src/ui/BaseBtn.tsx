import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { TrText } from './TrText';
import { C, chosenBox, RAD, touchMargin } from './theme';
import { useBusyPress } from './useBusyPress';

const LOOKS = {
  primary: { ground: C.pri, text: C.onPri, line: C.pri, pressed: C.priH },
  secondary: { ground: C.pan, text: C.ink, line: C.fld, pressed: C.press },
  danger: { ground: C.red, text: C.onTone, line: C.red, pressed: C.redD },
  ghost: { ground: 'transparent', text: C.indT, line: 'transparent', pressed: C.press },
  /** It stands for something that is on. */
  chosen: { ground: C.sel, text: C.indT, line: C.indT, pressed: C.press },
  /** On the brand's own surface. */
  onInd: { ground: 'transparent', text: C.onInd, line: C.indLn, pressed: C.ind2 },
};

export type BtnLook = keyof typeof LOOKS;

export type BtnDeed = {
  title?: string;
  /** A promise keeps the button busy until it settles; a failure is shown to the user. */
  onPress?: () => unknown;
  disabled?: boolean;
  busy?: boolean;
  /** What a screen reader says in place of the title. */
  a11y?: string;
  /** For a button that unfolds something: whether that is open. */
  'aria-expanded'?: boolean;
  style?: StyleProp<ViewStyle>;
};

type Props = BtnDeed & {
  look: BtnLook;
  height: number;
  /** Gets the colour of the text. */
  icon?: (color: string) => ReactNode;
  iconRight?: boolean;
  /** So many lines of the title show. */
  lines?: number;
  titleStyle: StyleProp<TextStyle>;
};

/** What all buttons do and show. `Btn` and the kit's `Button` give it their measures and icons. */
export function BaseBtn(props: Props) {
  const { title, onPress, disabled, busy, a11y, style, look, height, icon, iconRight, lines, titleStyle } = props;
  const { isBusy, press } = useBusyPress(onPress, { busy, disabled });
  const { ground, text, line, pressed } = LOOKS[look];
  const sign = icon?.(text);
  return (
    <Pressable
      role="button"
      aria-label={a11y || title}
      aria-busy={isBusy}
      aria-disabled={disabled}
      aria-expanded={props['aria-expanded']}
      // The browser's `Pressable` drops `aria-disabled`.
      {...(disabled && { accessibilityDisabled: true })}
      hitSlop={touchMargin(height)}
      onPress={press}
      style={({ pressed: isPressed }) => [
        styles.button,
        { minHeight: height, backgroundColor: isPressed && !isBusy && !disabled ? pressed : ground, borderColor: line },
        look === 'chosen' && { borderWidth: chosenBox.borderWidth },
        disabled && styles.disabled,
        style,
      ]}
    >
      {/* The title keeps its room while the spinner turns, so that nothing beside the button moves. */}
      <View aria-hidden={isBusy} style={[styles.content, isBusy && styles.hidden]}>
        {!iconRight && sign}
        {!!title && (
          <TrText numberOfLines={lines} style={[styles.title, titleStyle, { color: text }]}>
            {title}
          </TrText>
        )}
        {iconRight && sign}
      </View>
      {isBusy && <ActivityIndicator size="small" color={text} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { maxWidth: '100%', justifyContent: 'center', borderWidth: 1, borderRadius: RAD.ctl },
  disabled: { opacity: 0.5 },
  hidden: { opacity: 0 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 7 },
  title: { flexShrink: 1, textAlign: 'center' },
});
