import { goesWith, type Phrase } from './phrase';
import { HISTORY_PHASES } from './words';

/** What the customer's page has got. */
const clientDocument = (turkish: string, german: string, english: string): Phrase => [
  'client_document',
  'client/client_doc/create',
  `Müşteri sayfası › Belgeler: ${turkish} <any>`,
  `Kundenseite / Dokumente: ${german} {1}`,
  `Client page / Documents: ${english} {1}`,
];

const phaseIn = (record: Record<string, unknown>) => HISTORY_PHASES[String(record.phase)];

export const PROJECT: Phrase[] = [
  [
    'meeting_deleted',
    'meetings/action/delete',
    '<A-code> görevi silindi: <any>',
    '{1} Aufgabe gelöscht: {2}',
    '{1} task deleted: {2}',
  ],
  [
    'meeting_note',
    'meetings/action/update',
    '<A-code> görevine not yazıldı: <any>',
    '{1} Notiz zur Aufgabe hinzugefügt: {2}',
    '{1} task note added: {2}',
  ],
  [
    'diary_note',
    'diary/note/create diary/note/delete',
    'Şantiye günlüğü <date>: <diaryText>[<internal>][<deleted>] — <any>',
    'Bautagebuch {1}: {2}{3}{4} — {5}',
    'Site diary {1}: {2}{3}{4} — {5}',
    goesWith('delete', 4, ' silindi'),
  ],
  [
    'claim_created',
    'claims/claim_request/create',
    'Ek iş talebi <word> açıldı: <any>',
    'Nachtrag {1} erstellt: {2}',
    'Change order {1} opened: {2}',
  ],
  [
    'claim_updated',
    'claims/claim_request/update',
    'Ek iş talebi <word> kaydedildi: <any>',
    'Nachtrag {1} gespeichert: {2}',
    'Change order {1} saved: {2}',
  ],
  [
    'claim_deleted',
    'claims/claim_request/delete',
    'Ek iş talebi <word> silindi',
    'Nachtrag {1} gelöscht',
    'Change order {1} deleted',
  ],
  [
    'claim_mobile',
    'claims/claim_request/create',
    'Ek iş isteği <word> telefondan açıldı: <any>',
    'Nachtrag {1} mobil erstellt: {2}',
    'Change order {1} opened on mobile: {2}',
  ],
  [
    'claim_revision',
    'claims/claim_request/create',
    'Ek iş talebi <text> revizyon kalemlerinden açıldı',
    'Nachtrag {1} aus Revisionspositionen erstellt',
    'Change order {1} opened from revision items',
  ],
  clientDocument('Ek iş talebi', 'Nachtrag', 'Change order'),
  clientDocument('Engel bildirim yazısı', 'Behinderungsanzeige', 'Notice of hindrance'),
  clientDocument('Toplantı tutanağı', 'Besprechungsprotokoll', 'Meeting minutes'),
  clientDocument('İlerleme raporu', 'Fortschrittsbericht', 'Progress report'),
  clientDocument('Kabul protokolü', 'Abnahmeprotokoll', 'Acceptance report'),
  clientDocument('Kalite dosyası', 'Prüfdokumentation', 'Quality dossier'),
  [
    'project_completed',
    'project/project/status',
    '<text?>: proje tamamlandı olarak işaretlendi[ (gerçek tamamlanma <fullDate>, sonradan girildi)] (önceki aşama <phase>) — arşive alındı, salt okunur',
    '{1}: Projekt als abgeschlossen markiert[ (tatsächlicher Abschluss {2}, nachträglich erfasst)] (vorherige Phase {3}) — archiviert, schreibgeschützt',
    '{1}: project marked completed[ (actual completion {2}, entered later)] (previous phase {3}) — archived, read only',
    ([, , , phase], { before, after }) => after.phase === 'tamamlandi' && phaseIn(before) === phase,
  ],
  [
    'project_reopened',
    'project/project/status',
    '<text?>: proje yeniden açıldı (aşama <phase>)',
    '{1}: Projekt wieder eröffnet (Phase {2})',
    '{1}: project reopened (phase {2})',
    ([, , phase], { before, after }) => before.phase === 'tamamlandi' && phaseIn(after) === phase,
  ],
];
