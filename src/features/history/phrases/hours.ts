import { goesWith, type Phrase } from './phrase';

/** Ends what is said of a day that was approved already. */
const APPROVED = '[<approvedDay>[, sebep: <any>]]';

/** What was changed in a timesheet; the day and the place are pieces 1 and 2. */
const timesheet = (turkish: string, german: string, english: string): Phrase => [
  'timesheet_day',
  'daily/day/update',
  `Puantaj <date> <place>: ${turkish}${APPROVED}`,
  `Stundenerfassung {1} {2}: ${german}`,
  `Timesheet {1} {2}: ${english}`,
];

/** The time that hours from the books are for; the deed and the hours are pieces 1 and 2. */
const manualHours = (turkish: string, german: string, english: string): Phrase => [
  'manual_hours',
  'daily/manual/create daily/manual/update',
  `ERP saati <hoursSaved>: <number> saat (${turkish}, <hoursArea>)[ · <any>]`,
  `ERP-Stunden {1}: {2} Stunden (${german}`,
  `ERP hours {1}: {2} hours (${english}`,
  goesWith('create', 1, 'eklendi'),
];

const deletedHours = (turkish: string, german: string, english: string): Phrase => [
  'manual_hours',
  'daily/manual/delete',
  `ERP saati silindi: <number> saat (${turkish})`,
  `ERP-Stunden gelöscht: {1} Stunden (${german})`,
  `ERP hours deleted: {1} hours (${english})`,
];

export const HOURS: Phrase[] = [
  [
    'daily_record',
    'daily/day/create daily/day/update',
    `Günlük kayıt <date> <place>[<remark>]: <number> › <number> saat, <count> kişi[ (<number> saat dağıtılacak)]${APPROVED}`,
    'Tageserfassung {1} {2}{3}: {4} / {5} Stunden, {6} Personen[ ({7} Stunden zu verteilen)]{8}[, Grund: {9}]',
    'Daily record {1} {2}{3}: {4} / {5} hours, {6} people[ ({7} hours to allocate)]{8}[, reason: {9}]',
  ],
  [
    'timesheet_day',
    'daily/day/status',
    'Puantaj <date> <place>: günü bitirdi (<number> saat, <count> kişi)',
    'Stundenerfassung {1} {2}: Tag abgeschlossen ({3} Stunden, {4} Personen)',
    'Timesheet {1} {2}: day completed ({3} hours, {4} people)',
  ],
  timesheet(
    'iş türü dağılımı (<count> kişi)',
    'Verteilung nach Arbeitsart ({3} Personen){4}[, Grund: {5}]',
    'work type allocation ({3} people){4}[, reason: {5}]',
  ),
  timesheet(
    'boş olanlara <number> saat (<count> kişi)',
    '{3} Stunden für leere Einträge ({4} Personen){5}[, Grund: {6}]',
    '{3} hours for empty entries ({4} people){5}[, reason: {6}]',
  ),
  timesheet(
    '<date> gününden kopyalandı (<count> kişi)',
    'vom {3} kopiert ({4} Personen){5}[, Grund: {6}]',
    'copied from {3} ({4} people){5}[, reason: {6}]',
  ),
  timesheet(
    '<text?> <number> › <number> saat',
    '{3}: {4} / {5} Stunden{6}[, Grund: {7}]',
    '{3}: {4} / {5} hours{6}[, reason: {7}]',
  ),
  [
    'timesheet_absence',
    'team/absence/create team/absence/delete',
    `Puantaj: <text?> <date> <absence>${APPROVED}`,
    'Stundenerfassung: {1} {2} {3}{4}[, Grund: {5}]',
    'Timesheet: {1} {2} {3}{4}[, reason: {5}]',
    goesWith('delete', 3, 'izin / rapor kaldırıldı'),
  ],
  [
    'daily_week',
    'daily/week/update',
    'Haftalık toplu saat girişi (<count>. hafta, <place><any but )>): <count> gün, <count> kişi-gün',
    'Wöchentliche Sammelerfassung (KW {1}, {2}{3}): {4} Tage, {5} Personentage',
    'Weekly bulk hours entry (week {1}, {2}{3}): {4} days, {5} person-days',
  ],
  [
    'daily_approval',
    'daily/approve/status',
    'Günlük kayıt <approval>: <days> (<places>)',
    'Tageserfassung {1}: {2} ({3})',
    'Daily record {1}: {2} ({3})',
  ],
  manualHours('KW <count>/<year>', 'KW {3}/{4}, {5})[ · {6}]', 'week {3}/{4}, {5})[ · {6}]'),
  manualHours('<fullDate> tarihine kadar toplam', 'Gesamt bis {3}, {4})[ · {5}]', 'total up to {3}, {4})[ · {5}]'),
  manualHours('<fullDate> – <fullDate> aralığı', 'Zeitraum {3} – {4}, {5})[ · {6}]', 'range {3} – {4}, {5})[ · {6}]'),
  deletedHours('KW <count>', 'KW {2}', 'week {2}'),
  deletedHours('toplam[ <date>]', 'Gesamt[ {2}]', 'total[ {2}]'),
  deletedHours('aralık, bitiş <date>', 'Zeitraum, Ende {2}', 'range, end {2}'),
];
