import { useCallback, useEffect, useRef, useState } from 'react';

export type Half = 'frozen' | 'scrolling';

export type ReportHeight = (row: string, half: Half, height: number) => void;

const differ = (a: number, b: number) => Math.abs(a - b) >= 1;

/**
 * Keeps the two halves of each row of a table level. Every line reports its height; where the halves of a row are
 * uneven, both get the taller one for good. The reports of a frame are applied together and draw the table once.
 */
export function useRowHeights() {
  const [levels, setLevels] = useState<ReadonlyMap<string, number>>(new Map());
  const heights = useRef(new Map<string, Partial<Record<Half, number>>>());
  const reported = useRef(new Set<string>());
  const frame = useRef(0);

  const report = useCallback<ReportHeight>((row, half, height) => {
    heights.current.set(row, { ...heights.current.get(row), [half]: height });
    reported.current.add(row);
    frame.current ||= requestAnimationFrame(apply);
  }, []);

  function apply() {
    const rows = [...reported.current];
    reported.current.clear();
    frame.current = 0;
    setLevels(known => {
      const uneven = rows.flatMap(row => {
        const { frozen = 0, scrolling = frozen } = heights.current.get(row) ?? {};
        const tallest = Math.max(frozen, scrolling);
        const isNews = frozen && differ(frozen, scrolling) && differ(tallest, known.get(row) ?? 0);
        return isNews ? [[row, tallest] as const] : [];
      });
      return uneven.length ? new Map([...known, ...uneven]) : known;
    });
  }

  useEffect(() => () => cancelAnimationFrame(frame.current), []);

  return { levels, report };
}
