import { foldTr } from '@/core/order';
import { t } from '@/core/texts';

export const NUMBER_FIELDS = ['qty', 'length_mm', 'area_m2', 'weight_unit_kg', 'weight_total_kg'] as const;

export type NumberField = (typeof NUMBER_FIELDS)[number];

/** What a column can be, with the keys of their names. */
export const PASTE_FIELDS = {
  pos_no: () => t('Poz No'),
  assembly: () => t('Montaj (grup)'),
  profile: () => t('Profil'),
  material: () => t('Malzeme'),
  qty: () => t('Adet (sütun)'),
  length_mm: () => t('Boy (mm)'),
  area_m2: () => t('Alan m²'),
  weight_unit_kg: () => t('kg/adet'),
  weight_total_kg: () => t('Toplam kg'),
} as const;

/** Empty for a column that isn't imported. */
export type PasteField = keyof typeof PASTE_FIELDS | '';

/** Titles as `foldTr` leaves them. The first pattern that fits decides. */
const HEADER_PATTERNS: [PasteField, RegExp][] = [
  ['pos_no', /^(pos|poz)\.?\s*(nr\.?|no\.?)?$/],
  ['qty', /^(anz\.?|anzahl|adet|stuck|stk\.?|miktar)$/],
  ['profile', /^(profil|profile|bezeichnung|kesit|querschnitt)$/],
  ['material', /^(material|malzeme|werkstoff|gute|kalite)$/],
  ['length_mm', /^(l[äa]nge|uzunluk|boy|lg\.?)/],
  ['area_m2', /^(fl[äa]che|alan|oberfl[äa]che)/],
  ['weight_unit_kg', /kg\s*\/\s*(stk|stuck|adet)|birim\s*agirlik|gewicht\s*\//],
  ['weight_total_kg', /^(toplam|gesamt).*(kg|ag)/],
  ['assembly', /^(montaj|baugruppe|assembly|grup)$/],
  ['weight_unit_kg', /^(gewicht|agirlik|kg)$/],
];

export const fieldOf = (title: string): PasteField => {
  const folded = foldTr(title.trim());
  return HEADER_PATTERNS.find(([, pattern]) => pattern.test(folded))?.[0] ?? '';
};

/** What the columns under these titles hold. Each field is found once: a second "kg" column means something else. */
export function fieldsOf(titles: readonly string[]): PasteField[] {
  const found = titles.map(fieldOf);
  return found.map((field, i) => (found.indexOf(field) === i ? field : ''));
}

/** Of a table without titles. */
export const USUAL: readonly PasteField[] = [
  'pos_no',
  'qty',
  'profile',
  'material',
  'length_mm',
  'weight_unit_kg',
  'weight_total_kg',
];
