import type { Texts } from './serverTexts';

export const kur: Texts = {
  // On several pages of the project's setup
  'kur.edit': ['Düzenle', 'Bearbeiten', 'Edit'],
  'kur.del': ['Sil', 'Löschen', 'Delete'],
  'kur.save': ['Kaydet', 'Speichern', 'Save'],
  'kur.not_set': ['belirlenmedi', 'noch offen', 'not set'],
  'kur.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],
  'kur.ct.name': ['Ad soyad', 'Name', 'Name'],
  'kur.ct.email': ['E-posta', 'E-Mail', 'Email'],
  'kur.ct.phone': ['Telefon', 'Telefon', 'Phone'],
  'kur.d.start': ['Başlangıç', 'Beginn', 'Start'],
  // An account that was opened for somebody
  'kur.resp.acc_t': ['Yeni hesap', 'Neues Konto', 'New account'],
  'kur.resp.acc_b': [
    '{n} için hesap açıldı. Bu bilgileri kendisine iletin.',
    'Das Konto für {n} ist angelegt. Bitte geben Sie diese Angaben weiter.',
    'The account for {n} is open. Please pass these details on.',
  ],
  'kur.resp.acc_user': ['Kullanıcı adı', 'Benutzername', 'User name'],
  'kur.resp.acc_pw': ['Şifre', 'Passwort', 'Password'],
  'kur.resp.acc_pw_n': [
    'Şifre bir daha gösterilmez ve {d} gün geçerlidir.',
    'Das Passwort wird nur dieses eine Mal angezeigt und gilt {d} Tage.',
    'The password is shown only this once and is valid for {d} days.',
  ],
  // Under lists
  'kur.total': ['Toplam', 'Gesamt', 'Total'],
};
