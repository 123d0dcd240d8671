import { rounded } from '@/core/numbers';
import { type FamilyKey, named, SECTIONS, type SectionSize, STEEL_DENSITY } from './sections';

/** A size of the tables, or a strip of plate. */
type Profile = { name: string; kg: number; family: FamilyKey | 'PL' };

/** The same for every way in which people write a name: "heb 200" and "HEB-200", "60.3 x 4" and "60,3×4". */
export const profileKey = (text: string | null | undefined) =>
  (text ?? '')
    .toUpperCase()
    .replaceAll('İ', 'I') // Turkish keyboards write IPE with it.
    .replace(/([A-Z])\.\s/g, '$1') // "Bl. 10x200" isn't 0.1 mm thick.
    .replace(/[×*Х]/g, 'X') // The last one is Cyrillic.
    .replaceAll(',', '.')
    .replaceAll('⌀', 'Ø')
    .replace(/[\s_-]/g, '');

/** The older names of the wide flange sections. */
const WIDE = { HEA: 'IPBL', HEB: 'IPB', HEM: 'IPBV' };

/** The other names under which a size is known. */
function otherNames(family: FamilyKey, key: string, { h, a, t, d }: SectionSize['mm']): string[] {
  const size = key.slice(3);
  switch (family) {
    case 'HEA':
    case 'HEB':
    case 'HEM':
      return [`HE${size}${family[2]}`, WIDE[family] + size];
    case 'UPN':
      return [`U${size}`];
    case 'L_EQ':
      return [`L${a}X${t}`];
    case 'SHS':
      return [`SHS${h}X${t}`, `QRO${size}`, `QRO${h}X${t}`];
    case 'RHS':
      return [`RRO${size}`];
    case 'CHS':
      return [`RO${size}`];
    case 'FLAT':
      return ['FL', 'FLA', 'LAMA', 'FLACH'].map(word => word + key);
    case 'SQ':
      return ['VK', 'SQ', 'KARE'].flatMap(word => [word + a, word + key]);
    case 'RD':
      return [`RD${d}`, `RUND${d}`];
    default:
      return [];
  }
}

let known: Map<string, Profile> | undefined;

function profiles(): Map<string, Profile> {
  if (known) return known;
  known = new Map();
  for (const { key: family, sizes } of SECTIONS) {
    for (const { name, kg, mm } of sizes) {
      const profile = { name, kg, family };
      const key = profileKey(name);
      for (const each of [key, ...otherNames(family, key, mm)]) known.set(each, profile);
    }
  }
  return known;
}

/** Thickness before width. */
const PLATE = /^(?:PL|FLA?|BL|BLECH|SA[CÇ]|LAMA)([\d.]+)X([\d.]+)$/;

const short = (mm: number) => rounded(mm, 2);

/** What a crew has written, with its mass per metre; null for what is neither a size of the tables nor a plate. */
export function findProfile(text: string | null | undefined): Profile | null {
  const key = profileKey(text);
  const size = profiles().get(key);
  if (size) return size;
  const [, t, b] = PLATE.exec(key)?.map(Number) ?? [];
  if (!t || !b || t > 2000 || b > 5000) return null;
  return { name: `PL ${named(short(t), short(b))}`, kg: Math.round(t * b * STEEL_DENSITY) / 1000, family: 'PL' };
}

const MOST = 8;

/** Sizes whose name, or one of their other names, begins with what has been typed so far. */
export function suggestProfiles(text: string | null | undefined): Profile[] {
  const key = profileKey(text);
  const found = new Map<string, Profile>();
  if (key.length < 2) return [];
  for (const [each, profile] of profiles()) {
    if (each.startsWith(key)) found.set(profile.name, profile);
    if (found.size === MOST) break;
  }
  return [...found.values()];
}
