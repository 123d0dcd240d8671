import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { Muted, Txt } from './Txt';
import { C, S } from './theme';

type Props = { text?: string; sub?: string; icon?: IconName; action?: ReactNode };

/** Says that there is nothing to show, and what to do about it. */
export const Empty = ({ text, sub, icon = 'inbox', action }: Props) => (
  <View style={styles.empty}>
    <View style={styles.disc}>
      <Icon name={icon} size={22} color={C.mut} />
    </View>
    {text && (
      <Txt v="bodyB" style={styles.text}>
        {text}
      </Txt>
    )}
    {sub && <Muted style={styles.text}>{sub}</Muted>}
    {action}
  </View>
);

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: S.sm, paddingVertical: 28, paddingHorizontal: S.md },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: C.ln2,
  },
  text: { textAlign: 'center' },
});
