import { useEffect, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

/** So much of the one before the chosen one stays in view. */
const BEFORE = 60;

/** For a line that scrolls sideways: it moves to the chosen one. `line` is its `ref`, `placed` the `onLayout` of each. */
export function useChosenInView<V>(chosen: V) {
  const line = useRef<ScrollView>(null);
  const places = useRef(new Map<V, number>());

  function reveal(animated: boolean) {
    const place = places.current.get(chosen);
    if (place !== undefined) line.current?.scrollTo({ x: Math.max(0, place - BEFORE), animated });
  }
  useEffect(() => reveal(true), [chosen]);

  const placed =
    (option: V) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      places.current.set(option, layout.x);
      if (option === chosen) reveal(false);
    };
  return { line, placed };
}
