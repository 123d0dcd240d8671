import type { Dictionary } from '../format';

export const siteDiary: Dictionary = {
  'Çeviriler eski metne göre': {
    de: 'Die Übersetzungen gehören noch zum alten Text',
    en: 'The translations still belong to the old text',
  },
  'Günlüğe yazabilen birinden çevirileri de güncellemesini isteyin.': {
    de: 'Bitten Sie jemanden, der ins Bautagebuch schreiben darf, sie anzupassen.',
    en: 'Ask somebody who may write into the diary to bring them up to date.',
  },
};
