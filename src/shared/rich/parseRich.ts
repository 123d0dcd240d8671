import type { SiteHref } from '@/shell/nav/records';

type Look = { small: boolean; bad: boolean; mut: boolean; href: SiteHref | null };

/** A run of text in one look; a line break is a run of its own. */
export type RichSegment = Look & { t: string };

const PLAIN: Look = { small: false, bad: false, mut: false, href: null };

/** The server marks some of its texts up with a few HTML tags: the runs they make, in their order. */
export function parseRich(html?: unknown): RichSegment[] {
  const segments: RichSegment[] = [];
  const open = [PLAIN];
  // With its brackets in the pattern, `split` gives texts and tags in turn.
  for (const [i, piece] of String(html ?? '')
    .split(/(<[^>]+>)/)
    .entries()) {
    const look = open.at(-1) ?? PLAIN;
    const isTag = i % 2 === 1;
    if (!isTag) {
      if (piece) segments.push({ ...look, t: dec(piece) });
    } else if (piece[1] === '/') {
      if (open.length > 1) open.pop();
    } else if (/^<br/i.test(piece)) {
      segments.push({ ...look, t: '\n' });
    } else {
      const classes = attribute(piece, 'class') ?? '';
      const href = attribute(piece, 'href');
      open.push({
        small: look.small || /^<small/i.test(piece),
        bad: look.bad || /\bbad\b/.test(classes),
        mut: look.mut || /\br\b/.test(classes),
        href: href === undefined ? look.href : dec(href),
      });
    }
  }
  return segments;
}

const attribute = (tag: string, name: string) => new RegExp(`\\s${name}="([^"]*)"`, 'i').exec(tag)?.[1];

export const textOf = (segments: RichSegment[]) => segments.map(({ t }) => t).join('');

/** The same without its markup. */
export const plainOf = (html?: unknown) => textOf(parseRich(html)).trim();

const ENTITIES: Record<string, string> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
  '&nbsp;': ' ',
};

/** Reads the entities that the server writes; any other stays as it is. */
export const dec = (text?: string | null) =>
  (text ?? '').replace(/&(amp|lt|gt|quot|#39|nbsp);/g, x => ENTITIES[x] ?? x);
