import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pill, type PillTone } from '@/ui/Pill';

/** A status label. Tones also come from the server; one that isn't known here looks neutral. */
export const Tag = ({ text, tone, style }: { text?: string; tone?: string; style?: StyleProp<ViewStyle> }) => (
  <Pill text={text} tone={tone as PillTone | undefined} style={[styles.tag, style]} />
);

const styles = StyleSheet.create({ tag: { alignSelf: 'flex-start', maxWidth: '100%' } });
