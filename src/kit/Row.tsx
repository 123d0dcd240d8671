import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { letterScale } from '@/ui/letterScale';

/** Side by side, and on further lines what doesn't fit. */
export const Row = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.row, style]}>{children}</View>
);

/** For two fields that share a row. In a sheet, an open calendar takes the line under its field. */
export const half: ViewStyle = { flexGrow: 1, flexBasis: 130 * letterScale(), alignSelf: 'flex-start' };

/** For what removes something: at the far end, where nobody hits it instead of its neighbour. */
export const apart: ViewStyle = { marginLeft: 'auto' };

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
