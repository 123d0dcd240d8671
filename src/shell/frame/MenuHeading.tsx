import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';

/** Names a section of the side menu. */
export function MenuHeading({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <View style={styles.row}>
      <TrText role="heading" style={styles.text}>
        {text}
      </TrText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 10,
    paddingHorizontal: 10,
    paddingTop: 10,
    paddingBottom: 4,
    borderTopWidth: 1,
    borderTopColor: MENU.edge,
  },
  text: {
    flexShrink: 1,
    fontFamily: F.csb,
    fontSize: 13,
    lineHeight: 17,
    letterSpacing: 0.8,
    textTransform: 'uppercase',
    color: MENU.mut,
  },
});
