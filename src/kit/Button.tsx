import { StyleSheet } from 'react-native';
import { BaseBtn, type BtnDeed, type BtnLook } from '@/ui/BaseBtn';
import { F } from '@/ui/theme';
import { apart } from './Row';
import { CONTROL } from './tables';
import { WIcon, type WIconName } from './WIcon';

const KINDS = {
  /** The one main deed of a page. */
  pri: 'primary',
  ind: 'primary',
  dark: 'primary',
  danger: 'danger',
  ghost: 'ghost',
  chosen: 'chosen',
} satisfies Record<string, BtnLook>;

export type ButtonKind = keyof typeof KINDS;

type Props = BtnDeed & {
  /** What unfolds something, by its `aria-expanded`, has an arrow unless it is another one. */
  icon?: WIconName;
  iconRight?: boolean;
  kind?: ButtonKind;
  /** Low, with its title on one line: beside the title of a panel, or within a row. */
  sm?: boolean;
};

export function Button({ icon, kind, sm, style, ...deed }: Props) {
  const { title, 'aria-expanded': isOpen } = deed;
  const sign = icon ?? (isOpen === undefined ? undefined : isOpen ? 'chev-up' : 'chev-down');
  return (
    <BaseBtn
      {...deed}
      look={(kind && KINDS[kind]) ?? 'secondary'}
      height={sm ? SMALL : CONTROL}
      icon={color => sign && <WIcon name={sign} size={sm ? 15 : 18} color={color} />}
      lines={sm ? 1 : undefined}
      titleStyle={[styles.title, sm && styles.smallTitle]}
      style={[styles.button, sm && styles.small, !title && styles.iconOnly, icon === 'trash' && apart, style]}
    />
  );
}

/** With 12 between two of them, no thumb in a glove hits both. */
const SMALL = 36;

const styles = StyleSheet.create({
  button: { minWidth: CONTROL, flexShrink: 1, paddingHorizontal: 14, paddingVertical: 8 },
  small: { minWidth: SMALL, paddingHorizontal: 10, paddingVertical: 0 },
  iconOnly: { paddingHorizontal: 6 },
  title: { fontFamily: F.sb, fontSize: 14, lineHeight: 18 },
  smallTitle: { fontSize: 13, lineHeight: 17 },
});
