import { toNumber } from '@/core/figures';
import { newId } from '@/core/newId';
import { decimalParse } from '@/core/numbers';
import { lang, t } from '@/core/texts';
import { nameOf } from './names';
import type { ProductType, SteelBaseReply } from './records';
import { calc, normShop, normSite, type TypeCalc } from './types';

export const TYPE_COLORS = [
  '#274d7e',
  '#2e6fb0',
  '#0891b2',
  '#1f8a5b',
  '#15803d',
  '#6a7585',
  '#9aa7b8',
  '#f59e0b',
  '#d98b1f',
  '#c2541b',
  '#be2020',
  '#7c3aed',
];

export const typeName = (type: ProductType) => nameOf(type) || type.type_key;

/** Parts of such a type would have no share in the project any more. */
export const inUse = (type: ProductType, count: number) =>
  t('"{n}" türü {u} pozda kullanılıyor, silinemez', { n: typeName(type), u: count });

/** The server's types as the screen edits them: a weight per unit is a text, or null. */
export const editable = (types: readonly ProductType[] = []) =>
  types.map(type => ({
    ...type,
    kg_per_unit: toNumber(type.kg_per_unit) > 0 ? String(toNumber(type.kg_per_unit)) : null,
  }));

/** What the sums of the types depend on. */
export const countedIn = (types: readonly ProductType[]) =>
  JSON.stringify(types.map(({ name_tr, name_de, name_en, color, kg_per_unit, ...counted }) => counted));

/** The complete list for the server, where each type has its hours for workshop and site. */
export const toSave = (types: readonly ProductType[]) =>
  types.map(type => {
    const [norm_hours_shop, norm_hours_site] = [normShop(type), normSite(type)];
    return { ...type, norm_hours_shop, norm_hours_site, norm_hours: norm_hours_shop + norm_hours_site };
  });

export function withNewType(types: readonly ProductType[]): ProductType[] {
  const added: ProductType = {
    // A colleague may add one at the same time.
    type_key: newId('tur'),
    name_tr: 'Yeni tür',
    name_en: '',
    name_de: '',
    unit: 'kg',
    norm_hours: 0.02,
    norm_hours_shop: 0.02,
    norm_hours_site: 0,
    color: '#6a7585',
    fields_json: '[]',
    is_active: 1,
    project_weight_pct: 0,
    kg_per_unit: null,
    sort_order: types.length,
  };
  return [...types, added];
}

/** A name typed in the current language. The Turkish one stands for languages without a name, so it is never empty. */
export const renamed = (text: string, hasTurkish: boolean): Partial<ProductType> => ({
  [`name_${lang()}`]: text,
  ...(!hasTurkish && { name_tr: text }),
});

/** Shares that were calculated become ones set by hand. */
export const byHand = (types: readonly ProductType[], { auto, W }: TypeCalc): ProductType[] =>
  auto ? types.map(type => ({ ...type, project_weight_pct: W[type.type_key] ?? 0 })) : [...types];

/** What is no number counts as 0. */
export const shareOf = (text: string) => Math.min(100, Math.max(0, decimalParse(text) || 0));

/** Sets all shares by the planned hours. */
export function spread(reply: SteelBaseReply, types: readonly ProductType[]): ProductType[] {
  const free = types.map(type => ({ ...type, project_weight_pct: 0 }));
  return byHand(free, calc(reply, free));
}
