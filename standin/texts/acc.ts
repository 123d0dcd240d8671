import type { Texts } from './serverTexts';

/** What an account says of its holder, and his own page for it. */
export const acc: Texts = {
  'acc.birth': ['Doğum tarihi', 'Geburtsdatum', 'Date of birth'],
  'acc.email': ['E-posta', 'E-Mail', 'Email'],

  'acc.title': ['Hesabım', 'Mein Konto', 'My account'],
  'acc.lead': [
    'Kişisel bilgileriniz, bildirimleriniz ve açık oturumlarınız.',
    'Ihre persönlichen Daten, Benachrichtigungen und Anmeldungen.',
    'Your personal details, notifications and sign-ins.',
  ],
  'acc.personal': ['Kişisel bilgiler', 'Persönliche Daten', 'Personal details'],
  'acc.avatar': ['Profil fotoğrafı', 'Profilbild', 'Profile picture'],
  'acc.avatar_hint': [
    'Meslektaşlarınız sizi böyle görür.',
    'So sieht man Sie im Team.',
    'This is how your colleagues see you.',
  ],
  'acc.avatar_pick': ['Fotoğraf seç', 'Bild wählen', 'Choose picture'],
  'acc.avatar_change': ['Değiştir', 'Bild ändern', 'Change picture'],
  'acc.avatar_del': ['Kaldır', 'Entfernen', 'Remove'],
  'acc.avatar_saved': ['Profil fotoğrafı kaydedildi.', 'Profilbild gespeichert.', 'Profile picture saved.'],
  'acc.avatar_removed': ['Profil fotoğrafı kaldırıldı.', 'Profilbild entfernt.', 'Profile picture removed.'],
  'acc.email_hint': [
    'Bildirimler bu adrese gider.',
    'An diese Adresse gehen Benachrichtigungen.',
    'Notifications go to this address.',
  ],
  'acc.phone': ['Telefon', 'Telefon', 'Phone'],
  'acc.pw_others': [
    'Şifre değişince diğer bütün cihazlardaki oturumlarınız kapanır.',
    'Mit dem neuen Passwort werden Sie auf allen anderen Geräten abgemeldet.',
    'With the new password you are signed out on all other devices.',
  ],
  'acc.theme_hint': [
    'Güneşte aydınlık, gece vardiyasında karanlık ekran daha rahat okunur.',
    'In der Sonne liest sich Hell besser, in der Nachtschicht Dunkel.',
    'Light is easier to read in the sun, dark on the night shift.',
  ],

  'acc.notify': ['Bildirimler', 'Benachrichtigungen', 'Notifications'],
  'acc.notify_hint': [
    'Neyi telefonda, neyi e-postayla öğrenmek istediğinizi seçin.',
    'Wählen Sie, was Sie aufs Handy und was Sie per E-Mail bekommen.',
    'Choose what reaches you on the phone and what by email.',
  ],
  'acc.when': ['Ne zaman', 'Anlass', 'When'],
  'acc.phone_ch': ['Telefon', 'Handy', 'Phone'],
  'acc.email_ch': ['E-posta', 'E-Mail', 'Email'],
  'acc.quiet': ['Sessiz saatler', 'Ruhezeit', 'Quiet hours'],
  'acc.quiet_none': ['Yok', 'Keine', 'None'],
  'acc.tz': ['Hangi saate göre', 'Nach der Uhrzeit in', 'By the time in'],
  'acc.tz_de': ['Almanya', 'Deutschland', 'Germany'],
  'acc.tz_tr': ['Türkiye', 'Türkei', 'Türkiye'],
  'acc.quiet_hint': [
    'Sessiz saatlerde telefonunuz çalmaz; bildirimler uygulamada bekler.',
    'In der Ruhezeit bleibt das Handy still; die Benachrichtigungen warten in der App.',
    'During quiet hours the phone stays silent; notifications wait in the app.',
  ],

  'acc.sessions': ['Açık oturumlar', 'Angemeldete Geräte', 'Signed-in devices'],
  'acc.sessions_hint': [
    'Tanımadığınız bir cihaz varsa oturumunu kapatın ve şifrenizi değiştirin.',
    'Ein unbekanntes Gerät? Melden Sie es ab und ändern Sie Ihr Passwort.',
    'A device you do not know? Sign it out and change your password.',
  ],
  'acc.this_device': ['Bu cihaz', 'Dieses Gerät', 'This device'],
  'acc.app': ['Uygulama', 'App', 'App'],
  'acc.ses_since': ['{d} tarihinden beri', 'Seit {d}', 'Since {d}'],
  'acc.ses_seen': ['son kullanım {d}', 'zuletzt {d}', 'last used {d}'],
  'acc.ses_end': ['Oturumu kapat', 'Abmelden', 'Sign out'],
  'acc.ses_ended': ['Oturum kapatıldı.', 'Gerät abgemeldet.', 'Device signed out.'],
  'acc.ses_none': ['Açık oturum yok.', 'Keine angemeldeten Geräte.', 'No signed-in devices.'],
  'acc.logout_all': ['Diğer cihazlardan çık', 'Alle anderen abmelden', 'Sign out all others'],
  'acc.logout_all_q': [
    'Bu telefon dışındaki bütün cihazlarda yeniden giriş yapmanız gerekir.',
    'Auf allen Geräten außer diesem müssen Sie sich neu anmelden.',
    'You will have to sign in again on every device but this one.',
  ],
  'acc.logout_all_done': ['Kapatılan oturum: {n}', 'Abgemeldete Geräte: {n}', 'Devices signed out: {n}'],

  'acc.my_role': ['Rolüm ve yetkilerim', 'Meine Rolle und Rechte', 'My role and rights'],
  'acc.my_role_hint': [
    'Yetkileri yöneticiler verir.',
    'Rechte vergeben die Administratoren.',
    'Rights are given by the administrators.',
  ],
  'acc.root': ['Sistem yöneticisi', 'Systemverwalter', 'System owner'],
};
