import { addDays, today, workday } from '../days';
import type { Change } from './records';

/** `context` is "module/kind of record/action". */
export type Line = Pick<Change, 'summary' | 'user'> &
  Partial<Pick<Change, 'pid' | 'entity_id' | 'before' | 'after'>> & { context: string };

const MARKUS = 'Markus Brandstätter';
const EMRE = 'Emre Çağlayan';
const SELIN = 'Selin Aydın';
const PETRA = 'Petra Schönfelder';
const JONAS = 'Jonas Reuter';
const INGRID = 'Ingrid Löwenstein';
const AYSE = 'Ayşe Gülşen Karaosmanoğlu-Öztürk';
const OKAN = 'Okan Şimşek';
const FRIEDERIKE = 'Dr.-Ing. Friederike von Hohenstein-Waldenburg';

const BRIDGE = 3;

/** Turkish with points, whoever reads it. */
const date = (days: number) => addDays(today(), days).split('-').reverse().join('.');
const short = (days: number) => date(days).slice(0, 5);
/** On which the latest lines were written. */
const lastDay = () => workday(today(), -1).slice(5).split('-').reverse().join('.');

const line = (user: string, context: string, summary: string, more: Partial<Line> = {}): Line => ({
  user,
  context,
  summary,
  ...more,
});

const of = (entity_id: string) => ({ entity_id });

