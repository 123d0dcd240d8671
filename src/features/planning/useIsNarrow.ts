import { useWindowDimensions } from 'react-native';

/** Whether a table has no room, so that each of its rows becomes a block. */
export function useIsNarrow() {
  const { width, fontScale } = useWindowDimensions();
  return width < 720 || fontScale > 1.3;
}
