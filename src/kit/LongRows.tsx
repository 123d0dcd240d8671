import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { useGrow } from './useGrow';
import { useNearby } from './useNearby';

/** Rows that are drawn and forgotten together. */
const STRETCH = 10;

/** A shorter list keeps all its rows. */
const LONG = 40;

type Props<Row> = {
  rows: readonly Row[];
  /** Gives each row its key, as in a `map`. */
  draw: (row: Row, place: number) => ReactNode;
  gap?: number;
  /** Of tall rows, fewer are drawn at a time. */
  stretch?: number;
};

/** Any number of rows within a page: of many, only those near the window are drawn. */
export function LongRows<Row>({ rows, draw, gap, stretch = STRETCH }: Props<Row>) {
  const isLong = rows.length > LONG;
  const { table, look, from, to, keep, room } = useNearby(isLong);
  const all = Math.ceil(rows.length / stretch);
  // Of many only the first ones stand there until it is known which are near.
  const first = useGrow(isLong ? 1 : all, 1, 1);
  const shown = Number.isFinite(to) ? all : first;
  const places = Array.from({ length: Math.max(0, Math.min(to, shown) - from) }, (_, i) => from + i);
  return (
    <View ref={table} onLayout={look}>
      <View style={{ height: room(0, Math.min(from, shown)) }} />
      {places.map(place => (
        <View
          key={place}
          onLayout={event => keep(place, event.nativeEvent.layout.height)}
          style={{ gap, paddingTop: place && gap }}
        >
          <Stretch rows={rows} draw={draw} first={place * stretch} count={stretch} />
        </View>
      ))}
      <View style={{ height: room(to, shown) }} />
    </View>
  );
}

type StretchProps<Row> = Pick<Props<Row>, 'rows' | 'draw'> & { first: number; count: number };

/** Scrolling adds some and takes some away, and leaves the others alone. */
const Stretch = memo(function Stretch<Row>({ rows, draw, first, count }: StretchProps<Row>) {
  return rows.slice(first, first + count).map((row, i) => draw(row, first + i));
}) as <Row>(props: StretchProps<Row>) => ReactNode;
