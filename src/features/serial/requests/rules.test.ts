import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import { readRequest, type StockRequest } from '../base/records';
import { infoText, isCovered, lineText, progressText } from './rules';

beforeAll(async () => {
  setLang('de');
  await standinInTest('de').signIn('selin');
  await loadWebDict(['p5.']);
});

const request = (facts: Partial<StockRequest>) =>
  readRequest({ id: 1, no: 'LA-1', st: 'yeni', need: '2030-05-06', pk: 'LP-1', eta: '2030-05-07', ...facts });

test.each([
  ['a hair too little is enough', 9.9995, true, 'Bestand reicht'],
  ['what is missing may round to nothing', 9.998, false, 'Bestand reicht'],
  ['what is left to make', 7.5, false, '2,5 kg noch zu fertigen'],
])('stock: %s', (_, stock, covered, text) => {
  const line = { product_id: '5', qty: 10 };
  const product = { id: 5, code: 'A', unit: 'kg', stock };
  const wanted = request({ lines: [line] });
  expect([isCovered(wanted, [product]), lineText(wanted, line, product).text]).toEqual([covered, text]);
  expect(lineText(request({ st: 'iptal' }), line, product).text).toBe('');
});

test.each([
  [null, 'Angekommen'],
  [5, 'Angekommen'],
  [3, '3 von 5 Stk. da'],
  [0, '0 von 5 Stk. da'],
])('of 5 pieces %s arrived', (got, text) => {
  expect(lineText(request({ st: 'teslim' }), { product_id: 1, qty: 5, got }, { id: 1, code: 'A' }).text).toBe(text);
});

test.each<[Partial<StockRequest>, string, string]>([
  [{ st: 'yeni' }, 'Die Werkstatt hat noch keinen Termin genannt.', 'Wartet auf die Werkstatt'],
  [{ st: 'plan', plan: '2030-05-06' }, 'Fertig am 06.05., gebraucht bis 06.05.', 'Fertig am 06.05.'],
  [
    { st: 'plan', plan: '2030-05-08' },
    'Fertig am 08.05., gebraucht bis 06.05. · später als gebraucht',
    'Fertig am 08.05.',
  ],
  [{ st: 'yolda' }, 'LP-1 ist unterwegs, Ankunft voraussichtlich am 07.05.', 'LP-1 unterwegs, Ankunft 07.05.'],
  [{ st: 'iptal' }, 'Storniert', 'Storniert'],
])('%j', (facts, info, progress) => {
  expect([infoText(request(facts)), progressText(request(facts))]).toEqual([info, progress]);
});
