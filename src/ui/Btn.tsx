import { StyleSheet } from 'react-native';
import type { DialogKind } from '@/core/dialogs';
import { BaseBtn, type BtnDeed, type BtnLook } from './BaseBtn';
import { Icon, type IconName } from './Icon';
import { S, TY } from './theme';

/** By a `DialogKind`, and by two other names of the main button. */
const LOOKS: Record<string, BtnLook> = {
  primary: 'primary',
  // On a dark page the brand's own surface would look switched off.
  indigo: 'primary',
  pri: 'primary',
  red: 'primary',
  danger: 'danger',
  ghost: 'ghost',
  onInd: 'onInd',
};

type Props = BtnDeed & {
  icon?: IconName;
  kind?: DialogKind;
  small?: boolean;
  /** As wide as its parent. */
  block?: boolean;
};

export const Btn = ({ icon, kind = 'secondary', small, block, style, ...deed }: Props) => (
  <BaseBtn
    {...deed}
    look={LOOKS[kind] ?? 'secondary'}
    height={small ? SMALL : S.touch}
    icon={color => icon && <Icon name={icon} size={small ? 18 : 20} color={color} />}
    // One where it fits: a label that is cut off doesn't say what the button does.
    lines={2}
    titleStyle={[TY.btn, small && styles.smallTitle]}
    style={[styles.button, small && styles.small, block && styles.block, style]}
  />
);

/** A button that shows only its icon; `a11y` says what it does. */
export const IconBtn = ({ style, ...props }: Omit<Props, 'title'> & { icon: IconName; a11y: string }) => (
  <Btn {...props} style={[styles.iconOnly, style]} />
);

const SMALL = 44;

const styles = StyleSheet.create({
  button: { paddingHorizontal: S.lg, paddingVertical: S.xs },
  small: { paddingHorizontal: S.md },
  block: { alignSelf: 'stretch' },
  iconOnly: { width: S.touch, paddingHorizontal: 0 },
  smallTitle: { fontSize: 15 },
});
