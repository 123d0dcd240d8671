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
  'Bu zaman geçti, hatırlatma hiç gelmezdi.': {
    de: 'Dieser Zeitpunkt ist vorbei, die Erinnerung käme nie.',
    en: 'That time has passed, the reminder would never come.',
  },
  'Seçilen sürede hiç gelmezdi. Lütfen tarihleri kontrol edin.': {
    de: 'Im gewählten Zeitraum käme sie nie. Bitte die Daten prüfen.',
    en: 'It would never come within that period. Please check the dates.',
  },
};
