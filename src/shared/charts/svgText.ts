import { unesc } from '@/shared/report/esc';
import { C, F } from '@/ui/theme';
import { PALETTE } from './series';

/** The SVG elements of a markup text. */
export const svgOf = (html: string | null | undefined): string[] => html?.match(/<svg[\s\S]*?<\/svg>/g) ?? [];

/** The size of a drawing in its own pixels, and what it shows in words. */
export function aboutSvg(svg: string) {
  const root = /<svg[^>]*>/.exec(svg)?.[0] ?? '';
  const [, width = 100, height = 100] = /viewBox="0 0 ([\d.]+) ([\d.]+)"/.exec(root) ?? [];
  return { width: Number(width), height: Number(height), name: unesc(attribute(root, 'aria-label') ?? '') };
}

// Charts are drawn for paper. On a screen these colours give way to the theme's.
const SHADES: Record<string, string> = {
  [PALETTE.ind]: C.indT,
  [PALETTE.plan]: C.btnH,
  [PALETTE.ink]: C.ink,
  [PALETTE.mut]: C.mut,
  [PALETTE.red]: C.red,
  [PALETTE.grid]: C.ln,
  [PALETTE.seam]: C.fld,
  [PALETTE.sel]: C.sel,
  [PALETTE.pan]: C.pan,
};

/** A chart's colour as it looks on this screen. */
export const shade = (color: string) => SHADES[color.toUpperCase()] ?? color;

const isPlain = (family: string) => /^(?:'|&#39;)Barlow(?:'|&#39;),/.test(family);

/** The app's face for a weight; SVG on the phone knows faces only by their names. */
function faceFor(family: string, weight: number): string {
  if (Object.values(F).includes(family)) return family;
  if (isPlain(family)) return weight >= 700 ? F.b : weight >= 600 ? F.sb : weight >= 500 ? F.m : F.r;
  return weight >= 700 ? F.cb : weight >= 600 ? F.csb : F.cm;
}

const attribute = (tag: string, name: string) => new RegExp(`\\s${name}="([^"]*)"`).exec(tag)?.[1];
const without = (tag: string, names: string) => tag.replace(new RegExp(`\\s(?:${names})="[^"]*"`, 'g'), '');

const FACELESS = 'font-family|font-weight';

/** SVG text as the phone's renderer draws it: no marks for pointers, named faces, plain words, the screen's colours. */
export function cleanSvg(svg: string): string {
  const family = attribute(/<svg[^>]*>/.exec(svg)?.[0] ?? '', 'font-family') ?? '';
  return svg
    .replace(/<title[^>]*>[\s\S]*?<\/title>/g, '')
    .replace(/<(?:line|rect)\b[^>]*\bvisibility="hidden"[^>]*\/>/g, '')
    .replace(/<g class="tkc-hd">\s*<\/g>/g, '')
    .replace(/<svg[^>]*>/, root => without(root, 'class|style|role|aria-label|aria-hidden|width|height'))
    .replace(/<text\b([^>]*)>([\s\S]*?)<\/text>/g, (_, start, words) => cleanText(start, words, family))
    .replace(/ (fill|stroke)="([^"]*)"/g, (_, name, color) => ` ${name}="${shade(color)}"`);
}

function cleanText(start: string, words: string, rootFamily: string): string {
  const family = attribute(start, 'font-family') ?? rootFamily;
  const look = `${without(start, FACELESS)} font-family="${faceFor(family, Number(attribute(start, 'font-weight') ?? 500))}"`;
  const inside = words.replace(/<[^>]*>|[^<]+/g, part => {
    if (!part.startsWith('<')) return unesc(part).replaceAll('<', '‹');
    const weight = attribute(part, 'font-weight');
    return weight ? part.replace(/\sfont-weight="[^"]*"/, ` font-family="${faceFor(family, Number(weight))}"`) : part;
  });
  if (attribute(look, 'paint-order') !== 'stroke') return `<text${look}>${inside}</text>`;

  // The phone paints a text's edge over it, so the edge becomes a text of its own underneath.
  const white = (markup: string) => markup.replace(/\sfill="[^"]*"/g, ' fill="#FFFFFF"');
  const edge = `<text${white(without(look, 'paint-order'))}>${white(inside)}</text>`;
  return `${edge}<text${without(look, 'paint-order|stroke|stroke-width|stroke-linejoin')}>${inside}</text>`;
}
