import type { Texts } from './serverTexts';

export const eg: Texts = {
  'eg.ok.sent': ['Gönderildi', 'Versandt', 'Sent'],
};
