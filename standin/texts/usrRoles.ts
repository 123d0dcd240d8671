import type { Texts } from './serverTexts';

/** What the roles are for. */
export const roleTexts: Texts = {
  'usr.role_admin': [
    'Her şeyi görür ve değiştirir, hesapları ve rolleri yönetir.',
    'Sieht und ändert alles, verwaltet Konten und Rollen.',
    'Sees and changes everything, manages accounts and roles.',
  ],
  'usr.role_management': [
    'Bütün projeleri ve rakamlarını görür.',
    'Sieht alle Projekte mit ihren Zahlen.',
    'Sees all projects and their figures.',
  ],
  'usr.role_project_manager': [
    'Projelerini kurar, planlar ve yürütür.',
    'Richtet seine Projekte ein, plant und leitet sie.',
    'Sets up, plans and runs their projects.',
  ],
  'usr.role_site_manager': [
    'Şantiyeyi yönetir: ekip, ilerleme, günlük.',
    'Leitet die Baustelle: Team, Fortschritt, Tagebuch.',
    'Runs the site: crew, progress, diary.',
  ],
  'usr.role_fabrication_lead': [
    'Atölyedeki imalatı yönetir ve kaydeder.',
    'Leitet die Fertigung in der Werkstatt und erfasst sie.',
    'Runs and records the work in the shop.',
  ],
  'usr.role_quality_manager': [
    'Denetimleri ve uygunsuzlukları yönetir.',
    'Verantwortet Prüfungen und Abweichungen.',
    'Is in charge of inspections and non-conformances.',
  ],
  'usr.role_quality_inspector': [
    'Telefonda denetim yapar, başka bir şey görmez.',
    'Prüft am Telefon und sieht sonst nichts.',
    'Inspects on the phone and sees nothing else.',
  ],
  'usr.role_hse_officer': [
    'İş güvenliğini, eğitimleri ve olayları takip eder.',
    'Kümmert sich um Arbeitsschutz, Schulungen und Vorfälle.',
    'Looks after safety, trainings and incidents.',
  ],
  'usr.role_purchasing': [
    'Teklif alır, sipariş verir, teslimatları takip eder.',
    'Holt Angebote ein, bestellt und verfolgt Lieferungen.',
    'Gets quotes, places orders and follows deliveries.',
  ],
  'usr.role_viewer': [
    'Projelerini okur, hiçbir şeyi değiştirmez.',
    'Liest seine Projekte und ändert nichts.',
    'Reads their projects and changes nothing.',
  ],
  'usr.role_field_worker': [
    'Telefonda yaptığı işi kaydeder.',
    'Erfasst seine Arbeit am Telefon.',
    'Records their work on the phone.',
  ],
};
