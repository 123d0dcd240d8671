import { sum, toNumber } from '@/core/figures';
import { amountParse, amountText } from '@/core/numbers';
import { lang } from '@/core/texts';
import type { Area, ProductType, SteelBaseReply } from '@/steel/records';
import { typeQty, unitRatio } from '@/steel/recount';
import type { ProjectScope } from '@/steel/stepRecords';
import { isSiteOnly, normShop } from '@/steel/types';
import type { PartTypeForm, PartUnit, SetupPartType, SpeedSuggestions } from './records';

export const AREAS: Area[] = ['shop', 'site'];

export const UNITS = ['kg', 'm', 'm2', 'adet'] as const;

const FIELDS = ['tr', 'de', 'en', 'unit', 'color', 'fab', 'on', ...AREAS] as const;

/** Every field of every type by itself, such as "shop profil": two people can work on one type. */
export type TypeFields = Record<string, string | number>;

/** A stored speed as people type it. */
const speedText = (value: unknown) => amountText(toNumber(value) || null);

export const fieldsOf = (types: readonly SetupPartType[]): TypeFields =>
  Object.fromEntries(
    types.flatMap(type =>
      FIELDS.map(field => {
        const value = field === 'shop' || field === 'site' ? speedText(type[field]) : type[field];
        return [`${field} ${type.key}`, value ?? ''];
      }),
    ),
  );

/** The types as the form has them. How many metres there are of what was counted in pieces, the parts tell. */
export const typesIn = (fields: TypeFields, types: readonly SetupPartType[], steel?: SteelBaseReply) =>
  types.map(type => {
    const own = Object.fromEntries(FIELDS.map(field => [field, fields[`${field} ${type.key}`] ?? type[field]]));
    const qty = own.unit === type.unit ? type.qty : steel ? typeQty(steel, type.key, String(own.unit)) : null;
    return { ...type, ...own, qty } as SetupPartType;
  });

/** The same planned hours in another unit. Where there are no parts to convert by, a speed becomes empty. */
export function inUnit(unit: PartUnit, type: SetupPartType, stored: SetupPartType, steel: SteelBaseReply): TypeFields {
  const speeds = AREAS.map(area => {
    const from = setupTypeSpeed(type[area]) ? type : stored;
    const speed = setupTypeSpeed(from[area]) * unitRatio(steel, type.key, from.unit, unit);
    return [`${area} ${type.key}`, speedText(speed.toPrecision(5))];
  });
  return { [`unit ${type.key}`]: unit, ...Object.fromEntries(speeds) };
}

/** Whether a field decides what a type counts in the project. */
export const isCounted = (field: string) => /^(unit|fab|on|shop|site) /.test(field);

/** The project's types as they will be once the form is saved. */
export const onceSaved = (known: readonly ProductType[], types: readonly SetupPartType[]) =>
  known.map((type): ProductType => {
    const own = types.find(({ key }) => key === type.type_key);
    if (!own) return type;
    const isMade = toNumber(own.fab) === 1;
    // The board's settings may have made it a type of the site without taking its hours away.
    const isSameUnit = own.unit === (type.unit || 'kg');
    const hours = (speed: unknown) => (setupTypeSpeed(speed) ? 1 / setupTypeSpeed(speed) : 0);
    return {
      ...type,
      unit: own.unit,
      is_active: isActive(own) ? 1 : 0,
      scope_area: isMade ? 'all' : 'saha',
      norm_hours_shop: isMade ? hours(own.shop) : isSameUnit && isSiteOnly(type) ? normShop(type) : 0,
      norm_hours_site: hours(own.site),
    };
  });

/** Units in an hour; 0 for none, and for what is no speed. */
export const setupTypeSpeed = (typed: unknown) => Math.max(0, amountParse(String(typed ?? '')) || 0);

export const typeTitle = ({ key, name, ...names }: SetupPartType) => names[lang()] || name || names.tr || key;

export const isActive = ({ on, std }: SetupPartType) => !!std || toNumber(on) === 1;

/** Whether a type is worked on there. */
export const hasSide = ({ fab }: PartTypeForm, area: Area, scope: ProjectScope) =>
  area === 'shop' ? scope !== 'site' && toNumber(fab) === 1 : scope !== 'shop';

/** The planned hours of a type in an area; null while its speed is missing. */
export function hoursIn(type: SetupPartType, area: Area, scope: ProjectScope): number | null {
  const speed = setupTypeSpeed(type[area]);
  if (!hasSide(type, area, scope) || !toNumber(type.qty)) return 0;
  return speed ? toNumber(type.qty) / speed : null;
}

export function setupTypesTotal(types: readonly SetupPartType[], scope: ProjectScope) {
  const active = types.filter(isActive);
  const hours = (area: Area) => sum(active, type => hoursIn(type, area, scope) ?? 0);
  return { kg: sum(active, type => toNumber(type.kg)), shop: hours('shop'), site: hours('site') };
}

/** The suggested speeds for those that are missing, as fields of the form. */
export const setupTypesSuggest = (types: readonly SetupPartType[], suggest: SpeedSuggestions, scope: ProjectScope) =>
  Object.fromEntries(
    types.flatMap(type =>
      AREAS.flatMap(area => {
        const { v } = suggest[`${type.key}:${area}`] ?? {};
        const isMissing = hasSide(type, area, scope) && !setupTypeSpeed(type[area]);
        return v && isMissing ? [[`${area} ${type.key}`, speedText(v)]] : [];
      }),
    ),
  );

/** As the server takes them: speeds with a point. */
export const setupTypesPayload = (types: readonly SetupPartType[]): { types: PartTypeForm[] } => ({
  types: types.map(({ name, std, qty, kg, conv, ...type }) => ({
    ...type,
    tr: type.tr.trim(),
    de: type.de.trim(),
    en: type.en.trim(),
    on: std ? 1 : type.on,
    shop: String(amountParse(String(type.shop)) ?? ''),
    site: String(amountParse(String(type.site)) ?? ''),
  })),
});