/** A row for each phrase that the app knows, and some that it doesn't. The oldest first. */
export const sampleLines = (): Line[] => [
  line(SELIN, 'setup/project/update', 'Proje bilgileri güncellendi (3 alan)', {
    before: { client: 'Logistik Donau GmbH', location: '', tur: 'Halle' },
    after: { client: 'Logistik Donau GmbH & Co. KG', location: 'Regensburg', tur: 'Stahlhalle' },
  }),
  line(MARKUS, 'setup/dates/update', 'Tarihler: proje, montaj', {
    before: { proje: null, montaj: addDays(today(), 30) },
    after: { proje: addDays(today(), 60), montaj: addDays(today(), 24) },
  }),
  line(SELIN, 'setup/resp/create', `Proje müdürü: ${MARKUS}`, of('pm:')),
  line(SELIN, 'setup/resp/update', `Atölye şefi · şantiye: ${JONAS}`, of('shop:site')),
  line(SELIN, 'setup/resp/create', `Kalite mühendisi: ${INGRID}`, of('ka:all')),
  line(SELIN, 'setup/account/create', 'Hesap açıldı: Fatma İnce (fatma)', { pid: 0, ...of('8') }),
  line(SELIN, 'setup/account/update', 'Hesap değişti: Tuncay Eroğlu', {
    pid: 0,
    entity_id: '15',
    before: { role: 'site_manager' },
    after: { role: 'site_chief' },
  }),
  line(MARKUS, 'setup/steps/update', 'İş adımları kaydedildi (25 adım, 2 alan)'),
  line(MARKUS, 'setup/types/update', 'İş türleri ve plan saat kaydedildi (6 tür)'),
  line(MARKUS, 'setup/types/create', 'İş türü eklendi: Merdiven ve korkuluk'),
  line(MARKUS, 'setup/weights/update', "Parça payları: kalan kg'ye göre dağıtıldı (124 parça)"),
  line(MARKUS, 'setup/weights/update', 'Parça payları elle girildi (12 parça, toplam %100.0)'),
  line(SELIN, 'setup/access/create', `Proje erişimi: + ${EMRE} (Yazar)`, of('3')),
  line(SELIN, 'setup/access/update', `Proje erişimi: ${EMRE} › Okur`, of('3')),
  line(SELIN, 'setup/access/delete', 'Proje erişimi: − Fatma İnce', of('8')),
  line(MARKUS, 'plan/file/create', 'Zaman planı yüklendi: Terminplan_Halle3_Rev2.pdf'),
  line(MARKUS, 'plan/file/delete', 'Zaman planı dosyası kaldırıldı: Terminplan_Halle3_Rev1.pdf'),

  line(JONAS, 'stueck/list/create', 'Stückliste «Halle 3» Rev. A aktarıldı (214 poz)', {
    after: { özet: '214 poz, 186,4 t' },
  }),
  line(JONAS, 'stueck/list/update', 'Stückliste «Halle 3» Rev. B yeni revizyonla güncellendi (219 poz)', {
    before: { özet: '214 poz, 186,4 t' },
    after: { özet: '219 poz, 188,1 t' },
  }),
  line(JONAS, 'stueck/list/delete', 'Stückliste «Vordach (alt)» silindi', { before: { özet: '9 poz, 1,2 t' } }),
  line(JONAS, 'setup/bom_manual/create', 'Malzeme listesine elle kalem girildi (4 kalem)'),
  line(JONAS, 'setup/bom_rev/create', 'Malzeme listesiyle gelen 5 parça müşteri revizyonuna eklendi'),
  line(JONAS, 'part/revision/create', 'Müşteri revizyonu B açıldı — Kopfplatten Achse 5', of('group:g1')),
  line(JONAS, 'part/revision/update', 'Müşteri revizyonu B düzeltildi — Kopfplatten Achse 5 bis 7', of('group:g1')),
  line(JONAS, 'part/revision/create', 'Müşteri revizyonu açıldı: Index C, Torrahmen', of('group:g4')),
  line(JONAS, 'part/revision/update', 'Müşteri revizyonu B onaya gönderildi', of('group:g1')),
  line(
    MARKUS,
    'part/revision/update',
    'Müşteri revizyonu B onaylandı ve parça listesine uygulandı: 9 kalem (6 değişti, 1 çıktı, 2 yeni) · tonaj +412,5 kg · 3 adım yeniden yapılacak · hurda 86 kg',
    of('group:g1'),
  ),
  line(JONAS, 'part/revision/update', 'Müşteri revizyonu B · ST-1 (parçaya işlendi)', of('group:g1')),
  line(JONAS, 'part/storage/update', 'DB-1 depolandığı alan: Halle 2, Feld C', of('group:g4')),
  line(EMRE, 'tracking/position/update', 'Kapsama alındı (Yapılan iş): AP-1', of('p93')),

  line(INGRID, 'quality/sample_rate/update', 'Kalite örneklem oranı: %20', {
    before: { rate: 10 },
    after: { rate: 20 },
  }),
  line(PETRA, 'quality/aw_report/create', 'Kalite raporu ST-2 · weld: ok'),
  line(PETRA, 'quality/aw_report/update', 'Kalite raporu DB-3 · measure: ret'),
  line(JONAS, 'awform/people/update', 'Atölye takip formu · ST-3 (2 adet) · weld: Hasan Yıldırım'),
  line(PETRA, 'quality/ncr/create', 'Hata bildirildi NCR-019 · DB-3 · measure: Lochbild um 4 mm versetzt'),
  line(
    JONAS,
    'part/hold/update',
    'Kalite kontrolü yapılmadan geçildi (bekleme noktası): ST-6 · Kaplama',
    of('group:g9'),
  ),
  line(
    JONAS,
    'awform/cert_warn/update',
    `Belgesi geçerli olmayan kaynakçı seçildi: Radu Ionescu · ST-3 (bitiş ${date(-19)}) · ISO 9606-1`,
  ),
  line(
    JONAS,
    'awform/cert_warn/update',
    'Belgesi geçerli olmayan kaynakçı seçildi: Tobias Grünwald · ST-3 (belge yok) · ISO 9606-1',
  ),
  line(PETRA, 'inspections/inspection/status', 'D-3 ST-1: passed — Atölye takip formu raporundan (Petra Schönfelder)'),
  line(INGRID, 'inspections/inspection/create', 'D-4 Kaynak denetimi açıldı: ST-3 (tekrar denetimi)'),
  line(INGRID, 'inspections/inspection/create', 'D-5 Boyut denetimi açıldı: DB-1 (kontrol planı, otomatik)'),
  line(INGRID, 'quality/qual_dossier/update', 'Kalite dosyası bilgileri (EXC, WPK, DoP, WPS, cıvata protokolü)', {
    before: { qd_exc: 'EXC2', qd_dop: '' },
    after: { qd_exc: 'EXC3', qd_dop: 'DoP-2417-01' },
  }),
  line(INGRID, 'quality/qual_dossier/update', 'Kalite dosyası kapağı ve içindekiler (Rev 1)'),

  line(EMRE, 'team/assign/create', 'Projeye atandı (şantiye): İbrahim Şahin, Lukas Hinterhuber'),
  line(
    EMRE,
    'team/assign/create',
    'Projeye atandı (iki alan): Hasan Yıldırım, Tobias Grünwald, Radu Ionescu … (12 kişi)',
  ),
  line(EMRE, 'team/assign/create', 'Projeye geri alındı: Murat Yeşilyurt'),
  line(EMRE, 'team/assign/delete', 'Projeden çıkarıldı (pasif): Volkan Aksoy'),
  line(EMRE, 'team/assign/update', 'Projeye erişim verildi (ekibe atandı): 3 kullanıcı'),
  line(EMRE, 'team/assign/update', 'Matthias Zellner: alan › atölye'),
  line(
    AYSE,
    'team/requirement/create',
    'Sertifika şartı: Yüksekte çalışma (şantiye, alandaki herkes)',
    of('Yüksekte çalışma'),
  ),
  line(
    AYSE,
    'team/requirement/update',
    'Sertifika şartı: İlk yardım (iki alan, en az 2 kişi) — önceki kuralın yerine',
    of('İlk yardım'),
  ),
  line(
    AYSE,
    'team/requirement/create',
    'Sertifika şartı: Mobil vinç (şantiye, yalnız Çağrı Gündoğdu)',
    of('Mobil vinç'),
  ),
  line(AYSE, 'team/requirement/delete', 'Sertifika şartı kaldırıldı: Forklift', of('Forklift')),
  line(AYSE, 'team/cert/create', 'Belge denetiminden önlem: Radu Ionescu – Kranarbeit gesperrt'),
  line(AYSE, 'team/cert/update', 'Sertifika belgesi eklendi: Çağrı Gündoğdu · Mobil vinç'),
  line(AYSE, 'team/cert/update', 'Sertifika belgesi yüklendi: Lukas Hinterhuber · Yüksekte çalışma'),
  line(AYSE, 'team/cert/update', 'Sertifika onaylandı (iş sağlığı ve güvenliği): Hasan Yıldırım · ISO 9606-1'),
  line(AYSE, 'team/cert/update', 'Belge talebi onaylandı: Tobias Grünwald · ISO 9606-1'),
  line(AYSE, 'team/cert/update', 'Belge geldi, sertifika güncellendi: Radu Ionescu · Yüksekte çalışma'),
  line(AYSE, 'team/cert/delete', 'Sertifika silindi: Volkan Aksoy · Forklift'),
  line(
    AYSE,
    'team/cert/update',
    `Sertifika kaydedildi: Lukas Hinterhuber · Yüksekte çalışma (geçerli ${date(700)}) — iş sağlığı ve güvenliği onayı bekliyor`,
  ),
  line(
    AYSE,
    'team/cert/create',
    `Belge talebi açıldı: Tobias Grünwald · ISO 9606-1 › satın alma S-415 (gerekli ${date(14)})`,
  ),
  line(
    AYSE,
    'team/cert/create',
    'Belge talebi açıldı: Radu Ionescu · Yüksekte çalışma › taşerondan istendi (Montaj SRL)',
  ),

  line(MARKUS, 'claims/claim_request/create', 'Ek iş talebi NT-01 açıldı: Oberlichter in Achse 5'),
  line(MARKUS, 'claims/claim_request/update', 'Ek iş talebi NT-01 kaydedildi: Oberlichter in Achse 5'),
  line(EMRE, 'claims/claim_request/create', 'Ek iş isteği NT-02 telefondan açıldı: Abbau des alten Vordachs'),
  line(JONAS, 'claims/claim_request/create', 'Ek iş talebi NT-03 revizyon kalemlerinden açıldı'),
  line(MARKUS, 'claims/claim_request/delete', 'Ek iş talebi NT-05 silindi'),
  line(MARKUS, 'client/client_doc/create', 'Müşteri sayfası › Belgeler: Ek iş talebi NT-01'),
  line(MARKUS, 'client/client_doc/create', 'Müşteri sayfası › Belgeler: Engel bildirim yazısı BA-01'),
  line(MARKUS, 'client/client_doc/create', 'Müşteri sayfası › Belgeler: Toplantı tutanağı 7'),
  line(MARKUS, 'client/client_doc/create', 'Müşteri sayfası › Belgeler: İlerleme raporu KW 18'),
  line(MARKUS, 'client/client_doc/create', 'Müşteri sayfası › Belgeler: Kabul protokolü Achse 1–4'),
  line(MARKUS, 'client/client_doc/create', 'Müşteri sayfası › Belgeler: Kalite dosyası Rev 1'),
  line(MARKUS, 'meetings/action/update', 'A-112 görevine not yazıldı: Kran erst ab Mittwoch frei', of('112')),
  line(MARKUS, 'meetings/action/delete', 'A-111 görevi silindi: Zufahrt klären', of('111')),
  line(FRIEDERIKE, 'project/project/status', 'Fußgängerbrücke Würzburg: proje yeniden açıldı (aşama Montaj)', {
    pid: BRIDGE,
    before: { phase: 'tamamlandi' },
    after: { phase: 'montaj' },
  }),
  line(
    FRIEDERIKE,
    'project/project/status',
    `Fußgängerbrücke Würzburg: proje tamamlandı olarak işaretlendi (gerçek tamamlanma ${date(-40)}, sonradan girildi) (önceki aşama Montaj) — arşive alındı, salt okunur`,
    {
      pid: BRIDGE,
      before: { phase: 'montaj' },
      after: { phase: 'tamamlandi' },
    },
  ),
  line(SELIN, 'project/project/update', 'Proje ayarları güncellendi (2 alan)', {
    before: { work_hours: 8, work_days: 5 },
    after: { work_hours: 9.5, work_days: 6 },
  }),

  line(EMRE, 'daily/day/create', `Günlük kayıt ${short(-5)} şantiye: 0 › 76 saat, 8 kişi`, {
    after: { saat: 76, kişi: 8, 'iş sayısı': 5, not: `${addDays(today(), -5)} Kran ab 7 Uhr` },
  }),
  line(
    EMRE,
    'daily/day/update',
    `Günlük kayıt ${short(-5)} şantiye (TAVIK DE): 76 › 81,5 saat, 9 kişi (4 saat dağıtılacak) — ONAYLI GÜN DEĞİŞTİRİLDİ, sebep: Nachtrag von Lukas`,
    { before: { saat: 76, kişi: 8 }, after: { saat: 81.5, kişi: 9 } },
  ),
  line(EMRE, 'daily/day/status', `Puantaj ${short(-4)} şantiye: günü bitirdi (72 saat, 8 kişi)`),
  line(EMRE, 'daily/day/update', `Puantaj ${short(-4)} şantiye: iş türü dağılımı (8 kişi)`),
  line(JONAS, 'daily/day/update', `Puantaj ${short(-4)} atölye: boş olanlara 8 saat (6 kişi)`),
  line(JONAS, 'daily/day/update', `Puantaj ${short(-3)} atölye: ${short(-4)} gününden kopyalandı (6 kişi)`),
  line(JONAS, 'daily/day/update', `Puantaj ${short(-3)} atölye: Hasan Yıldırım 8 › 9,5 saat — ONAYLI GÜN DEĞİŞTİRİLDİ`),
  line(EMRE, 'team/absence/create', `Puantaj: İbrahim Şahin ${date(-3)} raporlu`),
  line(EMRE, 'team/absence/delete', `Puantaj: İbrahim Şahin ${date(-3)} izin / rapor kaldırıldı`),
  line(JONAS, 'daily/week/update', 'Haftalık toplu saat girişi (18. hafta, atölye): 5 gün, 30 kişi-gün', {
    after: { günler: ['Mo', 'Di', 'Mi', 'Do', 'Fr'] },
  }),
  line(MARKUS, 'daily/approve/status', `Günlük kayıt onaylandı: ${short(-5)}, ${short(-4)} (şantiye TAVIK DE, atölye)`),
  line(MARKUS, 'daily/approve/status', `Günlük kayıt onayı geri alındı: ${short(-5)} (şantiye)`),
  line(SELIN, 'daily/manual/create', 'ERP saati eklendi: 412,5 saat (KW 18/2030, ikisi) · Montaj', {
    after: { kind: 'kw', yr: 2030, kw: 18, hours: 412.5, note: 'Montaj' },
  }),
  line(SELIN, 'daily/manual/create', `ERP saati eklendi: 1860 saat (${date(-30)} tarihine kadar toplam, atölye)`),
  line(SELIN, 'daily/manual/update', `ERP saati güncellendi: 320 saat (${date(-30)} – ${date(-16)} aralığı, şantiye)`),
  line(SELIN, 'daily/manual/delete', 'ERP saati silindi: 5 saat (KW 17)'),
  line(SELIN, 'daily/manual/delete', 'ERP saati silindi: 12,5 saat (toplam)'),
  line(SELIN, 'daily/manual/delete', `ERP saati silindi: 40 saat (aralık, bitiş ${short(-16)})`),
  line(EMRE, 'diary/note/create', `Şantiye günlüğü ${lastDay()}: açıklama — Wind über 12 m/s, Kran stand ab 14 Uhr`),
  line(EMRE, 'diary/note/delete', `Şantiye günlüğü ${lastDay()}: not (iç not) silindi — Lieferschein fehlt`),
  line(AYSE, 'hse/incident/create', 'Ramak kala bildirildi: Achse 4, düşen cıvata anahtarı'),
  line(OKAN, 'purchasing/request/status', 'ST-413 sipariş edildi: Stahlhandel Oberpfalz GmbH'),
];
