/** @jest-environment node */
import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { onPaper } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import { type PurchaseBoot, type PurchaseRow, readPurchaseBoot } from '../records';
import { listOrderHtml } from './orderDocument';

let boot: PurchaseBoot;
beforeAll(async () => {
  const server = standinInTest();
  await server.signIn('friederike');
  await loadWebDict(['p5.']);
  boot = readPurchaseBoot(await api('/api/buy.php?a=boot'));
});

const sample: PurchaseRow = { id: 1, no: 'BA-1', title: 'Blech', at: '2030-05-01', st: 'ord', files: [], quotes: [] };
const order = { no: 'B-7', supplier: 'Stahl & Söhne', date: '2030-05-06', eta: '2030-05-20' };

const page = (rows: Partial<PurchaseRow>[], project?: PurchaseBoot['project']) =>
  listOrderHtml({ rows: rows.map(row => ({ ...sample, ...row })), project, today: '2030-05-07' });

const cells = (html: string) => [...html.matchAll(/<td[^>]*>(.*?)<\/td>/g)].map(([, cell]) => cell);

test.each<[Partial<PurchaseRow>, string[]]>([
  [
    { title: 'U < 5" & "X"', qty: 1234.5, unit: 'adet', total: 99.5, ord: order },
    [
      'B-7<br><small>BA-1</small>',
      'U &lt; 5&quot; &amp; &quot;X&quot;',
      '1.234,5 Stk',
      'Stahl &amp; Söhne',
      '99,50 €',
      '06.05.2030',
      '20.05.2030',
      'Bestellt',
    ],
  ],
  [
    { qty: null, total: 150.75, st: 'recv', rent: true },
    ['<br><small>BA-1</small>', 'Blech', '', '', '150,75 €', '', '', 'Geliefert'],
  ],
  [{ partial: true }, ['<br><small>BA-1</small>', 'Blech', '', '', '—', '', '', 'Bestellt']],
  [{ st: 'appr' }, []],
])('the line of %p', (row, line) => {
  expect(cells(page([row]))).toEqual(line);
});

test.each([
  [{ number: '2030-014', name: 'Halle <A>' }, '<p>2030-014 · Halle &lt;A&gt; · 07.05.2030</p>'],
  [undefined, '<p>Alle Projekte · 07.05.2030</p>'],
])('the list of %p says whose it is', (project, line) => {
  expect(page([], project)).toContain(line);
});

onPaper('on paper', print => {
  test.each([3, 60])('%i orders: each is whole, and every page has the head', async count => {
    const ordered = boot.rows.filter(({ st }) => st === 'ord' || st === 'recv');
    const rows = Array.from({ length: count }, (_, i) => ({
      ...(ordered[i % ordered.length] as PurchaseRow),
      no: `Nr.${i}.`,
      qty: 123456.75,
    }));
    const pages = await print(`orders-${count}`, listOrderHtml({ ...boot, rows }));
    const found = pages.map(({ lines }) => lines.map(({ text }) => text).join(' '));
    expect(found.join(' ').match(/Nr\.\d+\./g)).toEqual(rows.map(({ no }) => no));
    expect(found.join(' ').match(/123\.456,75/g)).toHaveLength(count);
    expect(found.every(text => text.includes('LIEFERANT'))).toBe(true);
    const ends = pages.flatMap(({ height, lines }) => lines.map(({ top, bottom }) => top > 5 && bottom < height - 5));
    expect(ends).not.toContain(false);
  });
});
