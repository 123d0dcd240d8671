import { t } from '@/core/texts';
import type { PartArea } from './records';

// The part page's fixed lists. Texts are Turkish sources: read them through `nameIn` or `t` when they are drawn.

/** What a list calls a key. One that it doesn't know shows itself. */
export const nameIn = (names: Record<string, string>, key?: string | null) => t(names[key ?? ''] ?? key ?? '');

export type States = Record<string, readonly [label: string, tone: string]>;

/** The same for a state, as a `Tag` shows it. */
export function stateIn(states: States, key?: string | null) {
  const [label, tone] = states[key ?? ''] ?? [key ?? '', 'mut'];
  return { text: t(label), tone };
}

export const PART_TABS = [
  ['genel', 'Genel'],
  ['imalat', 'İmalat'],
  ['kalite', 'Kalite'],
  ['santiye', 'Şantiye'],
  ['gecmis', 'Geçmiş'],
] as const;

export type PartTab = (typeof PART_TABS)[number][0];

/** What links call them. */
export const PART_TAB_ALIAS: Record<string, PartTab> = {
  general: 'genel',
  shop: 'imalat',
  quality: 'kalite',
  site: 'santiye',
  history: 'gecmis',
};

export const PART_TAB_AREA: Record<PartTab, PartArea> = {
  genel: 'general',
  imalat: 'shop',
  kalite: 'quality',
  santiye: 'site',
  gecmis: 'general',
};

export const PART_AREA_TAB: Record<PartArea, PartTab> = {
  general: 'genel',
  shop: 'imalat',
  quality: 'kalite',
  site: 'santiye',
};

/** In the order in which they are offered. */
export const PART_AREAS: Record<string, string> = {
  shop: 'Atölye',
  quality: 'Kalite',
  site: 'Şantiye',
  general: 'Genel',
};

/** By the layout that a user's role gives him. */
export const PART_LAYOUT_AREA: Record<string, PartArea> = { shop: 'shop', site: 'site', quality: 'quality' };

export const PART_PHASES: Record<string, string> = {
  satinalma: 'Satın alma',
  imalat: 'Atölye',
  kaplama: 'Kaplama',
  saha: 'Şantiye',
};

export const PART_INSP_STATES: States = {
  open: ['açık', 'prog'],
  passed: ['geçti', 'done'],
  failed: ['kaldı', 'late'],
  cancelled: ['iptal', 'mut'],
};

export const PART_FAILURE_TYPES: Record<string, string> = {
  missing: 'Eksik parça',
  damage: 'Hasar',
  dimension: 'Ölçü hatası',
  welding: 'Kaynak hatası',
  assembly: 'Montaj hatası',
  coating: 'Kaplama',
  other: 'Diğer',
};

export const PART_NCR_STATES: States = {
  open: ['açık', 'late'],
  in_fix: ['düzeltmede', 'prog'],
  verified: ['doğrulandı', 'done'],
  closed: ['kapandı', 'done'],
};

export const PART_SHIP_STATES: Record<string, readonly [label: string, tone?: string]> = {
  hazirlik: ['Hazırlık'],
  yuklendi: ['Yüklendi', 'prog'],
  sevk: ['Sevk edildi', 'prog'],
  teslim: ['Sahada teslim alındı', 'done'],
  gonderildi: ['Firmaya gönderildi', 'prog'],
  kaplandi: ['Kaplandı', 'prog'],
  geldi: ['Geri alındı', 'done'],
};

export const PART_WORK_AREAS: Record<string, string> = { shop: 'Atölye', site: 'Şantiye' };

export const PART_HISTORY_KINDS = [
  ['', 'Tümü'],
  ['prog', 'İlerleme'],
  ['note', 'Notlar'],
  ['check', 'Kontroller'],
  ['insp', 'Denetimler'],
  ['defect', 'Eksikler'],
  ['work', 'Çalışma'],
  ['ship', 'Sevkiyat'],
] as const;

export const PART_DEFECT_CATS = [
  ['missing', 'Eksik'],
  ['damage', 'Hasar'],
  ['dimension', 'Ölçü'],
  ['assembly', 'Montaj'],
  ['coating', 'Boya'],
  ['other', 'Diğer'],
] as const;

export type DefectCategory = (typeof PART_DEFECT_CATS)[number][0];

/** Where pieces are; the texts are the server's. */
export const PART_LOC_CODES: Record<string, string> = {
  shop: 'part.loc_shop',
  plan: 'part.loc_plan',
  pk: 'part.loc_pk',
  yolda: 'part.loc_way',
  miss: 'part.loc_miss',
  site: 'part.loc_site',
};

export const PART_MAX_PIECES = 60;
export const PART_PIECE_VALUES = [0, 25, 50, 75, 100] as const;
