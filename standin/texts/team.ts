import type { Texts } from './serverTexts';

export const team: Texts = {
  'team.area_both': ['Atölye ve şantiye', 'Werkstatt und Baustelle', 'Shop and site'],
  'team.area': ['Alan', 'Bereich', 'Area'],
  'team.has': ['{b} kişiden {a} kişide var', 'vorhanden bei {a} von {b}', 'held by {a} of {b}'],
  'team.no_reqs': ['Henüz istenen sertifika yok.', 'Noch keine Nachweise gefordert.', 'No certificates required yet.'],
  'team.req_all': ['Herkeste gerekli', 'Alle brauchen ihn', 'Everybody needs it'],
  'team.req_some': ['En az {n} kişide gerekli', 'Mindestens {n} brauchen ihn', 'At least {n} need it'],
};
