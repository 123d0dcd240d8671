import type { Texts } from './serverTexts';

export const settings: Texts = {
  'settings.pw_first_t': ['Yeni şifre belirleyin', 'Neues Passwort festlegen', 'Choose a new password'],
  'settings.pw_first': [
    'Şifrenizi yönetici verdi. Devam etmek için kendi şifrenizi belirleyin.',
    'Ihr Passwort hat der Administrator vergeben. Legen Sie jetzt ein eigenes fest.',
    'Your password was set by the administrator. Choose your own to continue.',
  ],
  'settings.pw_current': ['Şu anki şifre', 'Aktuelles Passwort', 'Current password'],
  'settings.pw_new': ['Yeni şifre', 'Neues Passwort', 'New password'],
  'settings.pw_new2': ['Yeni şifre (tekrar)', 'Neues Passwort wiederholen', 'Repeat the new password'],
  'settings.pw_rule': [
    'En az 8 karakter, harf ve rakam içermeli.',
    'Mindestens 8 Zeichen, mit Buchstaben und Ziffern.',
    'At least 8 characters, with letters and digits.',
  ],
  'settings.pw_btn': ['Şifreyi değiştir', 'Passwort ändern', 'Change password'],
  'settings.pw_wrong': ['Şu anki şifre yanlış.', 'Das aktuelle Passwort ist falsch.', 'The current password is wrong.'],
  'settings.pw_same': [
    'Yeni şifre eskisinden farklı olmalı.',
    'Das neue Passwort muss sich vom alten unterscheiden.',
    'The new password must differ from the old one.',
  ],
  'settings.pw_differ': [
    'İki yeni şifre aynı değil.',
    'Die beiden neuen Passwörter stimmen nicht überein.',
    'The two new passwords do not match.',
  ],
  'settings.pw_short': [
    'Şifre en az 8 karakter olmalı.',
    'Das Passwort braucht mindestens 8 Zeichen.',
    'The password needs at least 8 characters.',
  ],
  'settings.pw_done': ['Şifreniz değişti.', 'Ihr Passwort ist geändert.', 'Your password has been changed.'],
  'settings.password': ['Şifreyi değiştir', 'Passwort ändern', 'Change password'],
  'settings.username': ['Kullanıcı adı', 'Benutzername', 'User name'],
  'settings.name': ['Ad soyad', 'Name', 'Name'],
  'settings.language': ['Dil', 'Sprache', 'Language'],
};
