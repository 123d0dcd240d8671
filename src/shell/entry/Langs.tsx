import { StyleSheet } from 'react-native';
import { F } from '@/ui/theme';
import { LangSeg } from '../frame/LangSeg';
import { INK } from './loginColors';

/** The language buttons of the sign-in screen. */
export const Langs = () => <LangSeg look={styles} hitSlop={8} />;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  button: {
    minWidth: 40,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: INK.field,
    borderRadius: 4,
  },
  on: { backgroundColor: INK.button, borderColor: INK.button },
  code: { fontFamily: F.csb, fontSize: 14, color: INK.muted },
  codeOn: { color: INK.paper },
});
