import type { Texts } from './serverTexts';

/** What all papers to the client have in common. */
export const rk: Texts = {
  'rk.lang_tr': ['Türkçe', 'Türkisch', 'Turkish'],
  'rk.lang_de': ['Almanca', 'Deutsch', 'German'],
  'rk.lang_en': ['İngilizce', 'Englisch', 'English'],
  'rk.doc_lang': ['Belgenin dili', 'Sprache des Dokuments', 'Language of the document'],
  'rk.doc_lang_h': [
    'Müşterinin okuduğu dil',
    'Die Sprache, in der der Kunde liest',
    'The language that the client reads',
  ],
  'rk.del': ['Sil', 'Löschen', 'Delete'],
  'rk.remove': ['Çıkar', 'Entfernen', 'Remove'],
  'rk.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],
  'rk.deleted': ['Silindi.', 'Gelöscht.', 'Deleted.'],
  'rk.pdf': ['PDF', 'PDF', 'PDF'],
  'rk.photos': ['Fotoğraflar', 'Fotos', 'Photos'],
  'rp.del_q': ['Bu talep silinsin mi?', 'Diese Forderung löschen?', 'Delete this claim?'],
};
