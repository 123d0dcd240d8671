import { Pressable, StyleSheet } from 'react-native';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { Bubble } from './Bubble';

type Props = {
  /** A name of the menu icons; the server names some of them. */
  icon?: string;
  label: string;
  onPress?: () => void;
  badge?: number;
  /** A count that doesn't press. */
  quiet?: boolean;
  /** The row of the screen that is showing. */
  on?: boolean;
};

/** A row of the side menu. */
export function MenuRow({ icon, label, onPress, badge, quiet, on }: Props) {
  return (
    <Pressable
      role="link"
      aria-selected={on}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, on && styles.on]}
    >
      <MIcon name={icon ?? ''} color={MENU.txt} acc={MENU.mut} />
      <TrText style={styles.label}>{label}</TrText>
      <Bubble n={badge} quiet={quiet} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 46,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 6,
  },
  pressed: { backgroundColor: MENU.deep },
  on: { backgroundColor: MENU.on },
  label: { flex: 1, fontFamily: F.m, fontSize: 15, lineHeight: 20, color: MENU.txt },
});
