import type { Dictionary } from '../format';

export const setup: Dictionary = {
  // Project data
  'Adı olmayan bir kişi var.': { de: 'Eine Person hat noch keinen Namen.', en: 'A contact has no name yet.' },
};
