import type { Lang } from '@/core/texts';

type Pair = readonly [de: string, en: string];

/** The words that a piece of a phrase may be, with their German and English. */
export type Words = Record<string, Pair>;

export const wordIn = (code: Lang, [de, en]: Pair) => (code === 'en' ? en : de);

const PLACE: Words = { şantiye: ['Baustelle', 'site'], atölye: ['Werkstatt', 'workshop'] };
const BOTH_PLACES = ['beide Bereiche', 'both areas'] as const;

const CHECK: Words = {
  shape: ['Form', 'Shape'],
  measure: ['Maß', 'Dimensions'],
  weld: ['Schweißen', 'Weld'],
  paint: ['Beschichtung', 'Coating'],
  kk: ['Qualitätskontrolle', 'Quality check'],
};
const ASSEMBLY: Words = { mont: ['Zusammenbau', 'Assembly'] };

const CONFORMING = ['In Ordnung', 'Conforming'] as const;
const NONCONFORMING = ['Nicht in Ordnung', 'Nonconforming'] as const;
const NOT_APPLICABLE = ['Nicht anwendbar', 'Not applicable'] as const;

/** By the name that the phrases give them. */
export const WORDS = {
  place: PLACE,
  area: { ...PLACE, 'iki alan': BOTH_PLACES },
  hoursArea: { ...PLACE, ikisi: BOTH_PLACES },
  check: CHECK,
  shopCheck: { ...ASSEMBLY, weld: ['Schweißen', 'Weld'], paint: ['Beschichtung', 'Coating'] },
  ncrCheck: { ...CHECK, ...ASSEMBLY, other: ['Sonstiges', 'Other'] },
  result: {
    ok: CONFORMING,
    ret: NONCONFORMING,
    na: NOT_APPLICABLE,
    ndt: ['ZfP', 'NDT'],
    eksik: ['Unvollständig', 'Incomplete'],
  },
  inspected: { passed: CONFORMING, failed: NONCONFORMING, na: NOT_APPLICABLE },
  reinspection: { ' (tekrar denetimi)': [' (Nachprüfung)', ' (reinspection)'] },
  fromPlan: {
    ' (kontrol planı, otomatik)': [' (Prüfplan, automatisch)', ' (inspection plan, automatic)'],
    ' (kontrol planı, otomatik, örneklem dışı — uygulanmaz)': [
      ' (Prüfplan, automatisch, außerhalb der Stichprobe — nicht anwendbar)',
      ' (inspection plan, automatic, outside sample — not applicable)',
    ],
  },
  approvedDay: { ' — ONAYLI GÜN DEĞİŞTİRİLDİ': [' — FREIGEGEBENER TAG GEÄNDERT', ' — APPROVED DAY CHANGED'] },
  approval: {
    onaylandı: ['freigegeben', 'approved'],
    'onayı geri alındı': ['Freigabe zurückgenommen', 'approval withdrawn'],
  },
  absence: {
    raporlu: ['krankgemeldet', 'sick leave'],
    izinli: ['beurlaubt', 'on leave'],
    'izin / rapor kaldırıldı': ['Urlaub / Krankmeldung entfernt', 'leave / sickness removed'],
  },
  hoursSaved: { eklendi: ['hinzugefügt', 'added'], güncellendi: ['aktualisiert', 'updated'] },
  replacesRule: { ' — önceki kuralın yerine': [' — ersetzt die vorherige Regel', ' — replaces the previous rule'] },
  safetyPending: {
    ' — iş sağlığı ve güvenliği onayı bekliyor': [
      ' — Arbeitsschutz-Freigabe ausstehend',
      ' — health and safety approval pending',
    ],
  },
  /** The usual steps; a project may name others. */
  step: {
    'Malzeme siparişi': ['Materialbestellung', 'Material order'],
    'Malzeme teslimi': ['Materiallieferung', 'Material delivery'],
    Markalama: ['Kennzeichnung', 'Marking'],
    'Kesim ve delik': ['Zuschnitt und Bohren', 'Cutting and drilling'],
    'Testere kesimi': ['Sägen', 'Sawing'],
    'Sac kesimi': ['Bleche brennen', 'Plate cutting'],
    'Delik delme': ['Bohren', 'Drilling'],
    Çatım: ['Zusammenbau', 'Fit-up'],
    Kaynak: ['Schweißen', 'Welding'],
    'Ana kaynak': ['Hauptnähte', 'Main welds'],
    'Taşlama ve düzeltme': ['Schleifen und Richten', 'Grinding and straightening'],
    'Kalite kontrol tamamlandı': ['Qualitätskontrolle abgeschlossen', 'Quality check done'],
    'Kaplamaya gönderildi': ['Zur Beschichtung versandt', 'Sent to coating'],
    Kaplama: ['Beschichtung', 'Coating'],
    Kumlama: ['Strahlen', 'Blasting'],
    Astar: ['Grundierung', 'Primer'],
    'Son kat': ['Deckbeschichtung', 'Top coat'],
    'Şantiyeye sevk edildi': ['Zur Baustelle versandt', 'Shipped to site'],
    Montaj: ['Montage', 'Erection'],
    'Kaldırma ve yerleştirme': ['Heben und Stellen', 'Lifting and placing'],
    'Cıvata sıkma': ['Verschrauben', 'Bolting'],
    Hizalama: ['Ausrichten', 'Alignment'],
    'Saha kaynağı': ['Baustellenschweißen', 'Site welding'],
    'Rötuş boya': ['Farbausbesserung', 'Paint touch-up'],
    'Müşteri kabulü': ['Abnahme durch den Kunden', 'Client acceptance'],
  },
  diaryText: { açıklama: ['Erläuterung', 'description'], not: ['Notiz', 'note'] },
  internal: { ' (iç not)': [' (interne Notiz)', ' (internal note)'] },
  deleted: { ' silindi': [' gelöscht', ' deleted'] },
  revisionSaved: { açıldı: ['erstellt', 'opened'], düzeltildi: ['korrigiert', 'corrected'] },
  administered: {
    'Hesap değişti': ['Konto geändert', 'Account changed'],
    'Şifre sıfırlandı': ['Passwort zurückgesetzt', 'Password reset'],
    'Hesap kapatıldı': ['Konto gesperrt', 'Account disabled'],
    'Hesap yeniden açıldı': ['Konto wieder aktiviert', 'Account enabled again'],
    'Hesap silindi': ['Konto gelöscht', 'Account deleted'],
    'Kayıt onaylandı': ['Registrierung freigegeben', 'Sign-up approved'],
    'Kayıt reddedildi': ['Registrierung abgelehnt', 'Sign-up rejected'],
    'Rol eklendi': ['Rolle hinzugefügt', 'Role added'],
    'Rol değişti': ['Rolle geändert', 'Role changed'],
    'Rol silindi': ['Rolle gelöscht', 'Role deleted'],
    'Şirket eklendi': ['Firma hinzugefügt', 'Company added'],
    'Şirket değişti': ['Firma geändert', 'Company changed'],
  },
  access: { Okur: ['Lesen', 'Read'], Yazar: ['Schreiben', 'Write'] },
  phase: {
    Hazırlık: ['Vorbereitung', 'Preparation'],
    İmalat: ['Fertigung', 'Fabrication'],
    Kaplama: ['Beschichtung', 'Coating'],
    Montaj: ['Montage', 'Erection'],
    Kapanış: ['Abschluss', 'Close-out'],
    Tamamlandı: ['Abgeschlossen', 'Completed'],
  },
} satisfies Record<string, Words>;

/** The project phases as records name them, with their Turkish. */
export const HISTORY_PHASES: Record<string, string> = {
  hazirlik: 'Hazırlık',
  imalat: 'İmalat',
  kaplama: 'Kaplama',
  montaj: 'Montaj',
  kapanis: 'Kapanış',
  tamamlandi: 'Tamamlandı',
};
