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
  /** The row that brings itself into sight (`useRevealed`): it is drawn wherever it stands, and stays. */
  isSought?: (row: Row) => boolean;
};

/** Any number of rows within a page: of many, only those near the window are drawn. */
export function LongRows<Row>({ rows, draw, gap, stretch = STRETCH, isSought }: Props<Row>) {
  const isLong = rows.length > LONG;
  const { table, look, from, to, keep, room } = useNearby(isLong);
  const all = Math.ceil(rows.length / stretch);
  // Of many only the first ones stand there until it is known which are near.
  const first = useGrow(isLong ? 1 : all, 1, 1);
  const shown = Number.isFinite(to) ? all : first;
  const sought = isLong && isSought ? Math.floor(rows.findIndex(isSought) / stretch) : -1;
  const places = Array.from({ length: shown }, (_, place) => place).filter(
    // With those before it, whose true heights say where it stands.
    place => (from <= place && place < to) || (sought - 2 <= place && place <= sought),
  );
  return (
    <View ref={table} onLayout={look}>
      {places.map((place, i) => (
        <View
          key={place}
          onLayout={event => keep(place, event.nativeEvent.layout.height)}
          style={{ gap, paddingTop: place && gap, marginTop: room((places[i - 1] ?? -1) + 1, place) }}
        >
          <Stretch rows={rows} draw={draw} first={place * stretch} count={stretch} />
        </View>
      ))}
      <View style={{ height: room((places.at(-1) ?? -1) + 1, shown) }} />
    </View>
  );
}

type StretchProps<Row> = Pick<Props<Row>, 'rows' | 'draw'> & { first: number; count: number };

/** Scrolling adds some and takes some away, and leaves the others alone. */
const Stretch = memo(function Stretch<Row>({ rows, draw, first, count }: StretchProps<Row>) {
  return rows.slice(first, first + count).map((row, i) => draw(row, first + i));
}) as <Row>(props: StretchProps<Row>) => ReactNode;
