import type { Texts } from './serverTexts';

/** The project's dashboard and the production board. */
export const ov: Texts = {
  'ov.c.plan': ['Plan', 'Plan', 'Plan'],
  'ov.c.actual': ['Gerçekleşen', 'Ist', 'Actual'],
  'ov.c.plan_h': ['Plan saat', 'Planstunden', 'Planned hours'],
  'ov.c.actual_h': ['Gerçekleşen saat', 'Ist-Stunden', 'Actual hours'],
};
