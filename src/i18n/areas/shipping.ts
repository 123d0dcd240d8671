import type { Dictionary } from '../format';

export const shipping: Dictionary = {
  '{no}: teslim geri alınsın mı?': {
    de: '{no}: Annahme zurücknehmen?',
    en: '{no}: undo the receipt?',
  },
  'Teslim notu, fotoğrafları ve eksik kayıtları silinir.': {
    de: 'Notiz und Fotos der Annahme gehen verloren, gemeldete Fehlteile gelten als erledigt.',
    en: 'The note and photos of the receipt are lost, and reported missing items count as settled.',
  },
  '{no} numarası bu arada başka bir listeye verildi.': {
    de: 'Die Nummer {no} hat inzwischen eine andere Liste.',
    en: 'The number {no} has gone to another list meanwhile.',
  },
  'Teslimi geri al': { de: 'Annahme zurücknehmen', en: 'Undo receipt' },
  'Eksik bildir': { de: 'Fehlteil melden', en: 'Report missing' },
  'Bu arada teslim alındı': { de: 'Inzwischen angenommen', en: 'Received meanwhile' },
  'Eksikleri artık paketin kendisinde bildirin; işaretledikleriniz burada kalır.': {
    de: 'Fehlteile melden Sie jetzt am Packstück; was Sie markiert haben, bleibt hier stehen.',
    en: 'Report missing items on the package itself; what you have marked stays here.',
  },
};
