import { StyleSheet } from 'react-native';
import { W } from '@/kit/tables';

/** Something that brought or cost money: what it was, with its amount beside or below. */
export const moveStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 180, gap: 2 },
});
