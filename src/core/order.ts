import { lang } from './texts';

// The phone's script engine may not know the Turkish i, so its rules are written out here.

export const lowerTr = (text: string) => text.replace(/İ/g, 'i').replace(/I/g, 'ı').toLowerCase();
const upperTr = (text: string) => text.replace(/i/g, 'İ').toUpperCase();

/** Lower and upper case by the rules of the current language. */
export const lower = (text: string) => (lang() === 'tr' ? lowerTr(text) : text.toLowerCase());
export const upper = (text: string) => (lang() === 'tr' ? upperTr(text) : text.toUpperCase());

const ACCENTED = {
  a: 'àáâãäå',
  c: 'çćč',
  e: 'èéêëę',
  g: 'ğ',
  i: 'ıìíîï',
  l: 'ł',
  n: 'ñńň',
  o: 'òóôõöø',
  s: 'şșśš',
  ss: 'ß',
  u: 'ùúûüů',
  y: 'ýÿ',
  z: 'źżž',
};

const PLAIN: Record<string, string> = Object.fromEntries(
  Object.entries(ACCENTED).flatMap(([plain, letters]) => [...letters].map(letter => [letter, plain])),
);

/** Text made easy to find: lower case, and its letters as people type them in a hurry. */
export const foldTr = (text: string) =>
  text
    .replace(/İ/g, 'i')
    .toLowerCase()
    // Names of files may hold the accent as a letter of its own.
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[ß-ɏ]/g, letter => PLAIN[letter] ?? letter);

const ALPHABET = 'abcçdefgğhıijklmnoöpqrsştuüvwxyz';

/** A letter of other languages stands where it would without its accent: Ä beside A. */
function place(letter: string) {
  const known = ALPHABET.includes(letter) ? letter : letter.normalize('NFD').charAt(0);
  const index = ALPHABET.indexOf(known);
  return index < 0 ? letter : `\uffff${String.fromCharCode(index)}`;
}

/**
 * A text whose plain order is the natural one of the given text. A longer number is a larger one. The server sends the
 * mark "101" as a number, and none as null.
 */
const naturalKey = (text: string) =>
  lowerTr(String(text ?? '')).replace(/0*(\d+)|\D/g, (letter, digits?: string) =>
    digits ? `0${String.fromCharCode(digits.length)}${digits}` : place(letter),
  );

const compare = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);

/** Orders names by the Turkish alphabet and numbers in them by their value: B-9 before B-10, Ç after C. */
export const compareNatural = (a: string, b: string) => compare(naturalKey(a), naturalKey(b));

/** The same order for thousands of records. */
export const sortNatural = <T>(records: readonly T[], nameOf: (record: T) => string): T[] =>
  records
    .map(record => ({ record, key: naturalKey(nameOf(record)) }))
    .sort((a, b) => compare(a.key, b.key))
    .map(({ record }) => record);

/** Of records in this order, those from one name to another, both included. An empty name is no limit. */
export function rangeOfSorted<T>(
  sorted: readonly T[],
  nameOf: (record: T) => string,
  first: string,
  last: string,
): T[] {
  function placeOf(isBehind: (name: string) => boolean) {
    let [low, high] = [0, sorted.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (isBehind(nameOf(sorted[middle] as T))) high = middle;
      else low = middle + 1;
    }
    return low;
  }
  return sorted.slice(
    first ? placeOf(name => compareNatural(name, first) >= 0) : 0,
    last ? placeOf(name => compareNatural(name, last) > 0) : sorted.length,
  );
}
