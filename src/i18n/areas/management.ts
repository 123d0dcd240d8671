import type { Dictionary } from '../format';

export const management: Dictionary = {
  // Measures about a project at risk
  'Geçerli bir e-posta adresi yazın: {d}': {
    de: 'Das ist keine E-Mail-Adresse: {d}',
    en: 'This is not an email address: {d}',
  },
  'Seçilenlerin hiçbirinin e-posta adresi yok.': {
    de: 'Von den Angekreuzten hat niemand eine E-Mail-Adresse.',
    en: 'None of those ticked has an email address.',
  },
  'Hazırlanan ileti açılamadı': {
    de: 'Die vorbereitete Nachricht ließ sich nicht öffnen',
    en: 'The prepared message could not be opened',
  },
  'Önlem kaydedildi. Herkesin haberi olduğundan emin olun.': {
    de: 'Die Maßnahme ist gespeichert. Bitte prüfen, ob alle Bescheid wissen.',
    en: 'The measure is saved. Please make sure that everybody knows.',
  },
};
