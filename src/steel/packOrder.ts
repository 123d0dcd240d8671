/** The statuses of a list of each kind, from first to last. */
export const PK_ORDER: Record<string, readonly string[]> = {
  sevkiyat: ['hazirlik', 'yuklendi', 'sevk', 'teslim'],
  kaplama: ['hazirlik', 'gonderildi', 'kaplandi', 'geldi'],
};
