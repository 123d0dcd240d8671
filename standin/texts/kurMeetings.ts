import type { Texts } from './serverTexts';

/** The first meeting of a project and its weekly one, as the setup arranges them. */
export const kurMeetings: Texts = {
  'setup.w.kickoff': [
    'Atölye, şantiye ve proje müdürü işe başlamadan önce her şeyi birlikte gözden geçirir.',
    'Werkstatt, Baustelle und Projektleitung gehen vor dem Start alles gemeinsam durch.',
    'Shop, site and project management go through everything together before work starts.',
  ],
  'setup.w.weekly': [
    'Projede çalışanlar her hafta aynı gün ve saatte toplanır.',
    'Wer am Projekt arbeitet, trifft sich jede Woche am selben Tag zur selben Zeit.',
    'Everyone on the project meets each week on the same day at the same time.',
  ],
  'setup.k_date': ['Tarih', 'Datum', 'Date'],
  'setup.k_time': ['Saat', 'Uhrzeit', 'Time'],
  'setup.k_teams': ['Çevrim içi toplantı bağlantısı', 'Link zur Online-Besprechung', 'Link to the online meeting'],
  'setup.k_push': [
    'Projedeki herkes günü, saati ve bağlantıyı görür.',
    'Tag, Uhrzeit und Link sehen alle im Projekt.',
    'Everyone on the project sees the day, time and link.',
  ],
  'setup.k_open': ['Toplantıyı aç', 'Besprechung öffnen', 'Open the meeting'],
  'setup.w_on': ['Her hafta toplantı yapılır', 'Jede Woche eine Besprechung', 'Hold a meeting every week'],
  'setup.w_dow': ['Gün', 'Wochentag', 'Weekday'],
  'setup.dow.1': ['Pazartesi', 'Montag', 'Monday'],
  'setup.dow.2': ['Salı', 'Dienstag', 'Tuesday'],
  'setup.dow.3': ['Çarşamba', 'Mittwoch', 'Wednesday'],
  'setup.dow.4': ['Perşembe', 'Donnerstag', 'Thursday'],
  'setup.dow.5': ['Cuma', 'Freitag', 'Friday'],
  'setup.dow.6': ['Cumartesi', 'Samstag', 'Saturday'],
  'setup.dow.7': ['Pazar', 'Sonntag', 'Sunday'],
  'yn.e.rep': ['Tarihi ve saati kontrol edin.', 'Bitte Datum und Uhrzeit prüfen.', 'Please check the date and time.'],
  'ae.mt.teams': [
    'Bağlantı https:// ile başlamalı.',
    'Der Link muss mit https:// beginnen.',
    'The link must begin with https://.',
  ],
};
