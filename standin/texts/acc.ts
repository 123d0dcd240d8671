import type { Texts } from './serverTexts';

/** What an account says of its holder. */
export const acc: Texts = {
  'acc.birth': ['Doğum tarihi', 'Geburtsdatum', 'Date of birth'],
  'acc.email': ['E-posta', 'E-Mail', 'Email'],
};
