import type { Texts } from './serverTexts';

/** The page of a part. */
export const part: Texts = {
  'part.title': ['Parça', 'Teil', 'Part'],
  'part.loading': ['Yükleniyor…', 'Wird geladen…', 'Loading…'],
  'part.load_fail': ['Yüklenemedi', 'Laden fehlgeschlagen', 'Could not load'],
  'part.retry': ['Tekrar dene', 'Erneut versuchen', 'Try again'],
  'part.back': ['İş takibi', 'Fortschrittsverfolgung', 'Progress tracking'],
  'part.t_genel': ['Genel', 'Allgemein', 'General'],
  'part.t_imalat': ['İmalat', 'Fertigung', 'Fabrication'],
  'part.t_kalite': ['Kalite', 'Qualität', 'Quality'],
  'part.t_santiye': ['Şantiye', 'Baustelle', 'Site'],
  'part.t_gecmis': ['Geçmiş', 'Verlauf', 'History'],

  // What one does there.
  'part.enter_progress': ['İlerleme gir', 'Fortschritt erfassen', 'Enter progress'],
  'part.ok': ['Uygun', 'OK', 'OK'],
  'part.nok': ['Uygun değil', 'Nicht OK', 'Not OK'],
  'part.q_photo': ['Fotoğraf ekle', 'Foto hinzufügen', 'Add photo'],
  'part.note_only': ['Not yaz', 'Notiz schreiben', 'Write a note'],
  'part.pdf': ['Parça dosyası', 'Teileakte', 'Part file'],
  'part.cancelled': ['iptal edildi · {r}', 'storniert · {r}', 'cancelled · {r}'],

  // Notes.
  'part.notes': ['Notlar', 'Notizen', 'Notes'],
  'part.note_write': ['Parçaya not yaz', 'Notiz zum Teil', 'Write a note'],
  'part.all': ['Tümü', 'Alle', 'All'],
  'part.a.general': ['Genel', 'Allgemein', 'General'],
  'part.a.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'part.a.site': ['Şantiye', 'Baustelle', 'Site'],
  'part.a.quality': ['Kalite', 'Qualität', 'Quality'],
  'part.empty': ['Bu parça için henüz bir şey yok.', 'Noch nichts zu diesem Teil.', 'Nothing for this part yet.'],

  // Where it is. The places follow a number of pieces: "3 in der Werkstatt".
  'part.loc': ['Konum', 'Standort', 'Location'],
  'part.loc_h': [
    'Atölye, yol ve şantiye yükleme listelerinden gelir; yerini siz yazarsınız.',
    'Werkstatt, Transport und Baustelle kommen aus den Ladelisten. Den Lagerplatz tragen Sie ein.',
    'Shop, transport and site come from the loading lists. You enter the storage area.',
  ],
  'part.loc_shop': ['atölyede', 'in der Werkstatt', 'in the shop'],
  'part.loc_plan': ['sevkiyat planında', 'im Versandplan', 'on the shipment plan'],
  'part.loc_pk': ['yüklendi', 'verladen', 'loaded'],
  'part.loc_way': ['yolda', 'unterwegs', 'on the way'],
  'part.loc_miss': ['teslimatta eksik', 'bei der Lieferung gefehlt', 'missing from the delivery'],
  'part.loc_site': ['şantiyede', 'auf der Baustelle', 'on site'],
  'part.storage': ['Yeri / alanı', 'Standort / Lagerplatz', 'Location / storage area'],
  'part.storage_none': ['girilmedi', 'nicht erfasst', 'not recorded'],
  'part.storage_ph': ['ör. Atölye · sevk sahası', 'z. B. Werkstatt · Versandplatz', 'e.g. Shop · dispatch yard'],
  'part.storage_h': [
    'Listeden seçin ya da yazın; yeni yazılan alan projenin listesine eklenir, başka parçada doğrudan seçilir.',
    'Aus der Liste wählen oder eintippen; ein neuer Lagerplatz kommt in die Liste des Projekts und steht dann auch für andere Teile zur Auswahl.',
    'Select from the list or type; a new storage area is added to the project’s list and can then be selected for other parts.',
  ],
  'part.storage_saved': ['Yeri kaydedildi.', 'Lagerplatz gespeichert.', 'Storage area saved.'],

  // Positions of an assembly.
  'part.c_pos': ['Poz', 'Position', 'Position'],
  'part.c_name': ['Ad', 'Name', 'Name'],
  'part.f_qty': ['Adet', 'Stück', 'Quantity'],

  // Pieces that are alike.
  'part.pcs_title': ['Adetler', 'Stücke', 'Pieces'],
  'part.pcs_loading': ['Adetler yükleniyor…', 'Stücke werden geladen…', 'Loading pieces…'],
  'part.pcs_sum': ['{d} / {n} bitti', '{d} von {n} fertig', '{d} of {n} done'],
  'part.pcs_hint': [
    'bir adede dokunup ilerlemesini girin',
    'Stück antippen und Fortschritt eintragen',
    'tap a piece to enter its progress',
  ],
  'part.pcs_hint_ro': ['yalnız görüntüleme', 'nur zur Ansicht', 'view only'],
  'part.pcs_now': ['Şu an: {s}', 'Jetzt: {s}', 'Now: {s}'],
  'part.all_done': ['Tüm adımlar bitti', 'Alle Schritte fertig', 'All steps done'],
  'part.pcs_shop': ['Atölye', 'Werkstatt', 'Shop'],
  'part.pcs_site': ['Şantiye', 'Baustelle', 'Site'],
  'part.pcs_all': ['Bütün adetler ({n})', 'Alle Stücke ({n})', 'All pieces ({n})'],
  'part.pcs_saved': ['Kaydedildi: {p} · {s}: {v}', 'Gespeichert: {p} · {s}: {v}', 'Saved: {p} · {s}: {v}'],
};
