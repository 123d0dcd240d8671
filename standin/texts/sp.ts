import type { Texts } from './serverTexts';

/** The speed page: the weight done in an hour of work. */
export const sp: Texts = {
  'sp.title': ['Hız değerleri', 'Leistungswerte', 'Speed figures'],
  'sp.lead': [
    'Bir adam-saatte kaç kilogram çelik bitiyor: atölyede ve şantiyede, hedefle birlikte.',
    'Wie viel Stahl in einer Arbeitsstunde fertig wird, in der Werkstatt und auf der Baustelle, gegen das Ziel.',
    'How much steel an hour of work brings, in the shop and on site, against the target.',
  ],
  'sp.pdf': ['PDF', 'PDF', 'PDF'],
  'sp.kgh': ['kg/sa', 'kg/Std.', 'kg/h'],
  'sp.pcs': ['adet', 'Stk.', 'pcs'],
  'sp.per_h': ['{u}/sa', '{u}/Std.', '{u}/h'],
  'sp.no_data': ['Henüz kayıt yok.', 'Noch keine Daten.', 'No data yet.'],
  // An area
  'sp.no_hours': ['saat girilmemiş', 'keine Stunden gebucht', 'no hours booked'],
  'sp.kg_done': ['{h} saatte {t} t bitti', '{t} t fertig in {h} Std.', '{t} t done in {h} h'],
  'sp.erp_in': ['{h} saati ERP’den', 'davon {h} Std. aus dem ERP', '{h} h of them from ERP'],
  'sp.target_v': ['Hedef, {t}: {v}', 'Ziel {t}: {v}', 'Target, {t}: {v}'],
  'sp.of_target': ['hedefe göre %{n}', '{n} % vom Ziel', '{n}% of target'],
  'sp.unsplit': [
    '{h} saat parçalara dağıtılmamış',
    '{h} Std. sind keinem Bauteil zugeordnet',
    '{h} h are not split over parts',
  ],
  'sp.nohrs_area': [
    '{t} t için saat girilmemiş; hız olduğundan yüksek görünür',
    'Für {t} t sind keine Stunden gebucht: Der Wert ist höher als die echte Leistung',
    'No hours are booked for {t} t: the figure is higher than the real speed',
  ],
  'sp.manual': [
    'Bu değerlerde ERP’den toplu girilen {h} saat de var.',
    'Darin stecken {h} Std., die als Summe aus dem ERP eingetragen sind.',
    'This includes {h} h that were entered from ERP as one figure.',
  ],
  // Week by week
  'sp.weekly': ['Haftalara göre', 'Woche für Woche', 'Week by week'],
  'sp.weekly_hint': [
    'Başlangıçtan bu yana ortalama ve son dört haftanın hızı',
    'Durchschnitt seit Beginn und Leistung der letzten vier Wochen',
    'Average since the start, and the speed of the last four weeks',
  ],
  'sp.cum': ['Başlangıçtan beri', 'Seit Beginn', 'Since the start'],
  'sp.roll4': ['Son 4 hafta', 'Letzte 4 Wochen', 'Last 4 weeks'],
  'sp.no_hours_area': [
    'Bu alanda henüz saat girilmemiş.',
    'In diesem Bereich sind noch keine Stunden gebucht.',
    'No hours booked in this area yet.',
  ],
  'sp.w_hours': ['Haftalık saat', 'Stunden je Woche', 'Hours per week'],
  'sp.no_hours_any': ['Henüz saat girilmemiş.', 'Noch keine Stunden gebucht.', 'No hours booked yet.'],
  'sp.w_tons': ['Haftada biten tonaj', 'Tonnen je Woche', 'Tonnes per week'],
  'sp.no_tons': ['Henüz biten iş yok.', 'Noch nichts fertig.', 'Nothing done yet.'],
  'sp.pre': [
    'Grafikten önce, {w} sonuna kadar {t} t bitmişti.',
    'Vor dem gezeigten Zeitraum, bis {w}, wurden {t} t fertig.',
    'Before the time shown, up to {w}, {t} t were done.',
  ],
  'sp.nohrs': ['Saat girilmeden biten: {x}', 'Ohne gebuchte Stunden fertig: {x}', 'Done without booked hours: {x}'],
  // Product types
  'sp.by_type': ['Ürün türüne göre', 'Nach Produktart', 'By product type'],
  'sp.c_speed': ['Hız', 'Leistung', 'Speed'],
  'sp.c_h': ['Saat', 'Stunden', 'Hours'],
  'sp.c_target': ['Hedef', 'Ziel', 'Target'],
  'sp.set_target': ['Hedef gir', 'Ziel festlegen', 'Set target'],
  'sp.target_t': ['Hedef hız', 'Zielwert', 'Target speed'],
  'sp.target_q': ['Saatte kaç {u}?', '{u} in einer Stunde', '{u} in an hour'],
  'sp.target_bad': [
    'Hız 0 ya da daha büyük bir sayı olmalı.',
    'Der Wert muss eine Zahl ab 0 sein.',
    'The speed must be a number of 0 or more.',
  ],
  // By the weight of a piece
  'sp.pieces': ['Parça ağırlığına göre', 'Nach Stückgewicht', 'By piece weight'],
  'sp.pc_hint': [
    'Hafif parçalar kilogram başına daha çok zaman alır.',
    'Leichte Teile brauchen mehr Zeit je Kilogramm.',
    'Light pieces take more time per kilogram.',
  ],
  'sp.pc.s': ['50 kg’a kadar', 'bis 50 kg', 'up to 50 kg'],
  'sp.pc.m': ['50–250 kg', '50–250 kg', '50–250 kg'],
  'sp.pc.l': ['250–1000 kg', '250–1000 kg', '250–1000 kg'],
  'sp.pc.xl': ['1000 kg üstü', 'über 1000 kg', 'over 1000 kg'],
  // Other projects
  'sp.compare': ['Diğer projelerle', 'Im Vergleich', 'Compared with other projects'],
  'sp.cmp_hint': [
    'Saat girilmiş projeleriniz, büyüklüğe göre',
    'Ihre Projekte mit gebuchten Stunden, nach Größe',
    'Your projects with booked hours, by size',
  ],
  'sp.sz.s': ['50 t’a kadar', 'Bis 50 t', 'Up to 50 t'],
  'sp.sz.m': ['50–250 t', '50–250 t', '50–250 t'],
  'sp.sz.l': ['250 t üstü', 'Über 250 t', 'Over 250 t'],
  'sp.this': ['bu proje', 'dieses Projekt', 'this project'],
};
