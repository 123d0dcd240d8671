import type { ViewStyle } from 'react-native';
import { W } from './tables';

/** A row of a list: its parts side by side, with a line below. */
export const listRow: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 10,
  paddingVertical: 10,
  borderBottomWidth: 1,
  borderBottomColor: W.ln2,
};

/** A record in a list of cards. */
export const card: ViewStyle = {
  marginBottom: 10,
  padding: 12,
  borderWidth: 1,
  borderColor: W.ln,
  borderRadius: W.r.ctl,
  backgroundColor: W.pan,
};
