import type { Texts } from './serverTexts';

export const role: Texts = {
  'role.admin': ['Admin', 'Admin', 'Admin'],
  'role.management': ['Yönetici', 'Geschäftsleitung', 'Management'],
  'role.project_manager': ['Proje müdürü', 'Projektleiter', 'Project manager'],
  'role.site_manager': ['Şantiye şefi', 'Bauleiter', 'Site manager'],
  'role.fabrication_lead': ['Atölye şefi', 'Werkstattleiter', 'Shop manager'],
  'role.quality_manager': ['Kalite mühendisi', 'Qualitätsingenieur', 'Quality engineer'],
  'role.quality_inspector': ['Kalite personeli', 'Prüfer', 'Quality inspector'],
  'role.hse_officer': ['İş sağlığı ve güvenliği uzmanı', 'Fachkraft für Arbeitssicherheit', 'HSE officer'],
  'role.purchasing': ['Satın alma', 'Einkauf', 'Purchasing'],
  'role.viewer': ['Görüntüleme', 'Nur lesen', 'Read only'],
  'role.field_worker': ['Saha (yalnız telefon)', 'Baustelle (nur Handy)', 'Field (phone only)'],
};
