import type { Texts } from './serverTexts';

/** What is entered after the day it happened. */
export const late: Texts = {
  'late.req_on': ['Talep tarihi', 'Anforderungstag', 'Request date'],
  'late.order_on': ['Sipariş tarihi', 'Bestelldatum', 'Order date'],
  'late.when': ['Tespit tarihi', 'Tag der Feststellung', 'Date found'],
  'late.when_h': [
    'Sonradan giriyorsanız, gerçek günü seçin.',
    'Beim Nachtragen den tatsächlichen Tag wählen.',
    'When entering it later, choose the actual day.',
  ],
  'late.future': ['ileri bir gün olamaz.', 'liegt in der Zukunft.', 'is in the future.'],
  'late.noted': ['sonradan girildi', 'nachgetragen', 'entered later'],
};
