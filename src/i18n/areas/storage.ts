import type { Dictionary } from '../format';

export const storage: Dictionary = {
  // Storage administration
  'Depolama alanı': { de: 'Speicherplatz', en: 'Storage' },
  'Kota %{p} dolu.': { de: 'Kontingent zu {p} % belegt.', en: 'Quota {p}% full.' },
  'Aşağıdaki temizlik adımlarına bakın ya da ekleri buluta (Google Drive) taşıyın.': {
    de: 'Nutzen Sie die Bereinigung unten oder verschieben Sie die Anhänge in die Cloud (Google Drive).',
    en: 'Use the clean-up steps below or move the attachments to the cloud (Google Drive).',
  },
  'Dosyalar {a} · veritabanı {b}': { de: 'Dateien {a} · Datenbank {b}', en: 'Files {a} · database {b}' },
  'Bölüm': { de: 'Bereich', en: 'Section' },
  'Dosya': { de: 'Dateien', en: 'Files' },
  'Veritabanı': { de: 'Datenbank', en: 'Database' },
  'En büyük dosyalar': { de: 'Größte Dateien', en: 'Largest files' },
  'Güvenli temizlik': { de: 'Sichere Bereinigung', en: 'Safe clean-up' },
  'Her işlem onay ister; canlı proje verisine dokunmaz.': {
    de: 'Jeder Schritt verlangt eine Bestätigung; laufende Projektdaten bleiben unberührt.',
    en: 'Every step asks for confirmation; live project data is not touched.',
  },
  'Eski otomatik proje yedeklerini sil': {
    de: 'Alte automatische Projektsicherungen löschen',
    en: 'Delete old automatic project backups',
  },
  '30 günden eski otomatik proje yedekleri silinsin mi? (Her projeden son 3 yedek kalır, gece veritabanı yedekleri etkilenmez.)':
    {
      de: 'Automatische Projektsicherungen löschen, die älter als 30 Tage sind? (Die letzten 3 Sicherungen jedes Projekts bleiben, die nächtlichen Datenbanksicherungen sind nicht betroffen.)',
      en: 'Delete automatic project backups older than 30 days? (The last 3 backups of each project stay, the nightly database backups are not affected.)',
    },
  'Karantina klasörünü sil': { de: 'Quarantäneordner löschen', en: 'Delete quarantine folder' },
  "Karantinadaki dosyalar (2026-10-09'da web'den kaldırılan zip vb.) kalıcı silinsin mi?": {
    de: 'Dateien in der Quarantäne (am 09.10.2026 aus dem Web entfernte ZIP u. a.) endgültig löschen?',
    en: 'Permanently delete the quarantined files (zip etc. removed from the web on 2026-10-09)?',
  },
  'Süresi dolan toplantı ekleri (1 gün / görev bitince +30 gün) her 5 dakikada otomatik silinir.': {
    de: 'Abgelaufene Besprechungsanhänge (nach 1 Tag / 30 Tage nach Erledigung der Aufgabe) werden alle 5 Minuten automatisch gelöscht.',
    en: 'Expired meeting attachments (after 1 day / 30 days after the task is done) are deleted automatically every 5 minutes.',
  },
  'Kota (MB)': { de: 'Kontingent (MB)', en: 'Quota (MB)' },
  'Tüm ekleri ZIP olarak indir': { de: 'Alle Anhänge als ZIP herunterladen', en: 'Download all attachments as ZIP' },
  'OneDrive (alternatif)': { de: 'OneDrive (Alternative)', en: 'OneDrive (alternative)' },
  // Storage sections, named by the server
  'Saha fotoğrafları': { de: 'Baustellenfotos', en: 'Site photos' },
  'Toplantı / denetim ekleri': { de: 'Besprechungs- / Prüfanhänge', en: 'Meeting / inspection attachments' },
  'Proje otomatik yedekleri': { de: 'Automatische Projektsicherungen', en: 'Automatic project backups' },
  'Gece veritabanı yedekleri': { de: 'Nächtliche Datenbanksicherungen', en: 'Nightly database backups' },
  'Jointbook dosyaları': { de: 'Jointbook-Dateien', en: 'Jointbook files' },
  'Raporlar': { de: 'Berichte', en: 'Reports' },
  // Both cloud panels
  'Bağlı': { de: 'Verbunden', en: 'Connected' },
  'Test yüklemesi': { de: 'Test-Upload', en: 'Test upload' },
  'Bağlantıyı kaldır': { de: 'Verbindung trennen', en: 'Disconnect' },
  '(kayıtlı — değiştirmek için yeniden yazın)': {
    de: '(gespeichert — zum Ändern neu eingeben)',
    en: '(saved — type again to change)',
  },
  'Hesap izni tarayıcıda verilir: sayfa sitede açılır.': {
    de: 'Die Kontofreigabe erfolgt im Browser: die Seite wird auf der Plattform geöffnet.',
    en: 'Account permission is given in the browser: the page opens on the platform.',
  },
  // Google Drive panel
  'Bağlı değil — dosyalar sitede tutuluyor': {
    de: 'Nicht verbunden — Dateien bleiben auf dem Server',
    en: 'Not connected — files are kept on the server',
  },
  "Parça, saha, denetim ve toplantı fotoğrafları / ekleri bağlı Google Drive hesabındaki TAVIK Platform klasörüne proje proje taşınır; sitede yalnız küçük önizleme kalır. Site Drive'ında yalnız kendi oluşturduğu dosyaları görebilir. Kullanıcılar dosyayı yine site üzerinden açar, Google hesabı gerekmez.":
    {
      de: 'Bauteil-, Baustellen-, Prüf- und Besprechungsfotos / -anhänge werden projektweise in den Ordner TAVIK Platform des verbundenen Google-Drive-Kontos verschoben; auf dem Server bleibt nur eine kleine Vorschau. Die Plattform sieht in Drive nur die selbst angelegten Dateien. Benutzer öffnen Dateien weiterhin über die Plattform, ein Google-Konto ist nicht nötig.',
      en: 'Part, site, inspection and meeting photos / attachments are moved project by project into the TAVIK Platform folder of the connected Google Drive account; only a small preview stays on the server. The platform only sees files it created in Drive. Users still open files through the platform; no Google account is needed.',
    },
  'Bulutta': { de: 'In der Cloud', en: 'In the cloud' },
  'dosya': { de: 'Dateien', en: 'files' },
  'taşınmayı bekleyen': { de: 'noch zu verschieben', en: 'waiting to be moved' },
  'Şimdi taşı': { de: 'Jetzt verschieben', en: 'Move now' },
  'Google Drive bağlantısı kaldırılsın mı?': {
    de: 'Verbindung zu Google Drive trennen?',
    en: 'Disconnect Google Drive?',
  },
  'Gmail hesabınızla girin': { de: 'mit Ihrem Gmail-Konto anmelden', en: 'sign in with your Gmail account' },
  'Yeni proje': { de: 'Neues Projekt', en: 'New project' },
  'Etkinleştir': { de: 'Aktivieren', en: 'Enable' },
  'OAuth izin ekranı': { de: 'OAuth-Zustimmungsbildschirm', en: 'OAuth consent screen' },
  "Harici · uygulama adı “TAVIK Platform”, e-posta: Gmail adresiniz · Kaydet. Kapsamlar'a …/auth/drive.file ekleyin. Sonra “Uygulamayı yayınla” deyin (yayınlanmazsa bağlantı 7 günde kopar).":
    {
      de: 'Extern · App-Name „TAVIK Platform“, E-Mail: Ihre Gmail-Adresse · Speichern. Unter Bereiche …/auth/drive.file hinzufügen. Danach „App veröffentlichen“ (sonst bricht die Verbindung nach 7 Tagen ab).',
      en: 'External · app name “TAVIK Platform”, email: your Gmail address · Save. Add …/auth/drive.file under Scopes. Then choose “Publish app” (otherwise the connection drops after 7 days).',
    },
  'Kimlik bilgileri': { de: 'Anmeldedaten', en: 'Credentials' },
  "Kimlik bilgisi oluştur · OAuth istemci kimliği · tür Web uygulaması · Yetkili yönlendirme URI'si:": {
    de: 'Anmeldedaten erstellen · OAuth-Client-ID · Typ Webanwendung · Autorisierte Weiterleitungs-URI:',
    en: 'Create credentials · OAuth client ID · type Web application · Authorized redirect URI:',
  },
  "Çıkan İstemci kimliği ve İstemci gizli anahtarını aşağıya yapıştırın · Kaydet · Google Drive'a bağlan · Gmail ile giriş yapıp izin verin.":
    {
      de: 'Angezeigte Client-ID und Clientschlüssel unten einfügen · Speichern · Mit Google Drive verbinden · mit Gmail anmelden und Zugriff erlauben.',
      en: 'Paste the resulting Client ID and Client secret below · Save · Connect to Google Drive · sign in with Gmail and allow access.',
    },
  'İstemci kimliği (Client ID)': { de: 'Client-ID', en: 'Client ID' },
  'İstemci gizli anahtarı': { de: 'Clientschlüssel', en: 'Client secret' },
  "Google Drive'a bağlan": { de: 'Mit Google Drive verbinden', en: 'Connect to Google Drive' },
  // OneDrive panel
  'Bağlı değil': { de: 'Nicht verbunden', en: 'Not connected' },
  'Ekler bağlı OneDrive hesabındaki Uygulamalar / TAVIK Platform klasörüne yüklenir; site yalnız bu klasöre erişir. Diğer kullanıcılar dosyayı site üzerinden açar.':
    {
      de: 'Anhänge werden in den Ordner Apps / TAVIK Platform des verbundenen OneDrive-Kontos hochgeladen; die Plattform greift nur auf diesen Ordner zu. Andere Benutzer öffnen die Dateien über die Plattform.',
      en: 'Attachments are uploaded to the Apps / TAVIK Platform folder of the connected OneDrive account; the platform only accesses this folder. Other users open files through the platform.',
    },
  'Bağlantı kaldırılsın mı?': { de: 'Verbindung trennen?', en: 'Disconnect?' },
  'portal.azure.com · Uygulama kayıtları': {
    de: 'portal.azure.com · App-Registrierungen',
    en: 'portal.azure.com · App registrations',
  },
  'Yeni kayıt': { de: 'Neue Registrierung', en: 'New registration' },
  '(kendi Microsoft hesabınızla).': {
    de: '(mit Ihrem eigenen Microsoft-Konto).',
    en: '(with your own Microsoft account).',
  },
  'Hesap türü: "Herhangi bir kuruluş dizinindeki hesaplar ve kişisel Microsoft hesapları".': {
    de: 'Kontotyp: "Konten in einem beliebigen Organisationsverzeichnis und persönliche Microsoft-Konten".',
    en: 'Account type: "Accounts in any organizational directory and personal Microsoft accounts".',
  },
  "Yönlendirme URI'si (Web):": { de: 'Umleitungs-URI (Web):', en: 'Redirect URI (Web):' },
  "Oluşunca Uygulama (istemci) kimliğini aşağıya yapıştırın; Sertifikalar ve gizli diziler · Yeni gizli dizi oluşturup Değer'i yapıştırın.":
    {
      de: 'Danach die Anwendungs-ID (Client) unten einfügen; unter Zertifikate & Geheimnisse · Neuer geheimer Clientschlüssel einen Schlüssel anlegen und dessen Wert einfügen.',
      en: 'Then paste the Application (client) ID below; under Certificates & secrets · New client secret, create a secret and paste its Value.',
    },
  "Kaydet · OneDrive'a bağlan · hesabınızla giriş yapıp izin verin.": {
    de: 'Speichern · Mit OneDrive verbinden · mit Ihrem Konto anmelden und Zugriff erlauben.',
    en: 'Save · Connect to OneDrive · sign in with your account and allow access.',
  },
  'Uygulama (istemci) kimliği': { de: 'Anwendungs-ID (Client)', en: 'Application (client) ID' },
  'Gizli dizi değeri': { de: 'Wert des geheimen Schlüssels', en: 'Client secret value' },
  'Hesap türü': { de: 'Kontotyp', en: 'Account type' },
  'Kişisel + kurumsal (önerilen)': { de: 'Persönlich + Organisation (empfohlen)', en: 'Personal + work (recommended)' },
  'Yalnız kişisel Microsoft hesabı': { de: 'Nur persönliches Microsoft-Konto', en: 'Personal Microsoft account only' },
  "OneDrive'a bağlan": { de: 'Mit OneDrive verbinden', en: 'Connect to OneDrive' },
};
