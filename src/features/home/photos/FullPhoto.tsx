import { useRef } from 'react';
import { Animated, type GestureResponderEvent, Image, Platform, StyleSheet, View } from 'react-native';
import { photoAddress } from './address';

const SWIPE = 50;

/** How far a finger leads on: to the next photo when it goes to the left, back when it goes to the right. */
export const stepOf = (x: number, y: number) =>
  Math.abs(x) <= SWIPE || Math.abs(y) > Math.abs(x) ? 0 : x < 0 ? 1 : -1;

type Props = { pid: number; photo: string; label: string; onMove: (step: number) => void };

/** The whole picture, which follows the finger. Its small form, known from the grid, shows until it is there. */
export function FullPhoto({ pid, photo, label, onMove }: Props) {
  const shift = useRef(new Animated.Value(0)).current;
  const touch = useRef({ x: 0, y: 0 }).current;

  const way = ({ nativeEvent }: GestureResponderEvent) => [nativeEvent.pageX - touch.x, nativeEvent.pageY - touch.y];

  function begin({ nativeEvent }: GestureResponderEvent) {
    touch.x = nativeEvent.pageX;
    touch.y = nativeEvent.pageY;
  }

  function follow(event: GestureResponderEvent) {
    shift.setValue(way(event)[0] ?? 0);
  }

  function end(event: GestureResponderEvent) {
    const [x = 0, y = 0] = way(event);
    const step = stepOf(x, y);
    if (step) {
      onMove(step);
      shift.setValue(step * SWIPE);
    }
    settle();
  }

  const settle = () =>
    Animated.timing(shift, { toValue: 0, duration: 150, useNativeDriver: Platform.OS !== 'web' }).start();

  const small = { uri: photoAddress(pid, photo, 'thumb') };
  const full = { uri: photoAddress(pid, photo, 'full') };
  return (
    <View
      style={styles.frame}
      onStartShouldSetResponder={() => true}
      onResponderGrant={begin}
      onResponderMove={follow}
      onResponderRelease={end}
      onResponderTerminate={settle}
    >
      <Animated.View key={photo} style={[StyleSheet.absoluteFill, { transform: [{ translateX: shift }] }]}>
        <Image source={small} resizeMode="contain" style={StyleSheet.absoluteFill} />
        <Image source={full} resizeMode="contain" aria-label={label} style={StyleSheet.absoluteFill} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
});
