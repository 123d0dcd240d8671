import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { useGrow } from '@/shell/kit/useGrow';
import { useNearby } from '@/shell/kit/useNearby';

/** Drawn and forgotten together. */
const STRETCH = 30;

/** A shorter list keeps all its rows. */
const LONG = 150;

type Props<Row> = { rows: readonly Row[]; draw: (row: Row, index: number) => ReactNode };

/** Any number of rows within a page: of hundreds, only those near the window are drawn. */
export function LongRows<Row>({ rows, draw }: Props<Row>) {
  const shown = Math.ceil(useGrow(rows.length) / STRETCH);
  const { table, look, from, to, keep, room } = useNearby(rows.length > LONG);
  const stretches = Array.from({ length: Math.max(0, Math.min(to, shown) - from) }, (_, i) => from + i);
  return (
    <View ref={table} onLayout={look}>
      <View style={{ height: room(0, Math.min(from, shown)) }} />
      {stretches.map(stretch => (
        <View key={stretch} onLayout={event => keep(stretch, event.nativeEvent.layout.height)}>
          {rows.slice(stretch * STRETCH, (stretch + 1) * STRETCH).map((row, i) => (
            <Fragment key={i}>{draw(row, stretch * STRETCH + i)}</Fragment>
          ))}
        </View>
      ))}
      <View style={{ height: room(to, shown) }} />
    </View>
  );
}
