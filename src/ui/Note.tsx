import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { Muted } from './Txt';
import { C, RAD, S } from './theme';

export const Note = ({ children, icon = 'info' }: { children?: ReactNode; icon?: IconName }) => (
  <View style={styles.note}>
    <Icon name={icon} size={16} color={C.mut} style={styles.icon} />
    <Muted style={styles.text}>{children}</Muted>
  </View>
);

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    gap: S.sm,
    padding: S.md,
    backgroundColor: C.quiet,
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.ctl,
  },
  icon: { marginTop: 2 },
  text: { flex: 1 },
});
