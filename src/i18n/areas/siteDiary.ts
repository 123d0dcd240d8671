import type { Dictionary } from '../format';

export const siteDiary: Dictionary = {
  // What the server refuses
  'Geçerli bir sayı yazın.': { de: 'Bitte eine gültige Zahl eingeben.', en: 'Please enter a valid number.' },
  'Saat 14:30 biçiminde olmalı.': { de: 'Bitte die Uhrzeit wie 14:30 eingeben.', en: 'Enter the time as 14:30.' },
  'Zorunlu alanlar eksik.': { de: 'Es fehlen noch Pflichtangaben.', en: 'Required fields are missing.' },
  'Çeviriler eski metne göre': {
    de: 'Die Übersetzungen gehören noch zum alten Text',
    en: 'The translations still belong to the old text',
  },
  'Günlüğe yazabilen birinden çevirileri de güncellemesini isteyin.': {
    de: 'Bitten Sie jemanden, der ins Bautagebuch schreiben darf, sie anzupassen.',
    en: 'Ask somebody who may write into the diary to bring them up to date.',
  },
  'Ertesi gün': { de: 'Am nächsten Tag', en: 'The next day' },
};
