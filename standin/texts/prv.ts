import type { Texts } from './serverTexts';

/** Revisions of drawings. */
export const prv: Texts = {
  'prv.st.draft': ['Onay bekliyor', 'Noch nicht freigegeben', 'Not approved yet'],
  'prv.st.done': ['Onaylandı', 'Freigegeben', 'Approved'],
};
