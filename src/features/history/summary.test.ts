import { historyMessage } from './summary';

const entry = (context: string, summary: string, more: object = {}) => {
  const [module = '', entity, action = ''] = context.split('/');
  return { id: 1, at: '2030-05-03 14:07:09', module, entity, action, summary, before: {}, after: {}, ...more };
};

const of = (entity_id: string) => ({ entity_id });
const phases = (before: string, after: string) => ({ before: { phase: before }, after: { phase: after } });
const DONE = 'Halle 3: proje tamamlandı olarak işaretlendi (önceki aşama Montaj) — arşive alındı, salt okunur';

test.each<[context: string, summary: string, de: string, en: string, more?: object]>([
  [
    'quality/sample_rate/update',
    'Kalite örneklem oranı: %40',
    'Qualitätsstichprobe: 40 %',
    'Quality sampling rate: 40%',
  ],
  ['progress/group/update', 'TP-4: Montaj %40 › %100', 'TP-4: Montage 40 % › 100 %', 'TP-4: Erection 40% › 100%'],
  [
    'purchasing/request/status',
    'ST-413 sipariş edildi: Stahlhandel Oberpfalz GmbH',
    'ST-413 bestellt: Stahlhandel Oberpfalz GmbH',
    'ST-413 ordered: Stahlhandel Oberpfalz GmbH',
  ],
  [
    'awform/people/update',
    'Atölye takip formu · Poz 7 (3 adet) · weld:ok',
    'Werkstattformular · Poz 7 (3 Stück) · Schweißen: ok',
    'Workshop form · Poz 7 (3 items) · Weld: ok',
  ],
  [
    'team/requirement/create',
    'Sertifika şartı: Vinç (büyük) (iki alan, yalnız Kaynakçı A) — önceki kuralın yerine',
    'Zertifikatsanforderung: Vinç (büyük) (beide Bereiche, nur Kaynakçı A) — ersetzt die vorherige Regel',
    'Certificate requirement: Vinç (büyük) (both areas, only Kaynakçı A) — replaces the previous rule',
    of('Vinç (büyük)'),
  ],
  [
    'setup/resp/update',
    'Atölye şefi · şantiye: Kişi A',
    'Werkstattleiter · Baustelle: Kişi A',
    'Workshop supervisor · site: Kişi A',
    of('shop:site'),
  ],
  [
    'setup/resp/update',
    'Atölye şefi: Kişi A',
    'Werkstattleiter: Kişi A',
    'Workshop supervisor: Kişi A',
    of('shop:site'),
  ],
  [
    'project/project/update',
    'Proje ayarları güncellendi (2 alan)',
    'Projekteinstellungen: Name: vorher A; nachher B · Kunde: vorher —; nachher X',
    'Project settings: Name: before A; after B · Client: before —; after X',
    { before: { name: 'A' }, after: { name: 'B', client: 'X' } },
  ],
  [
    'daily/day/update',
    'Günlük kayıt 03.02 şantiye: 8 › 9,5 saat, 4 kişi (2 saat dağıtılacak) — ONAYLI GÜN DEĞİŞTİRİLDİ, sebep: geç\nbildirim',
    'Tageserfassung 03.02 Baustelle: 8 / 9,5 Stunden, 4 Personen (2 Stunden zu verteilen) — FREIGEGEBENER TAG GEÄNDERT, Grund: geç\nbildirim',
    'Daily record 03.02 site: 8 / 9,5 hours, 4 people (2 hours to allocate) — APPROVED DAY CHANGED, reason: geç\nbildirim',
  ],
  [
    'team/absence/delete',
    'Puantaj: Usta A 03.02.2025 izin / rapor kaldırıldı — ONAYLI GÜN DEĞİŞTİRİLDİ',
    'Stundenerfassung: Usta A 03.02.2025 Urlaub / Krankmeldung entfernt — FREIGEGEBENER TAG GEÄNDERT',
    'Timesheet: Usta A 03.02.2025 leave / sickness removed — APPROVED DAY CHANGED',
  ],
  [
    'daily/manual/create',
    'ERP saati eklendi: −12,5 saat (KW 6/2024, ikisi) · Montaj',
    'ERP-Stunden hinzugefügt: −12,5 Stunden (KW 6/2024, beide Bereiche) · Montaj',
    'ERP hours added: −12,5 hours (week 6/2024, both areas) · Montaj',
  ],
  [
    'daily/manual/delete',
    'ERP saati silindi: 5 saat (toplam)',
    'ERP-Stunden gelöscht: 5 Stunden (Gesamt)',
    'ERP hours deleted: 5 hours (total)',
  ],
  [
    'daily/approve/status',
    'Günlük kayıt onaylandı: 03.02, 04.02 (şantiye TAVIK DE, atölye)',
    'Tageserfassung freigegeben: 03.02, 04.02 (Baustelle TAVIK DE, Werkstatt)',
    'Daily record approved: 03.02, 04.02 (site TAVIK DE, workshop)',
  ],
  [
    'inspections/inspection/create',
    'D-5 Boyut açıldı: DB-1 (tekrar denetimi) (kontrol planı, otomatik, örneklem dışı — uygulanmaz)',
    'D-5 Boyut eröffnet: DB-1 (Nachprüfung) (Prüfplan, automatisch, außerhalb der Stichprobe — nicht anwendbar)',
    'D-5 Boyut opened: DB-1 (reinspection) (inspection plan, automatic, outside sample — not applicable)',
  ],
  [
    'stueck/list/create',
    'Stückliste «Hal {2}» Rev. B aktarıldı (214 poz)',
    'Stückliste «Hal {2}» Rev. B importiert (214 Positionen)',
    'Parts list «Hal {2}» Rev. B imported (214 positions)',
  ],
  [
    'project/project/status',
    DONE,
    'Halle 3: Projekt als abgeschlossen markiert (vorherige Phase Montage) — archiviert, schreibgeschützt',
    'Halle 3: project marked completed (previous phase Erection) — archived, read only',
    phases('montaj', 'tamamlandi'),
  ],
])('%s: %s', (context, summary, de, en, more = {}) => {
  const change = entry(context, summary, more);
  expect([historyMessage(change, 'de').text, historyMessage(change, 'en').text]).toEqual([de, en]);
  expect(historyMessage(change, 'tr')).toEqual({ family: expect.any(String), text: summary });
});

