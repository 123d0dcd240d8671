import { useCallback, useEffect, useReducer, useRef } from 'react';

export type Half = 'frozen' | 'scrolling';

export type ReportHeight = (row: string, half: Half, height: number) => void;

type Heights = Partial<Record<Half, number>>;

/**
 * Keeps the two halves of each row of a table level: both report their height, both get the taller one. The reports of
 * one frame are applied together, so that a long table isn't drawn once for each of its rows.
 */
export function useRowHeights() {
  const book = useRef(new Map<string, Heights>()).current;
  const reports = useRef<Parameters<ReportHeight>[]>([]);
  const frame = useRef<number | null>(null);
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  const apply = useCallback(() => {
    frame.current = null;
    let hasChanged = false;
    for (const [row, half, height] of reports.current) {
      const known = book.get(row);
      if (Math.abs(height - (known?.[half] ?? 0)) < 1) continue;
      book.set(row, { ...known, [half]: height });
      hasChanged = true;
    }
    reports.current = [];
    if (hasChanged) redraw();
  }, []);

  const report = useCallback<ReportHeight>((...entry) => {
    reports.current.push(entry);
    frame.current ??= requestAnimationFrame(apply);
  }, []);

  useEffect(() => () => cancelAnimationFrame(frame.current ?? 0), []);

  const heightOf = (row: string) => {
    const { frozen = 0, scrolling = 0 } = book.get(row) ?? {};
    return Math.max(frozen, scrolling);
  };
  return { heightOf, report };
}
