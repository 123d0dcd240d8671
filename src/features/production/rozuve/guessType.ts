import { foldTr } from '@/core/order';
import type { ProductType } from '@/steel/records';

/** In the order in which they are tried, for texts made plain by `foldTr`. */
const TYPE_PATTERNS: [type_key: string, words: RegExp][] = [
  ['izgara', /gitter|izgara|grating|^rost\b|roste\b|^gr[\s-]?\d/],
  ['korkuluk', /handlauf|knieleiste|korkuluk|railing|balustrade|gel(ä|ae|a)nder/],
  ['merdiven', /treppe|steigleiter|merdiven|stair|ladder|stufen?\b/],
  ['platform', /podest|plattform|laufsteg|platform/],
  ['sac', /^bl\s*\d|^blech|^(plate|sac)\b/],
];

/** These are weighed by their own units, so they never count as steel sections. */
const ALWAYS = ['izgara', 'korkuluk'];

/** The product type that a part's profile and description speak of. */
export function guessType(words: readonly string[], types: readonly ProductType[]): string {
  const text = foldTr(words.filter(Boolean).join(' '));
  const key = TYPE_PATTERNS.find(([, pattern]) => pattern.test(text))?.[0] ?? 'profil';
  const isKnown = !types.length || ALWAYS.includes(key) || types.some(type => type.type_key === key);
  return isKnown ? key : 'profil';
}
