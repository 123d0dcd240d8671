import { StyleSheet } from 'react-native';
import { C, RAD, S } from '@/ui/theme';

/** The line under a row, and the frame of a record in a list of cards. */
export const { rowLine, card } = StyleSheet.create({
  rowLine: { borderBottomWidth: 1, borderBottomColor: C.ln2 },
  card: {
    marginBottom: 10,
    padding: S.md,
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.ctl,
    backgroundColor: C.pan,
  },
});
