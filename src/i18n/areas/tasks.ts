import type { Dictionary } from '../format';

export const tasks: Dictionary = {
  'Alınmayan satır: {n}': { de: 'Nicht übernommene Zeilen: {n}', en: 'Rows left out: {n}' },
  // News
  'Hatırlatma belki gitti. Yine de gönderilsin mi?': {
    de: 'Die Erinnerung ist vielleicht schon draußen. Trotzdem senden?',
    en: 'The reminder may have gone out already. Send it all the same?',
  },
};
