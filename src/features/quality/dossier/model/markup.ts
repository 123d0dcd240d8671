// The server writes the dossier as a page. It is read here into its tags and texts, for the screen and for print.

export type Tag = {
  name: string;
  isEnd: boolean;
  /** Ends where it begins: `<br/>`. */
  isEmpty: boolean;
  /** The values as they are written; missing for a name alone. */
  attrs: [name: string, value?: string][];
};

/** A sign before anything that can't begin a tag is text. It never ends one: what follows may be taken out. */
const START = /((?:[^<]+|<(?=[^<a-z/!?]))+)|<(\/\s*)?([a-z][\w-]*)|<[!?/][^>]*>|</giy;
const ATTRIBUTE = /[\s/]*([^\s/>][^\s/>=]*)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]*)))?/y;

function read(pattern: RegExp, html: string, at: number) {
  pattern.lastIndex = at;
  return pattern.exec(html);
}

/** The tags and texts of a page, without its comments and without these elements and all that they hold. */
export function readMarkup(page: string, without: readonly string[]): (Tag | string)[] {
  const html = page.replace(/<!--[\s\S]*?-->/g, '');
  const pieces: (Tag | string)[] = [];
  let at = 0;
  while (at < html.length) {
    const [found = '', text, slash, tagName] = read(START, html, at) ?? [];
    at += found.length;
    if (text) pieces.push(text);
    if (!tagName) continue;

    const attrs: Tag['attrs'] = [];
    for (let attr = read(ATTRIBUTE, html, at); attr; attr = read(ATTRIBUTE, html, at)) {
      const [whole, name = '', ...values] = attr;
      attrs.push([name.toLowerCase(), values.find(value => value !== undefined)]);
      at += whole.length;
    }
    // Nothing but blanks and strokes is left before it.
    const end = html.indexOf('>', at);
    at = end < 0 ? html.length : end + 1;

    const name = tagName.toLowerCase();
    if (!without.includes(name)) pieces.push({ name, isEnd: !!slash, isEmpty: html[end - 1] === '/', attrs });
    else if (!slash) at = endOf(name, html, at);
  }
  return pieces;
}

/** What these hold is no markup: another one within them opens nothing. */
const PLAIN = ['script', 'style'];

/** Behind the element that is open here; here when it is never closed. */
function endOf(name: string, html: string, from: number): number {
  const tags = new RegExp(`<(/?)${name}\\b[^>]*>`, 'gi');
  tags.lastIndex = from;
  let depth = 1;
  for (let tag = tags.exec(html); tag; tag = tags.exec(html)) {
    if (tag[1]) depth--;
    else if (!PLAIN.includes(name)) depth++;
    if (!depth) return tags.lastIndex;
  }
  return from;
}

const NAMED: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' };

/** The text that is meant by the markup. */
export const dossierDecode = (text?: string | null) =>
  (text ?? '').replace(/&(?:(amp|lt|gt|quot|apos|nbsp)|#(\d+)|#x([\da-f]+));/gi, (_, name, decimal, hex) =>
    name ? (NAMED[name.toLowerCase()] ?? '') : signOf(decimal ? Number(decimal) : Number.parseInt(hex, 16)),
  );

function signOf(code: number): string {
  const isSign = code > 0 && code <= 0x10ffff && (code < 0xd800 || code > 0xdfff);
  return isSign ? String.fromCodePoint(code) : '';
}
