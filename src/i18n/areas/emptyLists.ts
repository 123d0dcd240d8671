import type { Dictionary } from '../format';

/** In place of empty lists of several areas: nothing yet, nothing for this filter, all done. */
export const emptyLists: Dictionary = {
  'Süzgeçleri temizle': { de: 'Filter zurücksetzen', en: 'Clear filters' },
  'Bu süzgeçle kayıt yok.': { de: 'Nichts zu diesem Filter.', en: 'Nothing matches this filter.' },

  'Henüz kimse yok.': { de: 'Noch niemand da.', en: 'Nobody here yet.' },
  'Henüz parça yok.': { de: 'Noch keine Teile.', en: 'No parts yet.' },
  'henüz parça yok': { de: 'noch keine Teile', en: 'no parts yet' },
  'Parçaların hepsi paketlendi.': { de: 'Alle Teile sind eingepackt.', en: 'All parts are packed.' },
  'Henüz bir şey ulaşmadı.': { de: 'Noch ist nichts angekommen.', en: 'Nothing has arrived yet.' },
  'Henüz talep yok.': { de: 'Noch keine Anforderungen.', en: 'No requests yet.' },

  'Henüz görev yok.': { de: 'Noch keine Aufgaben.', en: 'No tasks yet.' },
  'Açık görev yok.': { de: 'Alle Aufgaben sind erledigt.', en: 'All tasks are done.' },
  'Henüz değişiklik yok.': { de: 'Noch keine Änderungen.', en: 'No changes yet.' },
  'Henüz geri bildirim yok.': { de: 'Noch keine Rückmeldungen.', en: 'No feedback yet.' },
  'Yeni geri bildirim yok.': { de: 'Keine neuen Rückmeldungen.', en: 'No new feedback.' },
  'Kalan işlerin hepsi bitti.': { de: 'Alle Restpunkte sind erledigt.', en: 'Everything on the punch list is done.' },
  'Açık risk yok.': { de: 'Kein offenes Risiko.', en: 'No open risk.' },

  'Ekipte henüz kimse yok.': { de: 'Im Team ist noch niemand.', en: 'Nobody is in the team yet.' },
  'Süresi dolmuş ya da yakında dolacak belge yok.': {
    de: 'Kein Nachweis ist abgelaufen oder läuft bald ab.',
    en: 'No certificate has run out or soon will.',
  },
};
