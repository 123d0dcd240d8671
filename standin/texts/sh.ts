import type { Texts } from './serverTexts';

/** The frame of every page: bars and menus. */
export const sh: Texts = {
  'sh.home': ['Giriş', 'Start', 'Home'],
  'sh.bar_projects': ['Projeler', 'Projekte', 'Projects'],
  'sh.bar_tasks': ['Görevler', 'Aufgaben', 'Tasks'],
  'sh.bar_menu': ['Menü', 'Menü', 'Menu'],
  'sh.chats': ['Sohbetler', 'Chats', 'Chats'],
  'sh.news': ['Haberler', 'Neuigkeiten', 'News'],
  'sh.my_projects': ['Projelerim', 'Meine Projekte', 'My projects'],
  'sh.tasks': ['Görevlerim', 'Meine Aufgaben', 'My tasks'],
  'sh.reminders': ['Hatırlatıcılar', 'Erinnerungen', 'Reminders'],
  'sh.g_overview': ['Genel bakış', 'Übersicht', 'Overview'],
  'sh.g_setup': ['Kurulum', 'Einrichtung', 'Setup'],
  'sh.g_plan': ['Planlama', 'Planung', 'Planning'],
  'sh.g_track': ['Takip', 'Fortschritt', 'Tracking'],
  'sh.g_shop': ['Atölye', 'Werkstatt', 'Shop'],
  'sh.g_site': ['Şantiye', 'Baustelle', 'Site'],
  'sh.g_quality': ['Kalite', 'Qualität', 'Quality'],
  'sh.g_hse': ['İş güvenliği', 'Arbeitssicherheit', 'Safety'],
  'sh.g_buy': ['Satın alma', 'Einkauf', 'Purchasing'],
  'sh.g_contract': ['Sözleşme', 'Vertrag', 'Contract'],
  'sh.g_team': ['Ekip', 'Team', 'Team'],
  'sh.g_rest': ['Kalan işler ve kabul', 'Restpunkte und Abnahme', 'Punch list and acceptance'],
  'sh.g_close': ['Kapanış', 'Abschluss', 'Close-out'],
  'sh.role_test': ['Rolü dene', 'Rolle testen', 'Test a role'],
  'sh.role_test_bar': ['{role} görünümü', 'Ansicht als {role}', 'Viewing as {role}'],
};
