import type { ProductType } from '@/steel/records';

type Row = [
  key: string,
  unit: string,
  /** Planned hours per unit. */
  shop: number,
  site: number,
  color: string,
  tr: string,
  de: string,
  en: string,
  kgPerUnit?: number,
];

const TYPES: Row[] = [
  ['profil', 'kg', 0.034, 0.018, '#274d7e', 'Çelik profil', 'Profilstahl', 'Steel sections'],
  ['sac', 'kg', 0.02, 0.008, '#6a7585', 'Sac işleri', 'Bleche', 'Plate work'],
  ['izgara', 'm2', 0, 0.45, '#0891b2', 'Izgara', 'Gitterroste', 'Gratings', 26],
  ['korkuluk', 'm', 0.9, 0.5, '#d98b1f', 'Korkuluk', 'Geländer', 'Railings', 18],
  ['merdiven', 'adet', 34, 14, '#7c3aed', 'Merdiven', 'Treppen', 'Stairs'],
  ['diger', 'kg', 0.03, 0.015, '#9aa7b8', 'Diğer', 'Sonstiges', 'Other'],
];

/** Without shares set by hand the planned hours decide what a type counts in the project. */
export const productTypes = (shares: Record<string, number> = {}): ProductType[] =>
  TYPES.map(([type_key, unit, shop, site, color, name_tr, name_de, name_en, kg_per_unit = null], sort_order) => ({
    type_key,
    name_tr,
    name_de,
    name_en,
    unit,
    color,
    kg_per_unit,
    sort_order,
    scope_area: shop ? 'all' : 'saha',
    is_active: 1,
    project_weight_pct: shares[type_key] ?? 0,
    norm_hours: shop + site,
    norm_hours_shop: shop,
    norm_hours_site: site,
    fields_json: '[]',
  }));
