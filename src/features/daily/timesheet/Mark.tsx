import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = { color?: string | null; text: string; style?: StyleProp<TextStyle> };

/** A colour and what it stands for. As the colour of the words it would be too faint in one of the themes. */
export const Mark = ({ color, text, style = WT.note }: Props) => (
  <View style={styles.mark}>
    <View style={[styles.square, { backgroundColor: color || W.mut }]} />
    <TrText style={[style, styles.text]}>{text}</TrText>
  </View>
);

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center', gap: 6, marginRight: 6 },
  square: { width: 14, height: 14, borderWidth: 1, borderColor: W.fld, borderRadius: W.r.tag },
  text: { flexShrink: 1 },
});
