import { lang } from './texts';

// The phone's script engine may not know the Turkish i, so its rules are written out here.

export const lowerTr = (text: string) => text.replace(/İ/g, 'i').replace(/I/g, 'ı').toLowerCase();
export const upperTr = (text: string) => text.replace(/i/g, 'İ').toUpperCase();

/** Lower and upper case by the rules of the current language. */
export const lower = (text: string) => (lang() === 'tr' ? lowerTr(text) : text.toLowerCase());
export const upper = (text: string) => (lang() === 'tr' ? upperTr(text) : text.toUpperCase());

const PLAIN: Record<string, string> = { ı: 'i', ş: 's', ğ: 'g', ü: 'u', ö: 'o', ç: 'c' };

/** Text made easy to find: lower case, and the Turkish letters as people type them in a hurry. */
export const foldTr = (text: string) => lowerTr(text).replace(/[ışğüöç]/g, letter => PLAIN[letter] ?? letter);

const ALPHABET = 'abcçdefgğhıijklmnoöpqrsştuüvwxyz';

/** A letter of other languages stands where it would without its accent: Ä beside A. */
function rank(letter: string) {
  const known = ALPHABET.includes(letter) ? letter : letter.normalize('NFD').charAt(0);
  const place = ALPHABET.indexOf(known);
  return place < 0 ? letter.charCodeAt(0) : 0x10000 + place;
}

/** Orders names by the Turkish alphabet and numbers in them by their value: B-9 before B-10, Ç after C. */
export function compareNatural(a: string, b: string): number {
  const left = lower(a).match(/\d+|\D/g) ?? [];
  const right = lower(b).match(/\d+|\D/g) ?? [];
  for (const [i, x] of left.entries()) {
    const y = right[i];
    if (y === undefined) return 1;
    if (x === y) continue;
    const order = /\d/.test(x) && /\d/.test(y) ? Number(x) - Number(y) : rank(x) - rank(y);
    if (order) return order;
  }
  return left.length - right.length;
}
