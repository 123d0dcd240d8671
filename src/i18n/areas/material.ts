import type { Dictionary } from '../format';

export const material: Dictionary = {
  // Pasted rows that are no positions
  'ara başlık': { de: 'Zwischentitel', en: 'heading' },
  'toplam satırı': { de: 'Summenzeile', en: 'total' },
};
