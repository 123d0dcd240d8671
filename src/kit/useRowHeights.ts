import { useEffect, useState, useSyncExternalStore } from 'react';
import { liveStore } from '@/core/liveStore';

export type Half = 'frozen' | 'scrolling';

export type RowHeights = ReturnType<typeof rowHeights>;

/**
 * Keeps the two halves of each row of a table level. Every line reports its height; where the halves of a row are
 * uneven, both get the taller one for good. The reports of a frame are applied together, and draw only those rows again.
 */
function rowHeights() {
  const measured = new Map<string, Partial<Record<Half, number>>>();
  const levels = liveStore(new Map<string, number>());
  const reported = new Set<string>();
  let frame = 0;

  function apply() {
    frame = 0;
    const uneven = [...reported].flatMap(row => {
      const { frozen, scrolling } = measured.get(row) ?? {};
      // Also by a hair: many rows would add up to one half lying beside the wrong rows of the other.
      if (frozen === undefined || scrolling === undefined || frozen === scrolling) return [];
      const height = Math.max(frozen, scrolling);
      return Math.abs(height - (levels.read().get(row) ?? 0)) < 1 ? [] : [[row, height] as const];
    });
    reported.clear();
    if (!uneven.length) return;
    for (const [row, height] of uneven) levels.read().set(row, height);
    levels.write(levels.read());
  }

  return {
    watch: levels.watch,
    levelOf: (row: string) => levels.read().get(row),
    report(row: string, half: Half, height: number) {
      measured.set(row, { ...measured.get(row), [half]: height });
      reported.add(row);
      frame ||= requestAnimationFrame(apply);
    },
    stop() {
      cancelAnimationFrame(frame);
      frame = 0;
    },
  };
}

export function useRowHeights(): RowHeights {
  const [heights] = useState(rowHeights);
  useEffect(() => heights.stop, []);
  return heights;
}

/** The least height of a row's halves, when it has uneven ones. */
export const useLevel = ({ watch, levelOf }: RowHeights, row: string) =>
  useSyncExternalStore(watch, () => levelOf(row));
