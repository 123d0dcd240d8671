/*
 * Holds the Turkish, German and English wording for the crew lists and looks up one text by its
 * key. crewText asks lang() for the language, COLUMNS turns that into a position, and the position
 * picks a text from the row that the key names in TEXTS. worded then gets this text together with
 * the params for placeholders such as {a} or {n}. The language is read at each call, so a string
 * kept from an earlier call stays in the language it was made in.
 */
import { lang, type Params, worded } from '@/core/texts';

/**
 * The order has to match COLUMNS. Swapping two texts of a row still compiles, as all three are
 * strings, but shows the wrong language. A row of two texts or four fails at `satisfies`, so a
 * language can't be forgotten unnoticed; that is why even 'PDF' is written three times.
 */
type Words = readonly [tr: string, de: string, en: string];

/** Of the two lists of a project's crew. */
const TEXTS = {
  note: [
    'Ekip İşçi havuzundan gelir. Kişi ve sertifika bilgisi havuzda tutulur (tüm projelerde aynı kayıt); projeye atama ve alan seçimi "Ekip & sertifikalar" sayfasında yapılır. Burası yalnız görüntüler.',
    'Das Team kommt aus dem Mitarbeiterpool. Personen und Zertifikate werden im Pool gepflegt (gleicher Datensatz in allen Projekten); Zuweisung und Bereich unter „Team & Zertifikate“. Diese Ansicht ist nur zur Anzeige.',
    'The team comes from the workforce pool. People and certificates are kept in the pool (same record in every project); assignment and area are set under "Team & certificates". This view is read-only.',
  ],
  assign: ['Havuzdan ata', 'Aus dem Pool zuweisen', 'Assign from pool'],
  team_page: ['Ekip & sertifikalar', 'Team & Zertifikate', 'Team & certificates'],
  pdf: ['PDF', 'PDF', 'PDF'],
  excel: ['Excel', 'Excel', 'Excel'],
  search: [
    'Ad, meslek ya da sertifika ara…',
    'Name, Beruf oder Zertifikat suchen…',
    'Search name, trade or certificate…',
  ],
  all: ['Tümü', 'Alle', 'All'],
  shop: ['Atölye', 'Werkstatt', 'Shop'],
  site: ['Şantiye', 'Baustelle', 'Site'],
  both: ['İkisi de', 'Beide', 'Both'],
  c_trade: ['Meslek', 'Beruf', 'Trade'],
  c_emp: ['İşveren', 'Arbeitgeber', 'Employer'],
  c_area: ['Alan', 'Bereich', 'Area'],
  c_certs: ['Sertifikalar', 'Zertifikate', 'Certificates'],
  c_hours: ['Saat (proje)', 'Std. (Projekt)', 'Hours (project)'],
  k_team: ['Ekip', 'Team', 'Team'],
  k_team_s: ['Atölye {a} · Şantiye {b}', 'Werkstatt {a} · Baustelle {b}', 'Shop {a} · Site {b}'],
  k_gaps: ['Eksik sertifika şartı', 'Fehlende Anforderung', 'Unmet requirement'],
  k_gaps_s: ['{n} şarttan', 'von {n} Anforderungen', 'of {n} requirements'],
  k_exp: ['Süresi biten / yaklaşan', 'Abgelaufen / fällig', 'Expired / expiring'],
  k_exp_s: ['{a} geçmiş · {b} 30 gün içinde', '{a} abgelaufen · {b} in 30 Tagen', '{a} expired · {b} within 30 days'],
  k_hours: ['Projedeki saat', 'Stunden im Projekt', 'Project hours'],
  k_hours_s: ['günlük kayıttan', 'aus dem Tagesbericht', 'from the daily log'],
  tag_people: ['{n} kişi', '{n} Personen', '{n} people'],
  none: [
    'Henüz kimse atanmadı — ekibi "Havuzdan ata" ile kurun.',
    'Noch niemand zugewiesen — Team über „Aus dem Pool zuweisen“ aufbauen.',
    'Nobody assigned yet — build the team with "Assign from pool".',
  ],
  none_f: ['Filtreye uyan kişi yok.', 'Keine Person passt zum Filter.', 'Nobody matches the filter.'],
  sum: ['{a} / {b} kişi', '{a} / {b} Personen', '{a} / {b} people'],
  no_trade: ['Mesleği girilmemiş', 'Ohne Beruf', 'No trade'],
  emp_tavik_tr: ['TAVIK Türkiye', 'TAVIK Türkiye', 'TAVIK Türkiye'],
  emp_tavik_de: ['TAVIK Deutschland', 'TAVIK Deutschland', 'TAVIK Deutschland'],
  emp_sub: ['Taşeron', 'Subunternehmer', 'Subcontractor'],
  req_miss: ['şart, eksik', 'gefordert, fehlt', 'required, missing'],
  open_pool: ['İşçi havuzunda aç', 'Im Mitarbeiterpool öffnen', 'Open in workforce pool'],
  c_note: [
    'Sertifikalar kişinin havuz kaydındadır (tüm projelerde aynı). * = bu projede şart (Kurulum). Düzeltmek için kişinin adına tıklayın (İşçi havuzu) ya da "Ekip & sertifikalar" sayfasını kullanın.',
    'Zertifikate gehören zur Person im Pool (in allen Projekten gleich). * = in diesem Projekt gefordert (Einrichtung). Zum Ändern auf den Namen klicken (Mitarbeiterpool) oder „Team & Zertifikate“ nutzen.',
    'Certificates belong to the person in the pool (same in every project). * = required in this project (setup). To change, click the name (workforce pool) or use "Team & certificates".',
  ],
  f_all: ['Tümü', 'Alle', 'All'],
  f_req: ['Şartı eksik olanlar', 'Anforderung fehlt', 'Requirement missing'],
  f_exp: ['Süresi geçmiş', 'Abgelaufen', 'Expired'],
  f_soon: ['30 gün içinde bitiyor', 'Läuft in 30 Tagen ab', 'Expires within 30 days'],
  k_x: ['Süresi geçmiş', 'Abgelaufen', 'Expired'],
  k_x_s: ['yenilenmeli', 'erneuern', 'renew'],
  k_soon: ['30 gün içinde', 'In 30 Tagen', 'Within 30 days'],
  k_soon_s: ['süresi doluyor', 'läuft ab', 'expiring'],
  k_miss: ['Eksik şart', 'Fehlende Anforderung', 'Unmet requirement'],
  k_miss_s: ['{n} kişide eksik', 'bei {n} Personen', 'missing for {n} people'],
  k_req: ['Sertifika şartı', 'Anforderungen', 'Requirements'],
  k_req_s: ['{n} tamam', '{n} erfüllt', '{n} met'],
  cert_sum: ['{a} kişi × {b} sertifika', '{a} Personen × {b} Zertifikate', '{a} people × {b} certificates'],
  legend: [
    'Onay işareti = geçerli (altında bitiş tarihi) · sarı = 30 gün içinde bitiyor · kırmızı = süresi geçmiş · kesik kırmızı çarpı = şart ama yok · boş = yok.',
    'Haken = gültig (darunter Ablaufdatum) · gelb = läuft in 30 Tagen ab · rot = abgelaufen · rot gestrichelt mit Kreuz = gefordert, fehlt · leer = nicht vorhanden.',
    'Tick = valid (expiry below) · yellow = expires within 30 days · red = expired · dashed red cross = required but missing · empty = none.',
  ],
  tag_ok: ['temiz', 'in Ordnung', 'all good'],
  tag_x: ['{n} süresi geçmiş', '{n} abgelaufen', '{n} expired'],
  tag_miss: ['{n} eksik', '{n} fehlen', '{n} missing'],
  no_cols: [
    'Bu projede henüz sertifika şartı ya da sertifika kaydı yok.',
    'Für dieses Projekt gibt es noch keine Anforderungen oder Zertifikate.',
    'No requirements or certificates in this project yet.',
  ],
  x_name: ['Ad Soyad', 'Name', 'Name'],
  x_valid: ['geçerli', 'gültig', 'valid'],
  x_soon: ['yakında bitiyor', 'läuft bald ab', 'expires soon'],
  x_exp: ['SÜRESİ GEÇMİŞ', 'ABGELAUFEN', 'EXPIRED'],
  x_miss: ['EKSİK (şart)', 'FEHLT (gefordert)', 'MISSING (required)'],
  rq_row: ['Şart durumu (var / gerekli)', 'Anforderung (vorhanden / nötig)', 'Requirement (have / needed)'],
  rq_all: ['Bu alanda herkeste olmalı', 'Alle in diesem Bereich', 'Everyone in this area'],
  rq_some: ['En az {n} kişide olmalı', 'Mindestens {n} Personen', 'At least {n} people'],
  workers: ['İşçiler', 'Mitarbeiter', 'Workers'],
} satisfies Record<string, Words>;

/**
 * `satisfies` checks the rows without widening their keys, so this is the union of the names
 * written in TEXTS. A misspelt key fails to compile instead of finding undefined at runtime.
 * Annotating TEXTS as Record<string, Words> would turn this type into plain string and lose that
 * check.
 */
export type CrewText = keyof typeof TEXTS;

/**
 * Positions within a Words tuple. `as const` keeps them as the literals 0, 1 and 2, which the
 * compiler can check against a tuple of three. A fourth language needs an entry here, a fourth
 * element in Words and a fourth text in each row.
 */
const COLUMNS = { tr: 0, de: 1, en: 2 } as const;

/**
 * With German as the language, 'sum' with a = 3 and b = 12 reads position 1, takes '{a} / {b}
 * Personen' and passes it to worded with both numbers. The names in `params` have to be those of
 * the placeholders, and the same in all three texts of a row. This signature doesn't tie them to
 * the key: 'k_exp_s' needs a and b, 'k_gaps_s' needs n.
 */
export const crewText = (key: CrewText, params?: Params): string => worded(TEXTS[key][COLUMNS[lang()]], params);
