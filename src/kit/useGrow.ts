import { useEffect, useState } from 'react';

/** How many of `total` items to draw now: a long list is built up over a few frames, so that it never blocks the screen. */
export function useGrow(total: number, first = 30, step = 60): number {
  const [count, setCount] = useState(first);
  useEffect(() => {
    if (count >= total) return;
    const timer = setTimeout(() => setCount(count + step), 16);
    return () => clearTimeout(timer);
  }, [count, total, step]);
  return Math.min(count, total);
}
