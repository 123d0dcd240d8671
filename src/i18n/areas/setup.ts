import type { Dictionary } from '../format';

export const setup: Dictionary = {
  // Site areas
  'Alan adında virgül olamaz.': { de: 'Der Name darf kein Komma enthalten.', en: 'The name can’t have a comma.' },
  '“{n}” adında bir alan zaten var.': {
    de: 'Es gibt schon einen Bereich „{n}“.',
    en: 'There is an area “{n}” already.',
  },
  // Parts list
  'ağırlığı girilmemiş': { de: 'Gewicht fehlt', en: 'weight missing' },
  // Responsible people
  'Sayı değil: {n}': { de: 'Keine Zahl: {n}', en: 'Not a number: {n}' },
  'Kişi eklendi, ama yanıt kayboldu. Hesabı yeniyse ona kullanıcı yönetiminde yeni bir şifre verin.': {
    de: 'Die Person ist eingetragen, aber die Antwort ging verloren. Ist das Konto neu, vergeben Sie in der Benutzerverwaltung ein neues Passwort.',
    en: 'The person was added, but the answer was lost. If the account is new, set a new password in the user administration.',
  },
  'Bu kişi mi?': { de: 'Ist es diese Person?', en: 'Is it this person?' },
  'Başka biri': { de: 'Jemand anderes', en: 'Somebody else' },
  'Evet, bu kişi': { de: 'Ja, diese Person', en: 'Yes, this person' },
  // Required certificates
  'Belgesi olmayan: {n}': { de: 'Fehlt bei: {n}', en: 'Missing for: {n}' },
  'Sertifika türünü seçin.': { de: 'Bitte die Art des Nachweises wählen.', en: 'Please choose the certificate type.' },
  'Kişi sayısını yazın.': { de: 'Bitte die Zahl der Personen eingeben.', en: 'Please enter the number of people.' },
  // Project data
  'Adı olmayan bir kişi var.': { de: 'Eine Person hat noch keinen Namen.', en: 'A contact has no name yet.' },
  // Part types
  'Hız eksik': { de: 'Leistung fehlt', en: 'Speed missing' },
  // Scope
  'Bundan sonra yalnız alt adımlar sayılır; bu adımın {n} kaydı artık sayılmaz.': {
    de: {
      one: 'Danach zählen nur noch die Unterschritte; 1 Eintrag dieses Schritts zählt nicht mehr.',
      other: 'Danach zählen nur noch die Unterschritte; {n} Einträge dieses Schritts zählen nicht mehr.',
    },
    en: {
      one: 'Only the sub-steps will count from then on; 1 record of this step will no longer count.',
      other: 'Only the sub-steps will count from then on; {n} records of this step will no longer count.',
    },
  },
  '{n}: payı var, ama hiç adımı yok.': {
    de: '{n}: hat einen Anteil, aber keinen Arbeitsschritt.',
    en: '{n}: has a share, but no work step.',
  },
  'Bu kayıtlar artık sayılmaz': {
    de: 'Diese Einträge zählen dann nicht mehr',
    en: 'These records will no longer count',
  },
  // Parts list
  'Yalnız tam adet: {n}': { de: 'Nur ganze Stück: {n}', en: 'Whole pieces only: {n}' },
  'Kaydet ve satır ekle': { de: 'Speichern und Zeile hinzufügen', en: 'Save and add row' },
  'Önceki hâli kaydedilmiş. Tekrar kaydederseniz ikinci bir satır olur.': {
    de: 'Gespeichert ist, was hier vorher stand. Noch einmal speichern legt eine zweite Zeile an.',
    en: 'What stood here before is saved already. Saving again adds a second line.',
  },
  'Bu arada bir şey değişti. Bakıp yeniden onaylayın.': {
    de: 'Inzwischen hat sich etwas geändert. Bitte prüfen und noch einmal bestätigen.',
    en: 'Something has changed meanwhile. Please check and confirm again.',
  },
  'Seçilenlerin işleri ({n})': { de: 'Leistungen der Auswahl ({n})', en: 'Work for the selection ({n})' },
};