const NCR = 'Hata bildirildi NCR-1 · DB-1 · weld: ';

test.each<[why: string, context: string, summary: string, more?: object]>([
  ['no share', 'quality/sample_rate/update', 'Kalite örneklem oranı: %100.5'],
  ['names cut short', 'team/assign/create', 'Projeye atandı (şantiye): Usta A, Usta B … (12 kişi)'],
  ['of another kind of change', 'meetings/action/delete', 'A-12 görevine not yazıldı: x'],
  ['of another kind of change', 'stueck/list/update', 'Stückliste «X» silindi'],
  ['at odds with the action', 'team/absence/create', 'Puantaj: Usta A 03.02.2025 izin / rapor kaldırıldı'],
  ['at odds with the action', 'daily/manual/update', 'ERP saati eklendi: 12,5 saat (KW 6/2024, ikisi)'],
  ['at odds with the phases', 'project/project/status', DONE, phases('imalat', 'tamamlandi')],
  ['at odds with the record', 'team/requirement/delete', 'Sertifika şartı kaldırıldı: Vinç', of('Forklift')],
  ['no scope', 'setup/resp/create', 'Kalite mühendisi: Kişi A', of('ka')],
  ['values cut short', 'setup/dates/update', 'Tarihler: proje', { after: { proje: '2030-05-03', _kesildi: 1 } }],
  ['more behind it', 'setup/account/create', 'Yeni hesap açıldı: Kişi A'],
  ['as long as the server writes', 'quality/ncr/create', NCR.padEnd(500, 'x')],
])('stays as it is: %s, %s', (_, context, summary, more = {}) => {
  expect(historyMessage(entry(context, summary, more), 'de')).toEqual({ family: null, text: summary });
});

test('a character of two halves counts once', () => {
  const text = '🔧'.repeat(499 - NCR.length);
  expect(historyMessage(entry('quality/ncr/create', NCR + text), 'de').text).toContain(`Schweißen: ${text}`);
});
