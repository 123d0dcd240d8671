import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import { line } from '../../../../standin/shipping/lines';
import type { ShippingLog } from '../records';
import { shippingHistory } from './history';

test.each<[text: string, de: string, en: string]>([
  [
    'Araç kapasitesi (tır) 24,5 t olarak değiştirildi',
    'Fahrzeugkapazität (Sattelzug) auf 24,5 t geändert',
    'Vehicle capacity (truck) changed to 24,5 t',
  ],
  [
    'Sevkiyat planına alındı (SP-12): B-7 · 2 adet — atölyesi bitmeden (Ayşe Öz)',
    'In Versandplanung übernommen (SP-12): B-7 · 2 Stk. — vor Werkstattabschluss (Ayşe Öz)',
    'Added to shipment plan (SP-12): B-7 · 2 pcs — before shop completion (Ayşe Öz)',
  ],
  [
    'Başka plana taşındı: Kiriş · sol · 1 adet',
    'In anderen Plan verschoben: Kiriş · sol · 1 Stk.',
    'Moved to another plan: Kiriş · sol · 1 pcs',
  ],
  [
    'Plandan çıkarıldı (imalata geri alındı): B-7 · 2 adet · 3 adet',
    'Aus dem Plan entfernt (zurück in die Fertigung): B-7 · 2 adet · 3 Stk.',
    'Removed from plan (returned to fabrication): B-7 · 2 adet · 3 pcs',
  ],
  [
    'Plandan çıkarıldı (imalata geri alındı): B-7',
    'Aus dem Plan entfernt (zurück in die Fertigung): B-7',
    'Removed from plan (returned to fabrication): B-7',
  ],
  [
    'L-07 oluşturuldu · 3 parça, 1.200 adet + 10 adet standart ürün · tahmini teslim 09.05.2030',
    'L-07 erstellt · 3 Teile, 1.200 Stk. + 10 Stk. Standardprodukte · voraussichtliche Lieferung 09.05.2030',
    'L-07 created · 3 parts, 1.200 pcs + 10 standard products · expected delivery 09.05.2030',
  ],
  [
    'L-07 teslim alındı (Ali (ofis)) — sevk kaydı girilmeden — eksik: B-7 2 adet, B-8 1,5 adet',
    'L-07 angenommen (Ali (ofis)) — ohne Versanderfassung — fehlend: B-7 2 Stk., B-8 1,5 Stk.',
    'L-07 received (Ali (ofis)) — without dispatch record — missing: B-7 2 pcs, B-8 1,5 pcs',
  ],
  ['L-07 teslim alındı () — eksik yok', 'L-07 angenommen () — vollständig', 'L-07 received () — no shortages'],
])('%s', (text, de, en) => {
  const read = (['tr', 'de', 'en'] as const).map(code => {
    setLang(code);
    return shippingHistory(text);
  });
  expect(read).toEqual([text, de, en]);
});

test.each([
  'L-07 oluşturuldu · 1.000 parça, 2 adet · tahmini teslim 09.05.2030',
  'Sevkiyat planı 12 açıldı · Tır',
  '$& {no}',
])('%s has no known form', text => {
  setLang('en');
  expect(shippingHistory(text)).toBe(text);
});

test("every sentence of the server's history is translated, with all that is in it", async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  await loadWebDict(['shp.']);
  const { rows } = await api<ShippingLog>('/api/ship.php?a=log_list&pid=7&off=0&q=&t=');
  const texts = [
    ...rows.map(({ text }) => text),
    line.cancelled('L-07'),
    line.unreceived('L-07'),
    ...[line.missing, line.again, line.unpacked].map(write => write('L-07', 'B-7', 2)),
  ];
  expect(texts.length).toBeGreaterThan(10);
  const read = texts.map(shippingHistory);
  expect(read.filter(text => texts.includes(text) || /adet|Tır|Kamyon/.test(text))).toEqual([]);
  expect(read.join()).toContain('Versandplan SP-002 angelegt · Transporter · 1,2 t');
});
