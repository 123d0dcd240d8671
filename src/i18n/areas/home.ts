import type { Dictionary } from '../format';

export const home: Dictionary = {
  // Role names
  'Yönetici': { de: 'Geschäftsleitung', en: 'Management' },
  'Proje müdürü': { de: 'Projektleiter', en: 'Project manager' },
  'Şantiye şefi': { de: 'Bauleiter', en: 'Site manager' },
  'Atölye şefi': { de: 'Werkstattleiter', en: 'Shop manager' },
  // Work areas and phases
  'Kapanış': { de: 'Abschluss', en: 'Close-out' },
  'Tamamlandı': { de: 'Abgeschlossen', en: 'Completed' },
  // Navigation
  'Güvenlik bildirimi': { de: 'Arbeitsschutzmeldung', en: 'Safety report' },
  'Projelerim': { de: 'Meine Projekte', en: 'My projects' },
  'Hatırlatıcılar': { de: 'Erinnerungen', en: 'Reminders' },
  'Çıkış': { de: 'Abmelden', en: 'Sign out' },
  'Projeler': { de: 'Projekte', en: 'Projects' },
  // Project pages
  'Tamamlandı — proje arşivde, yalnız görüntülenir. Yeni kayıt girilemez.': {
    de: 'Abgeschlossen — Projekt archiviert, nur Ansicht. Keine neuen Einträge möglich.',
    en: 'Completed — project archived, view only. No new entries can be made.',
  },
  // Notifications
  'Okunmamış': { de: 'Ungelesen', en: 'Unread' },
  'Hepsi okundu': { de: 'Alles gelesen', en: 'All read' },
  'Tümünü okundu say': { de: 'Alle als gelesen markieren', en: 'Mark all as read' },
  'Henüz bildirim yok': { de: 'Noch keine Benachrichtigungen', en: 'No notifications yet' },
  'Sohbet mesajları, size atanan görev ve denetimler, geciken görevleriniz ve onay bekleyen günlük kayıtlar burada görünür.':
    {
      de: 'Hier erscheinen Chatnachrichten, Ihnen zugewiesene Aufgaben und Prüfungen, Ihre überfälligen Aufgaben und Tageserfassungen, die auf Freigabe warten.',
      en: 'Chat messages, tasks and inspections assigned to you, your overdue tasks and daily logs awaiting approval appear here.',
    },
  'Daha eski bildirimler': { de: 'Ältere Benachrichtigungen', en: 'Older notifications' },
  'Bu cihaz': { de: 'Dieses Gerät', en: 'This device' },
  'Deneme bildirimi gönder': { de: 'Test senden', en: 'Send test notification' },
  'Hangi bildirimler gelsin': { de: 'Welche Benachrichtigungen', en: 'Which notifications to receive' },
  'Kapattığınız tür ne listede ne telefonda görünür.': {
    de: 'Was Sie ausschalten, erscheint weder in der Liste noch auf dem Telefon.',
    en: 'Anything you turn off appears neither in the list nor on the phone.',
  },
  'Bu cihaz telefon bildirimi alıyor.': {
    de: 'Dieses Gerät empfängt Push-Benachrichtigungen.',
    en: 'This device receives push notifications.',
  },
  'Bildirim izni kapalı. Telefonun ayarlarında TAVIK uygulamasının bildirimlerini açın.': {
    de: 'Benachrichtigungen sind blockiert. Aktivieren Sie sie in den Telefoneinstellungen für die TAVIK-App.',
    en: 'Notifications are blocked. Turn them on for the TAVIK app in the phone settings.',
  },
  'Telefon bildirimi bu sürümde henüz etkin değil. Bildirimler burada listelenir.': {
    de: 'Push-Benachrichtigungen gibt es in dieser Version noch nicht. Neues steht hier in der Liste.',
    en: 'Push notifications are not active in this version yet. Notifications are listed here.',
  },
  'Telefon bildirimi kaydedilemedi — tekrar deneyin.': {
    de: 'Push-Benachrichtigungen konnten nicht eingerichtet werden — bitte erneut versuchen.',
    en: 'Push notifications could not be set up — try again.',
  },
  // Shared words
  '{n} denetim': {
    de: { one: '1 Prüfung', other: '{n} Prüfungen' },
    en: { one: '1 inspection', other: '{n} inspections' },
  },
  'eksik': { de: 'fehlt', en: 'missing' },
  'tamam': { de: 'vollständig', en: 'complete' },
  // Server errors
  'Proje bulunamadı': { de: 'Projekt nicht gefunden', en: 'Project not found' },
  'Bu projeye erişiminiz yok ya da proje kaldırıldı.': {
    de: 'Sie haben keinen Zugriff auf dieses Projekt, oder es wurde entfernt.',
    en: 'You do not have access to this project, or it has been removed.',
  },
};
