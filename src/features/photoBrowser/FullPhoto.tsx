import { useReducer, useRef } from 'react';
import { Animated, type GestureResponderEvent, Image, Platform, StyleSheet, View } from 'react-native';
import { photoAddress } from './address';

const SWIPE = 50;

/** How far a finger leads on: to the next photo when it goes to the left, back when it goes to the right. */
export const stepOf = (x: number, y: number) =>
  Math.abs(x) <= SWIPE || Math.abs(y) > Math.abs(x) ? 0 : x < 0 ? 1 : -1;

type Props = { pid: number; photo: string; label: string; onMove: (step: number) => void };

/** The whole picture, which follows the finger. */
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
        <Picture pid={pid} photo={photo} label={label} />
      </Animated.View>
    </View>
  );
}

/** Its small form, known from the grid, shows only until it is there: the server may have cut that to a square. */
function Picture({ pid, photo, label }: Omit<Props, 'onMove'>) {
  // The same function for good: a browser loads a picture again for another one.
  const [isThere, arrive] = useReducer(() => true, false);
  const look = {
    resizeMethod: 'resize',
    resizeMode: 'contain',
    fadeDuration: 0,
    style: StyleSheet.absoluteFill,
  } as const;
  return (
    <>
      {!isThere && <Image {...look} source={{ uri: photoAddress(pid, photo, 'thumb') }} />}
      <Image
        {...look}
        accessible
        aria-label={label}
        source={{ uri: photoAddress(pid, photo, 'full') }}
        onLoad={arrive}
      />
    </>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
});
