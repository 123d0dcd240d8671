import type { Texts } from './serverTexts';

export const users: Texts = {
  'users.add': ['Kullanıcı ekle', 'Benutzer anlegen', 'Add user'],
  'users.username': ['Kullanıcı adı', 'Benutzername', 'User name'],
  'users.password': ['Şifre', 'Passwort', 'Password'],
  'users.role': ['Rol', 'Rolle', 'Role'],
  'users.company': ['Şirket', 'Firma', 'Company'],
  'users.last_seen': ['Son görülme', 'Zuletzt aktiv', 'Last seen'],
  'users.never': ['hiç', 'noch nie', 'never'],
  'users.st.active': ['Etkin', 'Aktiv', 'Active'],
  'users.st.pending': ['Bekleyen', 'Wartend', 'Waiting'],
  'users.st.disabled': ['Kapalı', 'Gesperrt', 'Disabled'],
  'users.approve': ['Onayla', 'Freigeben', 'Approve'],
  'users.reset_pw': ['Yeni şifre ver', 'Passwort zurücksetzen', 'Reset password'],
  'users.pw_set': ['Yeni şifre geçerli.', 'Das neue Passwort gilt.', 'The new password is set.'],
  'users.disable': ['Hesabı kapat', 'Sperren', 'Disable'],
  'users.delete': ['Sil', 'Löschen', 'Delete'],
  'users.delete_q': [
    '{name} silinsin mi? Hesap geri getirilemez.',
    '{name} löschen? Das Konto lässt sich nicht wiederherstellen.',
    'Delete {name}? The account cannot be brought back.',
  ],
  'users.add_person': ['Listeye eklensin', 'Aufnehmen', 'Add to the list'],
  'users.person_linked': ['Listedeki kişiye bağlansın', 'Mit der Person verknüpfen', 'Link to the person'],
  'users.co_name': ['Şirketin adı', 'Name der Firma', 'Name of the company'],
  'users.co_legal': ['Ticari unvan', 'Firmierung', 'Legal name'],
  'users.co_addr': ['Adres', 'Adresse', 'Address'],
  'users.co_hint': [
    'Ticari unvan ve adres, yazdırılan belgelerde görünür.',
    'Firmierung und Anschrift stehen auf gedruckten Dokumenten.',
    'Legal name and address appear on printed documents.',
  ],
};
