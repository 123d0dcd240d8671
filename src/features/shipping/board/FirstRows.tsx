import { type ReactNode, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';

const FIRST = 12;

type Props<Row> = {
  rows: readonly Row[];
  /** Of all, where the server sends fewer. */
  count?: number;
  draw: (row: Row) => ReactNode;
};

/** The first rows of a list, so that the next one is not far; the others at a press. */
export function FirstRows<Row>({ rows, count = rows.length, draw }: Props<Row>) {
  const [isWhole, setWhole] = useState(false);
  const hasMore = !isWhole && rows.length > FIRST;
  return (
    <>
      <LongRows rows={hasMore ? rows.slice(0, FIRST) : rows} draw={draw} />
      {hasMore && <Button title={wt('p5.show_all', { n: count - FIRST })} onPress={() => setWhole(true)} />}
    </>
  );
}
