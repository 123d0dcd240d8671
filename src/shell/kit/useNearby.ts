import { startTransition, useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { useKb } from '@/ui/keyboard';

const ALL = { from: 0, to: Number.POSITIVE_INFINITY };

/** Of a stretch, until the first one is measured. */
const GUESS = 1200;

/**
 * Which of the equal stretches of a very long table to draw: `from` up to before `to`, those within two windows of what
 * shows. `room` is the height of the others: as they were drawn last, else as the first one.
 */
export function useNearby(isLong: boolean) {
  const table = useRef<View>(null);
  const heights = useRef<number[]>([]).current;
  const [near, setNear] = useState(ALL);
  const heightOf = (stretch: number) => heights[stretch] ?? heights[0] ?? GUESS;

  function look() {
    if (!isLong) return;
    table.current?.measureInWindow((_x, top, _width, height) => {
      // A screen that lies under another one may have no height.
      if (!height) return;
      const reach = 2 * Dimensions.get('window').height;
      let end = top;
      let from = 0;
      while (end + heightOf(from) < -reach) end += heightOf(from++);
      let to = from;
      while (end < 1.5 * reach) end += heightOf(to++);
      startTransition(() => setNear(now => (now.from === from && now.to === to ? now : { from, to })));
    });
  }

  const { scrolled } = useKb();
  useEffect(() => (isLong ? scrolled.watch(look) : undefined), [isLong]);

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
