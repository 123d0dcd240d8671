import type { Lang } from '@/core/texts';
import { WORDS, type Words, wordIn } from './words';

/** What a piece may be beside the words of `words.ts`. With a `?` it takes as little as the rest allows, else as much. */
const KINDS: Record<string, string> = {
  text: '.+',
  'text?': '.+?',
  any: '.*',
  'any?': '.*?',
  'any but ·': '[^·]*',
  'text but )': '[^)]+',
  'any but )': '[^)]*',
  remark: ' \\([^)]*\\)',
  revision: ' Rev\\. .+?',
  word: '[^ ]+',
  count: '\\d+',
  year: '\\d{4}',
  date: '\\d{2}\\.\\d{2}(?:\\.\\d{4})?',
  fullDate: '\\d{2}\\.\\d{2}\\.\\d{4}',
  days: '[\\d., …]+',
  number: '[-−]?\\d+(?:[,.]\\d+)?',
  decimal: '\\d+(?:\\.\\d+)?',
  share: '[\\d.]+',
  weight: '[\\d.,]+',
  signedWeight: '[+\\-−\\d.,]+',
  'A-code': 'A-\\d+',
  'D-code': 'D-\\d+',
  'S-code': 'S-\\d+',
};

const fixed = (text: string) => text.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&');

const oneOf = (words: Words) => Object.keys(words).map(fixed).join('|');

const wordsOf = (kind: string): Words | undefined => (WORDS as Record<string, Words>)[kind];

/** Several places, each with the company that works there: "şantiye TAVIK DE, atölye". */
const PLACES = '(?:şantiye|atölye)(?: TAVIK (?:TR|DE))?';

function sourceOf(kind: string): string {
  if (kind === 'places') return `${PLACES}(?:, ${PLACES})*`;
  const words = wordsOf(kind);
  return words ? oneOf(words) : (KINDS[kind] as string);
}

/**
 * A Turkish phrase as a pattern for the whole text, and the kinds of its pieces: "<count> gün[ (<text>)]". What stands in
 * square brackets may be missing.
 */
export function readForm(form: string) {
  const kinds: string[] = [];
  const source = form.replace(/<(.+?)>|([[\]])|[^<[\]]+/g, (text, kind, bracket) => {
    if (bracket) return bracket === '[' ? '(?:' : ')?';
    if (!kind) return fixed(text);
    kinds.push(kind);
    return `(${sourceOf(kind)})`;
  });
  // Names and remarks may have line breaks.
  return { kinds, pattern: new RegExp(`^${source}$`, 'su') };
}

/** A piece in another language: names, remarks and figures stay as they are. */
export function inWords(piece: string | undefined, kind: string, code: Lang): string | undefined {
  const words = kind === 'places' ? WORDS.place : wordsOf(kind);
  if (!words || !piece) return piece;
  return piece.replace(new RegExp(oneOf(words), 'gu'), word => wordIn(code, words[word] ?? [word, word]));
}

/** Puts the pieces into "{1} Tage[ ({2})]". What stands in square brackets goes when its piece is missing. */
export const filled = (template: string, pieces: readonly (string | undefined)[]) =>
  template.replace(/\[([^{]*)\{(\d+)\}([^\]]*)\]|\{(\d+)\}/g, (_, before, inner, after, plain) => {
    const piece = pieces[Number(inner ?? plain)];
    return piece === undefined ? '' : `${before ?? ''}${piece}${after ?? ''}`;
  });
