import { DICTIONARIES } from '@/i18n/dictionaries';
import type { Entry } from '@/i18n/format';
import { deviceLocale } from '@/platform/locale';

export type Lang = 'tr' | 'de' | 'en';

/** The values for a text's `{name}` placeholders. */
export type Params = Record<string, string | number | null | undefined>;

export const LANGS: [Lang, string][] = [
  ['tr', 'Türkçe'],
  ['de', 'Deutsch'],
  ['en', 'English'],
];

const dictionary: Record<Lang, Map<string, Entry>> = { tr: new Map(), de: new Map(), en: new Map() };
for (const table of DICTIONARIES) {
  for (const [text, row] of Object.entries(table)) {
    for (const [code] of LANGS) {
      const entry = row[code];
      if (entry !== undefined) dictionary[code].set(text, entry);
    }
  }
}

const isLang = (code: unknown): code is Lang => LANGS.some(([known]) => known === code);

export const deviceLang = deviceLocale().slice(0, 2).toLowerCase();
let current: Lang = isLang(deviceLang) ? deviceLang : 'de';

export const lang = () => current;

/** Ignores a code that is no language of ours. What is already drawn keeps its language until it is drawn again. */
export function setLang(code: string): Lang {
  if (isLang(code)) current = code;
  return current;
}

/** The Turkish source text in the current language, with its placeholders filled. */
export const t = (text: string, params?: Params) => worded(dictionary[current].get(text) ?? text, params);

/** A dictionary's entry for these values: in the form for its count, and filled. A placeholder without a value stays. */
export function worded(entry: Entry, params?: Params): string {
  const words = typeof entry === 'string' ? entry : String(params?.[entry.by ?? 'n']) === '1' ? entry.one : entry.other;
  return params ? filled(words, name => params[name]?.toString()) : words;
}

/** A value that ends with a point, such as "30.12.", ends its sentence as well. What has no value stays. */
export const filled = (text: string, read: (name: string) => string | undefined) =>
  text.replace(/\{(\w+)\}(\.?)/g, (hole, name, point) => {
    const value = read(name);
    return value === undefined ? hole : value + (value.endsWith('.') ? '' : point);
  });

export const loc = () => ({ tr: 'tr-TR', de: 'de-DE', en: 'en-GB' })[current];

/** Those of the texts that there are, with points between them. */
export const dotted = (...texts: (string | null | undefined | false | 0)[]) => texts.filter(Boolean).join(' · ');

/** On one line, cut to that many characters. */
export function shortened(text: string | null | undefined, most: number): string {
  const line = String(text ?? '')
    .replace(/\s+/g, ' ')
    .trim();
  return line.length > most ? `${line.slice(0, most - 1)}…` : line;
}

/** Stands between day, month and year. */
export const dsep = () => (current === 'en' ? '/' : '.');

const names = (list: string) => list.split(' ');

const MONTHS = {
  tr: names('Ocak Şubat Mart Nisan Mayıs Haziran Temmuz Ağustos Eylül Ekim Kasım Aralık'),
  de: names('Januar Februar März April Mai Juni Juli August September Oktober November Dezember'),
  en: names('January February March April May June July August September October November December'),
};
const DAYS_LONG = {
  tr: names('Pazar Pazartesi Salı Çarşamba Perşembe Cuma Cumartesi'),
  de: names('Sonntag Montag Dienstag Mittwoch Donnerstag Freitag Samstag'),
  en: names('Sunday Monday Tuesday Wednesday Thursday Friday Saturday'),
};
const DAYS_SHORT = {
  tr: names('Paz Pzt Sal Çar Per Cum Cmt'),
  de: names('So Mo Di Mi Do Fr Sa'),
  en: names('Sun Mon Tue Wed Thu Fri Sat'),
};
const DAYS_MIN = {
  tr: names('Pz Pt Sa Ça Pe Cu Ct'),
  de: DAYS_SHORT.de,
  en: names('Su Mo Tu We Th Fr Sa'),
};

/** Months count from 0 (January), days of the week from 0 (Sunday). */
export const monthName = (month: number) => MONTHS[current][month] ?? '';
export const wdLong = (day: number) => DAYS_LONG[current][day] ?? '';
export const wdShort = (day: number) => DAYS_SHORT[current][day] ?? '';
export const wdMin = (day: number) => DAYS_MIN[current][day] ?? '';

/** "from 5 to 10"; the values are already formatted. */
export function fromTo(a: string | number, b: string | number): string {
  if (current === 'de') return `von ${a} auf ${b}`;
  if (current === 'en') return `from ${a} to ${b}`;
  return `${a}'${trSfx(a)[0]} ${b}'${trSfx(b)[1]}`;
}

const UNITS = names('- den,e den,ye ten,e ten,e ten,e dan,ya den,ye den,e dan,a');
const TENS = names('- dan,a den,ye dan,a tan,a den,ye tan,a ten,e den,e dan,a');

/** The Turkish endings "from" and "to" for the last number in a text, or for a letter such as a revision's, as spoken. */
export function trSfx(value: string | number): [from: string, to: string] {
  const runs = String(value)
    .replace(/\.(?=\d{3}(?!\d))/g, '')
    .match(/\d+/g);
  const letter = runs ? null : /\p{L}$/u.exec(String(value));
  if (letter) return /[AIOUaıou]/.test(letter[0]) ? ['dan', 'ya'] : ['den', 'ye'];
  const [, last, zeros = ''] = /([1-9])(0*)$/.exec(runs?.at(-1) ?? '') ?? [];
  const table = zeros.length > 1 ? null : zeros ? TENS : UNITS;
  const pair = !last || zeros.length > 5 ? 'dan,a' : (table?.[Number(last)] ?? 'den,e');
  return pair.split(',') as [string, string];
}
