import type { Texts } from './serverTexts';

/** Change orders and hindrances. */
export const cl: Texts = {
  'cl.st.draft': ['Taslak', 'Entwurf', 'Draft'],
  'cl.st.sent': ['Gönderildi', 'Versandt', 'Sent'],
  'cl.st.approved': ['Onaylandı', 'Genehmigt', 'Approved'],
  'cl.st.partial': ['Kısmen onaylandı', 'Teilweise genehmigt', 'Partly approved'],
  'cl.st.rejected': ['Reddedildi', 'Abgelehnt', 'Rejected'],
  'cl.cat.access': ['Erişim', 'Zugang', 'Access'],
  'cl.cat.equipment': ['Ekipman', 'Geräte', 'Equipment'],
  'cl.cat.material': ['Malzeme', 'Material', 'Material'],
  'cl.cat.plans': ['Planlar', 'Pläne', 'Drawings'],
  'cl.cat.predecessor': ['Önceki iş', 'Vorleistung', 'Preceding work'],
  'cl.cat.weather': ['Hava', 'Wetter', 'Weather'],
};
