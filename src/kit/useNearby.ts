import { startTransition, useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { useKb } from '@/ui/keyboard';

const ALL = { from: 0, to: Number.POSITIVE_INFINITY };

/** Of a stretch, until the first one is measured. */
const GUESS = 1200;

/**
 * Which of the equal stretches of a very long table to draw: `from` up to before `to`, those near what shows. `room` is
 * the height of the others: as they were drawn last, else as the first one.
 */
export function useNearby(isLong: boolean) {
  const table = useRef<View>(null);
  const heights = useRef<number[]>([]).current;
  const [near, setNear] = useState(ALL);
  const heightOf = (stretch: number) => heights[stretch] ?? heights[0] ?? GUESS;

  /** The stretches between two heights of the window, at least one, for a table that begins at `top`. */
  function between(start: number, end: number, top: number) {
    let from = 0;
    while (top + heightOf(from) < start) top += heightOf(from++);
    let to = from;
    do {
      top += heightOf(to++);
    } while (top < end);
    return { from, to };
  }

  function look() {
    if (!isLong) return;
    table.current?.measureInWindow((_x, top, _width, height) => {
      // A screen that lies under another one may have no height.
      if (!height) return;
      const screen = Dimensions.get('window').height;
      const shown = between(0, screen, top);
      const nearby = between(-1.5 * screen, 2.5 * screen, top);
      startTransition(() =>
        setNear(now => {
          // After a long jump what shows comes first, and the next look draws the rest.
          const next = now.from <= shown.from && shown.to <= now.to ? nearby : shown;
          return now.from === next.from && now.to === next.to ? now : next;
        }),
      );
    });
  }

  const { scrolled } = useKb();
  useEffect(() => (isLong ? scrolled.watch(look) : undefined), [isLong]);
  useEffect(look, [near]);

  return {
    ...(isLong ? near : ALL),
    table,
    look,
    keep(stretch: number, height: number) {
      if (height) heights[stretch] = height;
    },
    room(from: number, to: number) {
      let height = 0;
      for (let stretch = from; stretch < to; stretch++) height += heightOf(stretch);
      return height;
    },
  };
}
