import type { Dictionary } from '../format';

export const shell: Dictionary = {
  'Bildirimler, {n} okunmamış': { de: 'Benachrichtigungen, {n} ungelesen', en: 'Notifications, {n} unread' },
  'iPhone’da bildirim için: Safari’de Paylaş, Ana Ekrana Ekle; sonra uygulamayı ana ekrandan açın.': {
    de: 'Für Benachrichtigungen auf dem iPhone: in Safari „Teilen“ und „Zum Home-Bildschirm“ wählen, dann die App von dort öffnen.',
    en: 'For notifications on an iPhone: in Safari choose Share, Add to Home Screen, then open the app from there.',
  },
  'Bu tarayıcı bildirim desteklemiyor — başka bir tarayıcı deneyin.': {
    de: 'Dieser Browser kann keine Benachrichtigungen anzeigen — bitte einen anderen versuchen.',
    en: 'This browser does not support notifications — please try another one.',
  },
  // Header and menus
  'Giriş (menü)': { de: 'Start', en: 'Home', tr: 'Giriş' },
  'H{w}': { de: 'KW {w}', en: 'W{w}' },
  'Menüyü aç': { de: 'Menü öffnen', en: 'Open menu' },
  'Menüyü aç, {n} okunmamış': { de: 'Menü öffnen, {n} ungelesen', en: 'Open menu, {n} unread' },
  'Menüyü kapat': { de: 'Menü schließen', en: 'Close menu' },
  'Ayarlar': { de: 'Einstellungen', en: 'Settings' },
  'Sohbetler': { de: 'Chats', en: 'Chats' },
  'Bütün projeler': { de: 'Alle Projekte', en: 'All projects' },
  'Atandığınız proje yok.': { de: 'Ihnen ist kein Projekt zugewiesen.', en: 'You are not assigned to any project.' },
  'Şirket': { de: 'Firma', en: 'Company' },
  'Sistem · yalnız admin': { de: 'System · nur Admin', en: 'System · admin only' },
  'Proje listesi': { de: 'Projektliste', en: 'Project list' },
  'Hesabım': { de: 'Mein Konto', en: 'My account' },
  'Geri bildirimler': { de: 'Feedback-Liste', en: 'Feedback list' },
  // Role names
  'Kalite mühendisi': { de: 'Qualitätsingenieur', en: 'Quality engineer' },
  'Kalite personeli': { de: 'Prüfer', en: 'Quality inspector' },
  'İş sağlığı ve güvenliği uzmanı': { de: 'Fachkraft für Arbeitssicherheit', en: 'HSE officer' },
  'Görüntüleme': { de: 'Nur lesen', en: 'Read only' },
  'Saha (yalnız telefon)': { de: 'Baustelle (nur Handy)', en: 'Field (phone only)' },
  // Sign-in
  'Proje yönetimi · Genel proje takip sistemi': {
    de: 'Projektmanagement · Projektverfolgung',
    en: 'Project management · Project tracking system',
  },
  'Giriş yap': { de: 'Anmelden', en: 'Sign in' },
  'Giriş yapılıyor…': { de: 'Anmeldung…', en: 'Signing in…' },
  'Şifremi unuttum': { de: 'Passwort vergessen', en: 'Forgotten password' },
  'Şifrenizi şirket yöneticiniz sıfırlar. Yöneticinize ya da destek sayfasına başvurun; yeni şifreyle ilk girişte şifrenizi değiştirirsiniz.':
    {
      de: 'Ihr Passwort setzt der Administrator Ihrer Firma zurück. Wenden Sie sich an ihn oder an den Support; bei der ersten Anmeldung mit dem neuen Passwort legen Sie ein eigenes fest.',
      en: 'Your company administrator resets your password. Contact them or use the support page; the first time you sign in with the new password, you choose your own.',
    },
  'Hesabınız yok mu? Üye olun': { de: 'Noch kein Konto? Registrieren', en: 'No account? Sign up' },
  '({n} deneme hakkınız kaldı.)': { de: '(Noch {n} Versuche.)', en: '({n} attempts left.)' },
  'Kullanıcı adı veya şifre hatalı.': { de: 'Benutzername oder Passwort falsch.', en: 'Wrong username or password.' },
  'Kullanıcı adı ve şifre gerekli.': {
    de: 'Benutzername und Passwort erforderlich.',
    en: 'Username and password required.',
  },
  'Mobil uygulama için yetkiniz yok. Yöneticiden "Saha girişi (mobil)" iznini isteyin.': {
    de: 'Keine Berechtigung für die Handy-App. Bitten Sie den Administrator um die Berechtigung "Baustellen-Login (mobil)".',
    en: 'No permission for the mobile app. Ask the administrator for the "Field login (mobile)" permission.',
  },
  'Oturum süresi doldu, tekrar giriş yapın.': {
    de: 'Sitzung abgelaufen, bitte erneut anmelden.',
    en: 'Session expired, please sign in again.',
  },
  'Giriş şu an yapılamıyor, birazdan tekrar deneyin.': {
    de: 'Anmeldung derzeit nicht möglich, bitte später erneut versuchen.',
    en: 'Sign-in is not possible right now, try again in a moment.',
  },
  // Chats
  'Proje ara': { de: 'Projekt suchen', en: 'Search projects' },
  'Aramaya uyan proje yok.': { de: 'Kein Projekt passt zur Suche.', en: 'No project matches the search.' },
  'Sohbetine erişebildiğiniz proje yok.': {
    de: 'Sie haben auf keinen Projekt-Chat Zugriff.',
    en: 'You do not have access to any project chat.',
  },
  // Feedback form
  'Geri bildirim': { de: 'Feedback', en: 'Feedback' },
  'Bu ekranda ne zor geldi, ne eksik ya da ne yanlış? Sayfa, proje ve cihaz bilgisi kendiliğinden eklenir.': {
    de: 'Was ist auf diesem Bildschirm umständlich, was fehlt oder ist falsch? Seite, Projekt und Gerät werden automatisch mitgeschickt.',
    en: 'What is difficult, missing or wrong on this screen? Page, project and device details are added automatically.',
  },
  'Ne olduğunu kısaca yazın.': { de: 'Beschreiben Sie kurz, was passiert ist.', en: 'Briefly describe what happened.' },
  'Ekran görüntüsü (isteğe bağlı)': { de: 'Bildschirmfoto (optional)', en: 'Screenshot (optional)' },
  'Ekran görüntüsü ekle': { de: 'Bildschirmfoto hinzufügen', en: 'Add screenshot' },
  'Teşekkürler, geri bildiriminiz kaydedildi.': {
    de: 'Danke, Ihr Feedback wurde gespeichert.',
    en: 'Thank you, your feedback has been saved.',
  },
  "Ekran görüntüsü 8 MB'tan büyük.": {
    de: 'Bildschirmfoto ist größer als 8 MB.',
    en: 'Screenshot is larger than 8 MB.',
  },
  'Yalnız JPEG, PNG ya da WebP resim eklenir.': {
    de: 'Nur Bilder im Format JPEG, PNG oder WebP sind möglich.',
    en: 'Only JPEG, PNG or WebP images can be added.',
  },
  'Ekran görüntüsü kaydedilemedi — tekrar deneyin.': {
    de: 'Bildschirmfoto konnte nicht gespeichert werden — bitte erneut versuchen.',
    en: 'Screenshot could not be saved — please try again.',
  },
  // Feedback inbox
  'Her sayfanın altındaki "Geri bildirim"den gelir. Yalnız "admin" kullanıcısı görür.': {
    de: 'Kommt über „Feedback“ unten auf jeder Seite. Nur der Benutzer „admin“ sieht diese Liste.',
    en: 'Comes from "Feedback" at the bottom of every page. Only the user "admin" sees this list.',
  },
  'Sayfa, metin ya da kişi ara': { de: 'Seite, Text oder Person suchen', en: 'Search page, text or person' },
  'Görev (rol)': { de: 'Rolle', en: 'Role', tr: 'Görev' },
  'Bu süzgece uyan geri bildirim yok.': {
    de: 'Kein Feedback passt zu diesem Filter.',
    en: 'No feedback matches this filter.',
  },
  'ekran görüntüsü': { de: 'Bildschirmfoto', en: 'screenshot' },
  'Daha fazla': { de: 'Mehr anzeigen', en: 'Show more' },
  'Yazılan': { de: 'Text', en: 'Text' },
  'Sayfa': { de: 'Seite', en: 'Page' },
  'şirket': { de: 'Firma', en: 'company' },
  'Cihaz': { de: 'Gerät', en: 'Device' },
  'telefon': { de: 'Handy', en: 'phone' },
  'bilgisayar': { de: 'Computer', en: 'computer' },
  'Tarih': { de: 'Datum', en: 'Date' },
  'Admin notu (iç not, yalnız siz görürsünüz)': {
    de: 'Admin-Notiz (intern, nur für Sie sichtbar)',
    en: 'Admin note (internal, only visible to you)',
  },
  'Yazana yanıt (kişiye bildirim olarak gider)': {
    de: 'Antwort an den Absender (kommt als Benachrichtigung an)',
    en: 'Reply to the sender (arrives as a notification)',
  },
  'Son değişiklik': { de: 'Letzte Änderung', en: 'Last change' },
  'Kaydedildi · kişiye bildirim gitti.': {
    de: 'Gespeichert · Absender benachrichtigt.',
    en: 'Saved · sender notified.',
  },
  'yeni': { de: 'neu', en: 'new' },
  'değerlendiriliyor': { de: 'in Prüfung', en: 'under review' },
  'yapıldı': { de: 'umgesetzt', en: 'done' },
  'yapılmayacak': { de: 'wird nicht umgesetzt', en: "won't do" },
  'Geri bildirim listesini yalnız admin görür.': {
    de: 'Die Feedback-Liste sieht nur der Admin.',
    en: 'Only the admin can see the feedback list.',
  },
  'Geçersiz durum.': { de: 'Ungültiger Status.', en: 'Invalid status.' },
  // Theme choice
  'Görünüm': { de: 'Darstellung', en: 'Appearance' },
  'Uygulama hangi renklerle açılsın? Sonra Ayarlar › Görünüm bölümünden değiştirebilirsiniz.': {
    de: 'Wie soll die App aussehen? Sie können das später unter Einstellungen › Darstellung ändern.',
    en: 'Which colours should the app use? You can change this later under Settings › Appearance.',
  },
  'Aydınlık': { de: 'Hell', en: 'Light' },
  'Karanlık': { de: 'Dunkel', en: 'Dark' },
  'Cihazın ayarına göre': { de: 'Wie Geräteeinstellung', en: 'Same as device' },
  'Şimdilik geç': { de: 'Später', en: 'Skip for now' },
  // Part page and calendar
  'Depolandığı alan': { de: 'Lagerplatz', en: 'Storage area' },
  'ör. Atölye · sevk sahası': { de: 'z. B. Werkstatt · Versandplatz', en: 'e.g. Shop · dispatch yard' },
  'Listeden seçin ya da yazın; yeni yazılan alan projenin listesine eklenir, başka parçada doğrudan seçilir.': {
    de: 'Aus der Liste wählen oder eintippen; ein neuer Lagerplatz kommt in die Liste des Projekts und steht dann auch für andere Teile zur Auswahl.',
    en: "Select from the list or type; a new storage area is added to the project's list and can then be selected for other parts.",
  },
  'Parçaya not yaz': { de: 'Notiz zum Teil', en: 'Write a note' },
  'iptal edildi · {r}': { de: 'storniert · {r}', en: 'cancelled · {r}' },
  'Ay ve yıl seç': { de: 'Monat und Jahr wählen', en: 'Select month and year' },
};
