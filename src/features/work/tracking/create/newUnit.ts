import { isOff } from '@/core/figures';
import { amountParse } from '@/core/numbers';
import { unitLabel } from '@/core/quantities';
import { t } from '@/core/texts';
import type { SteelBase } from '@/steel/model';
import { posPayload } from '@/steel/position';
import type { GroupForm, PositionForm, ProductType } from '@/steel/records';

export type NewKind = 'pos' | 'group';

/** A new position or tracking group as it is typed; each uses some of the fields. */
export type NewUnit = {
  /** Of a group its code. */
  no: string;
  name: string;
  profile: string;
  zone: string;
  type: string;
  list: string;
  stage: string;
  count: string;
  total: string;
  kg: string;
  tags: string;
  start: string;
  end: string;
  hasCut: boolean;
  coating: string;
  off: string[];
};

export const activeTypes = ({ types }: Pick<SteelBase, 'types'>) =>
  [...types.values()].filter(({ is_active }) => !isOff(is_active));

/** The form as it opens: with what the user is looking at. */
export function emptyUnit(base: Pick<SteelBase, 'types' | 'raw'>, stage: string, type: string): NewUnit {
  const lists = base.raw.listen ?? [];
  return {
    no: '',
    name: '',
    profile: '',
    zone: '',
    count: '1',
    total: '',
    kg: '',
    tags: '',
    start: '',
    end: '',
    hasCut: true,
    coating: '',
    off: [],
    type: type || activeTypes(base)[0]?.type_key || 'profil',
    list: (lists.length === 1 && lists[0]?.id) || '',
    stage,
  };
}

const unitOf = (type: ProductType | undefined) => type?.unit || 'kg';

/** With the name of each field that holds a number. */
export const numberNames = (type: ProductType | undefined) => ({
  count: t('Adet'),
  total: t('Toplam miktar ({u})', { u: unitLabel(unitOf(type)) }),
  kg: t('Ağırlık (kg)'),
});

const tagsIn = (text: string) =>
  text
    .split(',')
    .map(tag => tag.trim())
    .filter(Boolean);

function checkDates({ start, end }: NewUnit) {
  if (start && end && end < start) throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
}

/** The group to save; fails where something is missing. */
export function groupFrom(typed: NewUnit, type: ProductType | undefined): GroupForm {
  checkDates(typed);
  if (!typed.no.trim()) throw new Error(t('Kod boş olamaz'));
  return {
    id: '',
    code: typed.no.trim(),
    name: typed.name.trim(),
    zone: typed.zone.trim(),
    type_key: typed.type,
    unit: unitOf(type),
    coating: typed.coating,
    tags: tagsIn(typed.tags),
    plan_start: typed.start,
    plan_end: typed.end,
    steps_off: typed.off,
  };
}

/** The position to save; fails where something is missing or no number. */
export function positionFrom(id: string, typed: NewUnit, type: ProductType | undefined): PositionForm {
  checkDates(typed);
  if (!typed.no.trim()) throw new Error(t('Poz numarası girin.'));
  const unit = unitOf(type);
  const names = numberNames(type);
  const read = (field: keyof typeof names) => {
    const number = amountParse(typed[field]) ?? 0;
    if (!(number >= 0)) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: names[field] }));
    return number;
  };
  const qty = Math.max(1, read('count'));
  const total = read('total');
  const kg = unit === 'kg' ? total : read('kg');
  return posPayload({
    id,
    stueckliste_id: typed.list,
    pos_no: typed.no.trim(),
    description: typed.name.trim(),
    profile: typed.profile.trim(),
    zone: typed.zone.trim(),
    stage: typed.stage,
    tags_json: JSON.stringify(tagsIn(typed.tags)),
    plan_start: typed.start,
    plan_end: typed.end,
    cut_incl: typed.hasCut ? 1 : 0,
    type_key: typed.type,
    qty,
    area_m2: unit === 'm2' ? total / qty : 0,
    length_mm: unit === 'm' ? (total / qty) * 1000 : 0,
    weight_total_kg: kg,
    weight_unit_kg: kg / qty,
  });
}
