import { DICTIONARIES } from '@/i18n/dictionaries';
import { SERVER_TEXTS } from '../standin/texts/serverTexts';

/**
 * What a button or field is called in whichever language the app speaks, by its key on the server or its Turkish words
 * in the app: `press(page, called('common.save'))`. `rest` is a pattern for what follows; an empty one for anything.
 */
export function called(key: string, rest = '$') {
  const rows = DICTIONARIES.flatMap(table => table[key] ?? []);
  const entries = SERVER_TEXTS[key] ?? (rows.length ? [key, ...rows.flatMap(({ tr, de, en }) => [tr, de, en])] : []);
  const texts = entries.flatMap(entry => (typeof entry === 'object' ? [entry.one, entry.other] : (entry ?? [])));
  if (!texts.length) throw new Error(`No text has the key ${key}.`);
  // Turkish headings are written in capitals, as those of the browser would be wrong.
  const written = new Set([...texts, texts[0]?.toLocaleUpperCase('tr') ?? '']);
  const pattern = `^(${[...written].map(patternOf).join('|')})${rest}`;
  // Any blank may be drawn as one that keeps its words on a line.
  return new RegExp(pattern.replace(/\s/g, '\\s'));
}

const patternOf = (text: string) => text.replace(/[.*+?^$()[\]\\|]/g, '\\$&').replace(/\{\w+\}/g, '.*');
