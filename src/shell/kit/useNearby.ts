import { startTransition, useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { useKb } from '@/ui/keyboard';

/** Until the first stretch is measured. */
const GUESS = 1200;

/**
 * Which of the equal stretches of a very long table to draw: those within two windows of what shows. The others are
 * room of the height that they had, or that the first one has. Without a scrolling frame around it, all are drawn.
 */
export function useNearby(isLong: boolean) {
  const table = useRef<View>(null);
  const heights = useRef<number[]>([]).current;
  const { scrolled } = useKb();
  const [near, setNear] = useState({ from: 0, to: 3 });
  const heightOf = (stretch: number) => heights[stretch] ?? heights[0] ?? GUESS;

  function look() {
    table.current?.measureInWindow((_x, top, _width, height) => {
      // A screen that lies under others has no height.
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

  useEffect(() => {
    if (isLong) return scrolled?.watch(look);
  }, [isLong, scrolled]);

  return {
    table,
    look,
    ...(isLong && scrolled ? near : { from: 0, to: Number.POSITIVE_INFINITY }),
    measured(stretch: number, height: number) {
      if (height) heights[stretch] = height;
    },
    /** The room of the stretches from one to before another. */
    room(from: number, to: number) {
      let height = 0;
      for (let stretch = from; stretch < to; stretch++) height += heightOf(stretch);
      return height;
    },
  };
}
