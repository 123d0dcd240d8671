import type { Dictionary } from '../format';

export const projects: Dictionary = {
  // Tabs and empty lists
  'Aktif': { de: 'Aktiv', en: 'Active' },
  'Arşiv': { de: 'Archiv', en: 'Archive' },
  'Çöp kutusu': { de: 'Papierkorb', en: 'Recycle bin' },
  'Aktif proje yok.': { de: 'Keine aktiven Projekte.', en: 'No active projects.' },
  'Tamamlanan proje yok.': { de: 'Keine abgeschlossenen Projekte.', en: 'No completed projects.' },
  "Tamamlanan projeler arşivdedir: sayfaları, raporları ve PDF'leri açılır, kayıtları değiştirilemez. Yeniden açmayı yönetici yapar.":
    {
      de: 'Abgeschlossene Projekte sind archiviert: Seiten, Berichte und PDFs lassen sich öffnen, Einträge nicht mehr ändern. Wieder öffnen: Geschäftsleitung.',
      en: 'Completed projects are archived: pages, reports and PDFs open, records cannot be changed. Reopening: management.',
    },
  'Arşivde proje yok.': { de: 'Keine Projekte im Archiv.', en: 'No projects in the archive.' },
  'Arşivdeki projeler beklemededir: sayfaları, raporları ve PDF\'leri açılır, kayıt girilemez, hatırlatma ve bildirim gitmez. "Arşivden çıkar" ile kaldığı aşamaya döner.':
    {
      de: 'Projekte im Archiv ruhen: Seiten, Berichte und PDFs lassen sich öffnen, neue Einträge sind nicht möglich, Erinnerungen und Benachrichtigungen entfallen. „Aus dem Archiv holen“ bringt das Projekt in seine bisherige Phase zurück.',
      en: 'Archived projects are on hold: pages, reports and PDFs open, no entries can be made, no reminders or notifications are sent. "Take out of archive" returns the project to the phase it was in.',
    },
  'Verileri korunuyor. "Geri getir" ile proje eski yerine döner. Kalıcı silme yalnız admin içindir, geri alınamaz; silmeden hemen önce projenin tüm kayıtları yedeklenir.':
    {
      de: 'Die Daten bleiben erhalten. „Wiederherstellen“ bringt das Projekt zurück. Endgültiges Löschen nur durch Admin, nicht rückgängig zu machen; unmittelbar davor werden alle Einträge des Projekts gesichert.',
      en: 'The data is kept. "Restore" brings the project back. Permanent deletion is admin only and cannot be undone; all project records are backed up right before.',
    },
  'Çöp kutusu boş.': { de: 'Der Papierkorb ist leer.', en: 'The recycle bin is empty.' },
  'Silindi: {d}': { de: 'Gelöscht: {d}', en: 'Deleted: {d}' },
  'Geri getir': { de: 'Wiederherstellen', en: 'Restore' },
  'Proje geri getirilsin mi?': { de: 'Projekt wiederherstellen?', en: 'Restore the project?' },
  'Kalıcı sil': { de: 'Endgültig löschen', en: 'Delete permanently' },
  // Project rows
  'Borulama (durduruldu)': { de: 'Rohrleitungsbau (eingestellt)', en: 'Piping (discontinued)' },
  'Sil (çöp kutusuna)': { de: 'Löschen (in den Papierkorb)', en: 'Delete (to recycle bin)' },
  'Arşive alındı': { de: 'Archiviert am', en: 'Archived on' },
  'Arşivden çıkar': { de: 'Aus dem Archiv holen', en: 'Take out of archive' },
  'Proje arşivden çıkarılsın mı? Kaldığı aşamaya döner ve aktif listelerde görünür.': {
    de: 'Projekt aus dem Archiv holen? Es kehrt in seine bisherige Phase zurück und erscheint wieder in den aktiven Listen.',
    en: 'Take the project out of the archive? It returns to the phase it was in and shows in the active lists again.',
  },
  'Proje yeniden açılsın mı? Önceki aşamasına döner ve aktif listelerde görünür.': {
    de: 'Projekt wieder öffnen? Es kehrt in seine vorherige Phase zurück und erscheint wieder in den aktiven Listen.',
    en: 'Reopen the project? It returns to its previous phase and shows in the active lists again.',
  },
  // New project
  '— Müşteri seçin —': { de: '— Kunden wählen —', en: '— Select client —' },
  '+ Yeni müşteri': { de: '+ Neuer Kunde', en: '+ New client' },
  'Yeni müşterinin adı': { de: 'Name des neuen Kunden', en: 'Name of the new client' },
  'Proje adı gerekli.': { de: 'Projektname erforderlich.', en: 'Project name required.' },
  'Oluştur ve kuruluma geç': { de: 'Anlegen und zur Einrichtung', en: 'Create and go to setup' },
  'Proje adı *': { de: 'Projektname *', en: 'Project name *' },
  'Proje no': { de: 'Projekt-Nr.', en: 'Project no.' },
  'Konum': { de: 'Standort', en: 'Location' },
  'İşveren / müşteri': { de: 'Auftraggeber / Kunde', en: 'Client' },
  'Sözleşme bedeli (EUR)': { de: 'Auftragssumme (EUR)', en: 'Contract value (EUR)' },
  'Teklif (varsa)': { de: 'Angebot (falls vorhanden)', en: 'Quotation (if any)' },
  '— teklife bağlı değil —': { de: '— ohne Angebot —', en: '— no quotation —' },
  'Bedel yalnız Kâr / Zarar ekranında görünür.': {
    de: 'Die Auftragssumme ist nur unter Gewinn / Verlust sichtbar.',
    en: 'The contract value is only shown under Profit / Loss.',
  },
  // Edit project
  'Proje bilgileri': { de: 'Projektdaten', en: 'Project details' },
  'Konum / adres': { de: 'Standort / Adresse', en: 'Location / address' },
  'Yüklenici firma': { de: 'Auftragnehmer', en: 'Contractor' },
  'Tamamlanma günü (sonradan giriliyorsa gerçek tarih)': {
    de: 'Abschlussdatum (bei Nachtrag das tatsächliche Datum)',
    en: 'Completion date (if entered later, the actual date)',
  },
  'Teklif': { de: 'Angebot', en: 'Quotation' },
  // Delete project
  'Projeyi sil': { de: 'Projekt löschen', en: 'Delete project' },
  'Kalıcı olarak sil': { de: 'Endgültig löschen', en: 'Delete permanently' },
  'Çöp kutusuna taşı': { de: 'In den Papierkorb', en: 'Move to recycle bin' },
  '"{name}" çöp kutusuna taşınacak. Aktif listelerden çıkar; veriler silinmez, "Çöp kutusu"ndan geri getirilebilir.': {
    de: '„{name}“ wird in den Papierkorb verschoben. Es verschwindet aus den aktiven Listen; die Daten bleiben erhalten und lassen sich aus dem „Papierkorb“ wiederherstellen.',
    en: '"{name}" will be moved to the recycle bin. It leaves the active lists; the data is kept and can be restored from the "Recycle bin".',
  },
  '"{name}" kalıcı olarak silinecek. GERİ ALINAMAZ: ilerleme, işçi, saat, satın alma, denetim, toplantı kayıtları ve dosyalar silinir. Silmeden hemen önce projenin tüm kayıtları tavik-state/deleted-projects/ altına yedeklenir.':
    {
      de: '„{name}“ wird endgültig gelöscht. NICHT RÜCKGÄNGIG: Fortschritt, Mitarbeiter, Stunden, Einkauf, Prüfungen, Besprechungen und Dateien werden gelöscht. Unmittelbar davor werden alle Einträge unter tavik-state/deleted-projects/ gesichert.',
      en: '"{name}" will be deleted permanently. CANNOT BE UNDONE: progress, workers, hours, purchasing, inspections, meetings and files are deleted. All records are backed up to tavik-state/deleted-projects/ right before.',
    },
  'Onay için proje numarasını yazın: {no}': {
    de: 'Zur Bestätigung die Projektnummer eingeben: {no}',
    en: 'Type the project number to confirm: {no}',
  },
  'Şifreniz (admin)': { de: 'Ihr Passwort (Admin)', en: 'Your password (admin)' },
  // Notices
  'Proje kalıcı olarak silindi. Silmeden önce alınan yedek: {f}': {
    de: 'Projekt endgültig gelöscht. Sicherung vor dem Löschen: {f}',
    en: 'Project deleted permanently. Backup taken before deletion: {f}',
  },
  'Proje çöp kutusuna taşındı. Buradan geri getirebilirsiniz.': {
    de: 'Projekt in den Papierkorb verschoben. Sie können es hier wiederherstellen.',
    en: 'Project moved to the recycle bin. You can restore it here.',
  },
  'Proje geri getirildi.': { de: 'Projekt wiederhergestellt.', en: 'Project restored.' },
  'Proje tamamlandı olarak işaretlendi — aktif listelerden çıktı, "Tamamlanan" sekmesinde salt okunur duruyor.': {
    de: 'Projekt als abgeschlossen markiert — es ist aus den aktiven Listen raus und steht schreibgeschützt unter „Abgeschlossen“.',
    en: 'Project marked as completed — it left the active lists and is read-only under "Completed".',
  },
  'Proje yeniden açıldı.': { de: 'Projekt wieder geöffnet.', en: 'Project reopened.' },
  'Proje arşivden çıkarıldı.': { de: 'Projekt aus dem Archiv geholt.', en: 'Project taken out of the archive.' },
  // Server errors
  'Bu işlem için yetkiniz yok.': { de: 'Keine Berechtigung für diese Aktion.', en: 'You are not allowed to do this.' },
  'Bu işlem için yetkiniz yok — proje müdürüne başvurun.': {
    de: 'Keine Berechtigung für diese Aktion — wenden Sie sich an die Projektleitung.',
    en: 'You are not allowed to do this — please contact the project manager.',
  },
  // A project's phase, not a stage of the building
  'Aşama (proje)': { de: 'Projektphase', en: 'Project phase', tr: 'Aşama' },
  // To the server, not from there
  'Yüklenemedi (dosya)': { de: 'Hochladen fehlgeschlagen', en: 'Could not upload', tr: 'Yüklenemedi' },
};
