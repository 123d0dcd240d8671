/** @jest-environment node */
import { loadWebDict } from '@/core/server/webDict';
import { type Lang, setLang } from '@/core/texts';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import type { ShippingPlan, ShippingUnit } from '../records';
import { shippingPlanDoc } from './planDocument';

let server: ReturnType<typeof standinInTest>;
beforeAll(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

async function speak(lang: Lang) {
  setLang(lang);
  for (const account of server.state.users) account.lang = lang;
  await loadWebDict(['shp.']);
}

const unit = (n: number, kgu?: number, name?: string): ShippingUnit => ({
  key: `pos:${n}`,
  label: 'HT-1',
  name,
  n,
  kgu,
});

const plan = (units: ShippingUnit[], change: Partial<ShippingPlan> = {}): ShippingPlan => ({
  id: 12,
  no: 'SP-012',
  vehicle: 'tir',
  cap_t: 24,
  kg: 23456,
  parts: 2,
  pcs: 4,
  packs: [],
  units,
  ...change,
});
const project = { number: '2030-014', name: 'Halle Regensburg' };

const cells = (html: string) => [...html.matchAll(/<td[^>]*>(.*?)<\/td>/g)].map(([, cell]) => cell);

test('weights and pieces add up, in the writing of the language', async () => {
  await speak('de');
  const { html, meta } = shippingPlanDoc(plan([unit(3, 12.5, 'A < B'), unit(1, 1000), unit(2)]), project);
  expect(cells(html)).toEqual([
    'HT-1',
    'A &lt; B',
    '3',
    '12,5',
    '37,5',
    'HT-1',
    '',
    '1',
    '1.000',
    '1.000',
    'HT-1',
    '',
    '2',
    '0',
    '0',
    'Gesamt',
    '6',
    '',
    '1.037,5',
  ]);
  expect(meta?.map(([, value]) => value)).toEqual([
    'ohne Datum',
    'Sattelzug',
    '—',
    '23,46 t / 24 t',
    expect.any(String),
  ]);
});

test('an empty truck says so, and an overloaded one who let it go', async () => {
  await speak('en');
  const over = { over: true, packs: ['L-07', 'L-08'], vehicle: 'kran', date: '2030-05-09' };
  expect(shippingPlanDoc(plan([]), null).html).toContain('The plan is empty.');
  const bare = shippingPlanDoc(plan([], over), null);
  expect(bare.html).not.toContain('The plan is empty.');
  expect(bare).toMatchObject({ sub: '', foot: 'SP-012' });
  expect(bare.meta?.slice(0, 2).map(([, value]) => value)).toEqual(['09/05/2030', 'kran']);
  expect(bare.html).not.toContain('<table');
  expect(bare.html).toContain('Packages: L-07, L-08');
  expect(bare.html).not.toContain(' — ');
  const named = shippingPlanDoc(plan([], { ...over, over_by: 'Bo <Li>', over_at: '2030-05-08 14:07' }), project);
  expect(named.html).toContain(' — Overload accepted on 08/05/2030 by Bo &lt;Li&gt;.');
});

onPaper('on paper', print => {
  test.each([0, 3, 28, 32, 33, 60, 72])('a truck with %i parts', async count => {
    await speak('de');
    const name = 'Hauptträger mit Kopfplatten und angeschweißten Konsolen, feuerverzinkt, Achse 12/C';
    const units = Array.from({ length: count }, (_, i) => unit(i + 1, 1234.5, i % 4 ? 'Riegel' : name));
    const full = {
      over: true,
      over_by: 'Markus Brandstätter',
      over_at: '2030-05-08',
      packs: ['L-07'],
      date: '2030-05-09',
    };
    for (const [kind, change] of Object.entries({ full, plain: {} })) {
      const pages = await print(`truck-${count}-${kind}`, shippingPlanDoc(plan(units, change), project));
      expect([kind, ...paperFaults(pages, ['Teile', 'Gesamt', 'Packstücke', 'Überladen', 'Vorbereitet'])]).toEqual([
        kind,
      ]);
    }
  });
});
