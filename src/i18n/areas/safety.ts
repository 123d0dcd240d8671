import type { Dictionary } from '../format';

export const safety: Dictionary = {
  'Sertifika kaydı': { de: 'Nachweise', en: 'Certificates' },
  'Diğer yıllarda açık: {n}': { de: 'In anderen Jahren offen: {n}', en: 'Open in other years: {n}' },
  'Bildirim kaydedildi, yalnızca fotoğraflar eksik.': {
    de: 'Die Meldung ist gespeichert, nur die Fotos fehlen noch.',
    en: 'The report is stored, only its photos are missing.',
  },
  'Eğitim kaydedildi, yalnızca imzalı liste eksik.': {
    de: 'Die Unterweisung ist gespeichert, nur die unterschriebene Liste fehlt noch.',
    en: 'The training is stored, only the signed list is missing.',
  },

  // The server refuses a change
  'Açık önlem var — önce onları tamamlayın.': {
    de: 'Es gibt noch offene Maßnahmen. Bitte zuerst diese abschließen.',
    en: 'There are open actions. Please complete them first.',
  },
  'Sertifika verilmesini onaylayın.': {
    de: 'Bitte bestätigen, dass der Nachweis ausgestellt wird.',
    en: 'Please confirm that the certificate is issued.',
  },
};
