import type { Dictionary } from '../format';

export const claims: Dictionary = {
  'Bildirene göre neden olan: {r}.': {
    de: 'Laut Meldung verursacht durch: {r}.',
    en: 'Reported as caused by: {r}.',
  },
  'Müşteriye yazı gidecekse onu yukarıda seçin.': {
    de: 'Soll der Kunde ein Schreiben bekommen, wählen Sie das oben aus.',
    en: 'If the client is to get a letter, choose that above.',
  },
  'Müşteriye yazıda da bu metin yer alır': {
    de: 'Steht so auch im Schreiben an den Kunden',
    en: 'The letter to the client says the same',
  },
  'Düzeltin ya da olduğu gibi bırakın': {
    de: 'Anpassen oder so lassen, wie er ist',
    en: 'Correct it, or leave it as it is',
  },
  'Müşteri için metin ({l})': { de: 'Text für den Kunden ({l})', en: 'Text for the client ({l})' },
  'Yeni metniniz': { de: 'Ihr neuer Text', en: 'Your new text' },
  'Boşken yukarıdaki metin yazdırılır': {
    de: 'Solange hier nichts steht, wird der Text von oben gedruckt',
    en: 'While this is empty, the text above is printed',
  },
  'Müşteri eski metni okur': { de: 'Der Kunde liest noch den alten Text', en: 'The client still reads the old text' },
  'Tutar eksik': { de: 'Der Betrag fehlt noch', en: 'The amount is still missing' },
  'Değişiklik': { de: 'Änderung', en: 'Change' },
};
