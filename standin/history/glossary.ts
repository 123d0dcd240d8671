import { fold, type Words } from '../words';

/** The summaries are Turkish; whoever reads them in another language searches in that one. By the beginning of a word. */
const GLOSSARY: Words[] = [
  ['açıldı', 'geöffnet eröffnet angelegt', 'opened'],
  ['adım', 'Schritt', 'step'],
  ['alan', 'Bereich', 'area'],
  ['arşiv', 'Archiv', 'archive'],
  ['aşama', 'Phase', 'phase stage'],
  ['atandı', 'zugeteilt', 'assigned'],
  ['atölye', 'Werkstatt', 'workshop'],
  ['bekleme', 'Haltepunkt', 'hold point'],
  ['belge', 'Nachweis Dokument', 'certificate document'],
  ['bildirildi', 'gemeldet', 'reported'],
  ['boyut', 'Maß', 'dimension'],
  ['denetim', 'Prüfung', 'inspection'],
  ['dosya', 'Datei Akte', 'file'],
  ['eklendi', 'hinzugefügt', 'added'],
  ['ek iş', 'Nachtrag', 'change order'],
  ['engel', 'Behinderung', 'hindrance'],
  ['erişim', 'Zugriff', 'access'],
  ['görev', 'Aufgabe', 'task'],
  ['güncellendi', 'geändert aktualisiert', 'updated'],
  ['hafta', 'Woche', 'week'],
  ['hata', 'Fehler', 'defect'],
  ['hesap', 'Konto', 'account'],
  ['ilerleme', 'Fortschritt', 'progress'],
  ['kabul', 'Abnahme', 'acceptance'],
  ['kaldırıldı', 'entfernt', 'removed'],
  ['kalite', 'Qualität', 'quality'],
  ['kaplama', 'Beschichtung', 'coating'],
  ['kaynak', 'Schweißen', 'welding'],
  ['kaydedildi', 'gespeichert', 'saved'],
  ['malzeme', 'Material', 'material'],
  ['müşteri', 'Kunde', 'client'],
  ['not ', 'Notiz', 'note'],
  ['onay', 'Freigabe freigegeben', 'approval approved'],
  ['örneklem', 'Stichprobe', 'sample'],
  ['parça', 'Teil', 'part'],
  ['proje', 'Projekt', 'project'],
  ['puantaj', 'Stundenerfassung', 'timesheet'],
  ['rapor', 'Bericht', 'report'],
  ['revizyon', 'Revision', 'revision'],
  ['saat', 'Stunden', 'hours'],
  ['şantiye', 'Baustelle', 'site'],
  ['sertifika', 'Nachweis', 'certificate'],
  ['silindi', 'gelöscht', 'deleted'],
  ['sipariş', 'bestellt', 'ordered'],
  ['tamamlandı', 'abgeschlossen', 'completed'],
  ['tarih', 'Termin Datum', 'date'],
  ['toplantı', 'Besprechung', 'meeting'],
  ['zaman planı', 'Terminplan', 'schedule'],
];

const entries = GLOSSARY.map(([turkish, ...others]) => [` ${fold(turkish)}`, others.join(' ')] as const);

/** The German and English words for what a summary says. */
export function otherWords(summary: string): string {
  const text = ` ${fold(summary)} `;
  return entries.flatMap(([turkish, others]) => (text.includes(turkish) ? others : [])).join(' ');
}
