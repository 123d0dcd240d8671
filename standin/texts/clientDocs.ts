import type { Texts } from './serverTexts';

export const clientDocs: Texts = {
  'page.client_docs': ['Belgeler', 'Dokumente', 'Documents'],
};
