/*
 * Sums up the series in four tiles: stock, this week's output, open requests, and the product
 * whose cost needs watching. Amounts are added up by unit through `total`, and the tiles turn bad
 * on a shortage or a watched product.
 */
import { wt } from '@/core/server/webDict';
import { percentText } from '@/core/written';
import { KpiGrid } from '@/kit/KpiGrid';
import { quantities } from '../base/quantities';
import type { SeriesBoot } from '../base/records';
import { type ProductFigures, watchedIn } from './figures';

type Props = { boot: SeriesBoot; figures: ProductFigures[]; day: string };

export function Tiles({ boot: { hist, rate, open_req }, figures, day }: Props) {
  const total = (of: (figures: ProductFigures) => unknown) =>
    quantities(figures.map(each => [of(each), each.product.unit]));
  /** Each with a place of its own: on a small phone they stand one below the other. */
  const apart = (quantities: string) => quantities.split(' · ').map(each => [each] as const);
  // The count of open requests does not turn its tile bad by itself; a product with something
  // missing does.
  const isShort = figures.some(({ missing }) => missing > 0);
  // Written as a negation so that null, zero, a negative stock and text that is no number all
  // count as empty.
  const empty = figures.filter(({ product }) => !(Number(product.stock) > 0)).length;
  const watched = watchedIn(figures, hist?.w ?? {}, rate, day);
  // A ratio of 1.08 becomes 8 %. Without a watched product this has no value, and the tile falls
  // back to its text that all is well.
  const rise = watched && wt('p5.ser.k.watch_s', { p: percentText((watched.ratio - 1) * 100, 1) });
  return (
    <KpiGrid
      items={[
        {
          label: wt('p5.ser.k.stock'),
          main: apart(total(({ product }) => product.stock)),
          subs: [{ t: wt('p5.ser.k.stock_s', { n: figures.length, m: empty }) }],
        },
        {
          label: wt('p5.ser.k.week'),
          main: apart(total(({ week }) => week.n)),
          subs: [{ t: wt('p5.ser.k.prev', { n: total(({ lastWeek }) => lastWeek.n) }) }],
        },
        {
          label: wt('p5.ser.k.open'),
          main: [[open_req.length]],
          bad: isShort,
          subs: [
            isShort
              ? { t: wt('p5.ser.k.need', { n: total(({ missing }) => missing) }), bad: true }
              : { t: wt('p5.ser.k.need_none') },
          ],
        },
        {
          label: wt('p5.ser.k.watch'),
          main: [[watched?.product.code ?? '—']],
          bad: !!watched,
          subs: [{ t: rise ?? wt('p5.ser.k.watch_ok'), bad: !!watched }],
        },
      ]}
    />
  );
}
