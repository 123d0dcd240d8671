import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import type { Env } from '../protocol';
import { sum } from '../sum';
import { speech } from '../words';
import { demandFor, historyOf } from './figures';
import { isOpen } from './requests';
import { rateOf } from './series';
import { manage } from './visit';

/** `/seri_rapor.php`, for paper: what the series holds, and what a unit of each product has cost. */
export function seriesPaper(c: Context<Env>) {
  const { user, series, text } = manage(c);
  const { say, figure } = speech(user.lang);
  const months = Object.values(historyOf(series).m);
  const rate = rateOf(series);
  const columns = ['name', 'eur_per', 'k.stock', 'open_demand', 'made', 'hours'].map((key, place) => {
    return { head: text(`p5.ser.${key}`), look: place ? ('n' as const) : undefined };
  });
  const rows = series.products.map(product => {
    const n = sum(months, month => month[product.id]?.n);
    const h = sum(months, month => month[product.id]?.h);
    const cost = n && h && rate ? (h * rate) / n + sum([product.mat_cost, product.coat_cost], Number) : undefined;
    const quantity = (of: number) => `${figure(of, of % 1 ? 2 : 0)} ${text(`p5.ser.u.${product.unit}`)}`;
    return [
      [product.code, product.name].filter(Boolean).join(' · '),
      cost === undefined ? '—' : `${figure(cost, 2)} €`,
      quantity(product.stock),
      quantity(demandFor(series, product)),
      quantity(n),
      figure(h, 1),
    ];
  });
  return docPage(c, {
    lang: user.lang,
    title: series.name,
    sub: [series.number, say('Seri raporu', 'Serienbericht', 'Series report')].filter(Boolean).join(' · '),
    html:
      reportFigures([
        { label: text('p5.ser.k.open'), value: String(series.requests.filter(isOpen).length) },
        { label: text('p5.ser.rate_q'), value: rate ? figure(rate, 2) : '—' },
      ]) + reportTable({ columns, rows }),
  });
}
