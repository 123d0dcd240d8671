import { StyleSheet, View } from 'react-native';
import { useFlash } from './useFlash';

/** `useFlash` for a long page: in view wherever something was done. It stands beside the page, not on it. */
export function useNews() {
  const [banner, tell] = useFlash();
  return [<View style={styles.banner}>{banner}</View>, tell] as const;
}

const styles = StyleSheet.create({
  banner: { position: 'absolute', top: 8, left: 12, right: 12, pointerEvents: 'none' },
});
