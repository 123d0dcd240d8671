import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';

/** A gloved thumb hits one of these. */
const DAY = 44;
const ROW = 56;
const NAME = 104;

/** How far the letters in the grid follow the phone's setting. */
export const MOST_SCALE = 1.4;

/** Measures of the grid: a week fills a usual phone, and larger letters get more room. */
export function useSizes(days: number) {
  const { width, fontScale } = useWindowDimensions();
  return useMemo(() => {
    const scale = Math.min(MOST_SCALE, Math.max(1, fontScale));
    const name = NAME * scale;
    return { name, row: ROW * scale, day: Math.max(DAY * scale, (width - name) / days) };
  }, [width, fontScale, days]);
}

export type Sizes = ReturnType<typeof useSizes>;
