/** A text of the sample in the languages of its users. */
export type Words = readonly [tr: string, de: string, en: string];

const LANGS = ['tr', 'de', 'en'];
const LOCALES = ['tr-TR', 'de-DE', 'en-GB'];

const placeOf = (lang = 'tr') => Math.max(0, LANGS.indexOf(lang));

export const say = (lang: string | undefined, words: Words): string => words[placeOf(lang)] ?? words[0];

/** "2024-07 · Halle"; a new project has no number yet. */
export const joined = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(' · ');

type Named = { name_tr?: string | null; name_de?: string | null; name_en?: string | null };

/** What a record with a name in each language is called. */
export const nameIn = (named: Named, lang = 'tr') => named[`name_${lang}` as keyof Named] || named.name_tr || '';

export function figure(lang: string | undefined, value: number, digits = 0) {
  const options = { minimumFractionDigits: digits, maximumFractionDigits: digits };
  // biome-ignore lint/plugin: the stand-in shares no code with the app
  return new Intl.NumberFormat(LOCALES[placeOf(lang)], options).format(value).replace(/^-/, '−');
}

/**
 * A figure as people type it: "1.900.000" or "0,5", in English "1,900,000" or "0.5". Where both marks occur, the last one
 * begins the decimals, whatever the language. NaN for anything else.
 */
export function readFigure(lang: string | undefined, typed: string) {
  const text = typed.replace(/[\s€'’]/g, '');
  if (/[^\d.,+-]/.test(text)) return Number.NaN;
  const marks = text.replace(/[^.,]/g, '');
  const last = marks.at(-1) ?? '';
  if (marks.length > 1 && new Set(marks).size === 1 && !/^[+-]?\d{1,3}(\D\d{3})+$/.test(text)) return Number.NaN;
  const thousands = lang === 'en' ? ',' : '.';
  const isGrouped = marks.length > 1 || (last === thousands && /^[+-]?[1-9]\d{0,2}.\d{3}$/.test(text));
  const between = new Set(marks).size > 1 ? marks.replaceAll(last, '').charAt(0) : isGrouped ? last : '';
  return Number((between ? text.replaceAll(between, '') : text).replace(',', '.'));
}

/** "81 %", in English "81%", in Turkish "%81". */
export function percent(lang: string | undefined, value: number, digits = 0) {
  const text = figure(lang, value, digits);
  return say(lang, [`%${text}`, `${text} %`, `${text}%`]);
}

/** "03.05.2030", in English "03/05/2030". */
export const date = (lang: string | undefined, day: string) =>
  day
    .slice(0, 10)
    .split('-')
    .reverse()
    .join(lang === 'en' ? '/' : '.');

/** German has no short word for a single day. */
export const germanDays = (n: number) => (n === 1 ? '1 Tag' : `${n} Tg.`);

export const englishDays = (n: number) => (n === 1 ? '1 day' : `${n} days`);

/** The same for one user. */
export const speech = (lang?: string) => ({
  lang,
  say: (...words: Words) => say(lang, words),
  figure: (value: number, digits?: number) => figure(lang, value, digits),
  percent: (value: number, digits?: number) => percent(lang, value, digits),
  date: (day: string) => date(lang, day),
  weekday: (day: string) =>
    new Intl.DateTimeFormat(LOCALES[placeOf(lang)], { weekday: 'long', timeZone: 'UTC' }).format(new Date(day)),
});

export type Speech = ReturnType<typeof speech>;

/** For searches, to which Turkish letters and capitals don't matter. The app's own needs a phone. */
export const fold = (text: string) => text.toLowerCase().normalize('NFD').replace(/\p{M}/gu, '').replaceAll('ı', 'i');
