import type { Dictionary } from '../format';

export const setup: Dictionary = {
  // Site areas
  'Alan adında virgül olamaz.': { de: 'Der Name darf kein Komma enthalten.', en: 'The name can’t have a comma.' },
  '“{n}” adında bir alan zaten var.': {
    de: 'Es gibt schon einen Bereich „{n}“.',
    en: 'There is an area “{n}” already.',
  },
  // Responsible people
  'Sayı değil: {n}': { de: 'Keine Zahl: {n}', en: 'Not a number: {n}' },
  'Kişi eklendi, ama yanıt kayboldu. Hesabı yeniyse ona kullanıcı yönetiminde yeni bir şifre verin.': {
    de: 'Die Person ist eingetragen, aber die Antwort ging verloren. Ist das Konto neu, vergeben Sie in der Benutzerverwaltung ein neues Passwort.',
    en: 'The person was added, but the answer was lost. If the account is new, set a new password in the user administration.',
  },
  // Required certificates
  'Belgesi olmayan: {n}': { de: 'Fehlt bei: {n}', en: 'Missing for: {n}' },
  'Sertifika türünü seçin.': { de: 'Bitte die Art des Nachweises wählen.', en: 'Please choose the certificate type.' },
  'Kişi sayısını yazın.': { de: 'Bitte die Zahl der Personen eingeben.', en: 'Please enter the number of people.' },
  // Project data
  'Adı olmayan bir kişi var.': { de: 'Eine Person hat noch keinen Namen.', en: 'A contact has no name yet.' },
  // Part types
  'Hız eksik': { de: 'Leistung fehlt', en: 'Speed missing' },
  // Scope
  'Bu kayıtlar artık sayılmaz': {
    de: 'Diese Einträge zählen dann nicht mehr',
    en: 'These records will no longer count',
  },
  // Parts list
  'Kaydet ve satır ekle': { de: 'Speichern und Zeile hinzufügen', en: 'Save and add row' },
  'Önceki hâli kaydedilmiş. Tekrar kaydederseniz ikinci bir satır olur.': {
    de: 'Gespeichert ist, was hier vorher stand. Noch einmal speichern legt eine zweite Zeile an.',
    en: 'What stood here before is saved already. Saving again adds a second line.',
  },
};
