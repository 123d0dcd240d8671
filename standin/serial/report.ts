import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import type { Env } from '../protocol';
import { sum } from '../sum';
import { speech } from '../words';
import { demandFor, historyOf, madeOf } from './figures';
import { isOpen } from './requests';
import { rateOf } from './series';
import { manage } from './visit';

/** `/seri_rapor.php`, for paper: what the series holds, and what a unit of each product has cost. */
export function seriesPaper(c: Context<Env>) {
  const { user, series, text } = manage(c);
  const { say, figure } = speech(user.lang);
  const { m } = historyOf(series);
  const rate = rateOf(series);
  const hoursOf = (id: number) => sum(Object.values(m), month => Number(month[id]?.h ?? 0));
  const columns = [
    { head: text('p5.ser.name'), width: '34%' },
    ...['p5.ser.k.stock', 'p5.ser.open_demand', 'p5.ser.made', 'p5.ser.hours', 'p5.ser.eur_per'].map(key => {
      return { head: text(key), look: 'n' as const };
    }),
  ];
  const rows = series.products.map(product => {
    const [made, hours] = [madeOf(series, product), hoursOf(product.id)];
    const cost = rate && made && hours ? (hours / made) * rate + (product.mat_cost ?? 0) + (product.coat_cost ?? 0) : 0;
    const unit = text(`p5.ser.u.${product.unit}`);
    return [
      [product.code, product.name].filter(Boolean).join(' · '),
      `${figure(product.stock)} ${unit}`,
      `${figure(demandFor(series, product))} ${unit}`,
      `${figure(made)} ${unit}`,
      figure(hours, 1),
      cost ? `${figure(cost, 2)} €` : '–',
    ];
  });
  return docPage(c, {
    lang: user.lang,
    title: series.name,
    sub: [series.number, say('Seri raporu', 'Serienbericht', 'Series report')].filter(Boolean).join(' · '),
    html:
      reportFigures([
        { label: text('p5.ser.k.open'), value: String(series.requests.filter(isOpen).length) },
        { label: text('p5.ser.rate_q'), value: rate ? `${figure(rate, 2)} €` : '–' },
      ]) + reportTable({ columns, rows }),
  });
}
