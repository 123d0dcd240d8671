import { StyleSheet, View } from 'react-native';
import { PageLinks } from '@/shell/frame/AccountLinks';

/** The links to privacy and support alone; `light` for a dark ground. */
export const LegalLinks = ({ light }: { light?: boolean }) => (
  <View style={styles.row}>
    <PageLinks light={light} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 18, rowGap: 16 },
});
