import { type ComponentProps, useMemo, useState } from 'react';
import { t } from '@/core/texts';
import { Button } from './Button';
import { LongRows } from './LongRows';

const MORE = 100;

type Props<Row> = ComponentProps<typeof LongRows<Row>> & {
  /** How many stand there at first. */
  first?: number;
};

/** The first rows of a list, so that what stands below them stays in reach; more at a press. */
export function FirstRows<Row>({ rows, first = 12, ...list }: Props<Row>) {
  const [more, setMore] = useState(0);
  const most = first + more;
  const shown = useMemo(() => rows.slice(0, most), [rows, most]);
  const hidden = rows.length - shown.length;
  return (
    <>
      <LongRows {...list} rows={shown} />
      {hidden > 0 && (
        <Button kind="ghost" title={t('Daha fazla göster ({n})', { n: hidden })} onPress={() => setMore(more + MORE)} />
      )}
    </>
  );
}
