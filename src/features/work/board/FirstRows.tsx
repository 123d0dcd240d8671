import { type ComponentProps, useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';

const FIRST = 30;
const MORE = 100;

/** Only some rows until the user wants more: what stands below them stays in reach. */
export function FirstRows<Row>({ rows, ...list }: ComponentProps<typeof LongRows<Row>>) {
  const [most, setMost] = useState(FIRST);
  const first = useMemo(() => rows.slice(0, most), [rows, most]);
  const hidden = rows.length - first.length;
  return (
    <>
      <LongRows {...list} rows={first} />
      {hidden > 0 && (
        <Button kind="ghost" title={wt('hg.d1_more', { n: hidden })} onPress={() => setMost(most + MORE)} />
      )}
    </>
  );
}
