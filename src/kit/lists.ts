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

/** More choices than that keep their sheet `tall`, however few of them a search leaves. */
export const MANY = 30;
export const tall: ViewStyle = { minHeight: 900 };

/** What tells the rows of a table apart, unless it says so itself. */
export const idOrPlace = (row: object, place: number) => (row as { id?: string | number | null }).id ?? place;

/** A record in a list of cards. */
export const card: ViewStyle = {
  marginBottom: 10,
  padding: 12,
  borderWidth: 1,
  borderColor: W.ln,
  borderRadius: W.r.ctl,
  backgroundColor: W.pan,
};
