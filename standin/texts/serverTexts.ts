import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';

/** By dotted key. Placeholders are written `{name}`. */
export type Texts = Record<string, [tr: string, de: string, en: string]>;

/** The server's own dictionary: all files of this folder, one for each key prefix. */
export const SERVER_TEXTS: Texts = {};

for (const file of readdirSync('standin/texts').filter(name => name !== 'serverTexts.ts')) {
  const tables: Texts[] = Object.values(require(resolve('standin/texts', file)));
  for (const [key, text] of tables.flatMap(table => Object.entries(table))) {
    if (key in SERVER_TEXTS) throw new Error(`${file}: another file has the text ${key} already.`);
    SERVER_TEXTS[key] = text;
  }
}

const COLUMNS = ['tr', 'de', 'en'];

/** A text in the language of a user. */
export const textIn = (lang: string | undefined, key: string) =>
  SERVER_TEXTS[key]?.[Math.max(0, COLUMNS.indexOf(lang ?? ''))] ?? key;
