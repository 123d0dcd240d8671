import type { Dictionary } from '../format';

export const tasks: Dictionary = {
  'Alınmayan satır: {n}': { de: 'Nicht übernommene Zeilen: {n}', en: 'Rows left out: {n}' },
  // What may have been sent already
  'Belki gitti bile. Yine de gönderilsin mi?': {
    de: 'Vielleicht ist es schon unterwegs. Trotzdem senden?',
    en: 'It may be on its way already. Send it all the same?',
  },
  // Company news
  'Son gün geçmişte kalmış.': { de: 'Der letzte Tag ist schon vorbei.', en: 'The last day has passed already.' },
};
