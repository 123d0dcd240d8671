import { StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';

/** A project's number, as the side menu shows it. It may have none yet. */
export const ProjectTag = ({ number }: { number: string }) =>
  !!number && (
    <View style={styles.tag}>
      <TrText style={styles.number}>{number}</TrText>
    </View>
  );

const styles = StyleSheet.create({
  tag: { paddingHorizontal: 6, paddingVertical: 1, borderWidth: 1, borderColor: MENU.edge, borderRadius: 3 },
  number: { fontFamily: F.cb, fontSize: 13, lineHeight: 18, color: MENU.txt, fontVariant: ['tabular-nums'] },
});
