import { StyleSheet, View } from 'react-native';
import { chosenBox, RAD } from './theme';

/** The frame of what is chosen, for a segment that shares its own lines with its neighbours. */
export const ChosenFrame = ({ radius = RAD.ctl - 1 }) => (
  <View style={[StyleSheet.absoluteFill, chosenBox, styles.frame, { borderRadius: radius }]} />
);

const styles = StyleSheet.create({ frame: { backgroundColor: 'transparent', pointerEvents: 'none' } });
