import type { Texts } from './serverTexts';

/** What is entered after the day it happened. */
export const late: Texts = {
  'late.when': ['Tespit tarihi', 'Tag der Feststellung', 'Date found'],
  'late.when_h': [
    'Sonradan giriyorsanız, görüldüğü günü seçin.',
    'Beim Nachtragen den Tag wählen, an dem es auffiel.',
    'When entering it later, choose the day it was noticed.',
  ],
  'late.future': ['ileri bir gün olamaz.', 'liegt in der Zukunft.', 'is in the future.'],
  'late.noted': ['sonradan girildi', 'nachgetragen', 'entered later'],
};
