import { esc } from '@/shared/report/esc';
import { loadPhotos } from '@/shared/report/loadPhotos';
import { fetchPhoto, photoLoader } from '@/shared/report/photos';
import { dossierDecode, readMarkup, type Tag } from './model/markup';
import { dossierPhotoPath } from './model/paths';

const MIB = 1024 * 1024;
const LIMITS = { largest: 10 * MIB, room: 40 * MIB };

/** What could run, load something or lead the page elsewhere. */
const ACTIVE = [
  'script',
  'details',
  'form',
  'iframe',
  'frame',
  'object',
  'embed',
  'base',
  'meta',
  'link',
  'image',
  'feimage',
  'animate',
  'set',
];

/** Photos are the only pictures, and they come with the page. */
const LOADING = ['src', 'srcset', 'poster', 'background', 'ping'];

type Piece = Tag | string;

/**
 * The dossier's page for print and for the customer: it holds its photos, and nothing that runs. A photo that can't be
 * had gives way to its caption; `missing` counts them.
 */
export async function inlineDossierPhotos(
  html: string | null | undefined,
  pid: number,
  fetcher = fetchPhoto,
): Promise<{ html: string; missing: number }> {
  const pieces = readMarkup(html ?? '', ACTIVE);
  const images = pieces.flatMap((piece, place) => (isTag(piece, 'img') ? [imageAt(pieces, place, piece, pid)] : []));
  const load = photoLoader(fetcher, LIMITS);
  const photos = await loadPhotos(images, async ({ path }) => path && load(path));

  const parts: string[] = [];
  let end = 0;
  for (const [i, { from, to, caption }] of images.entries()) {
    const photo = photos[i] ? `<img src="${photos[i]}" alt="">` : `<div class="qd-bad">${esc(caption)}</div>`;
    parts.push(markup(pieces.slice(end, from)), photo);
    end = to;
  }
  parts.push(markup(pieces.slice(end)));
  const missing = new Set(images.flatMap(({ path }, i) => (path && !photos[i] ? [path] : [])));
  return { html: parts.join(''), missing: missing.size };
}

const isTag = (piece: Piece | undefined, name: string, isEnd = false): piece is Tag =>
  typeof piece === 'object' && piece.name === name && piece.isEnd === isEnd;

const attribute = (tag: Tag | undefined, name: string) => tag?.attrs.find(attr => attr[0] === name)?.[1];

/** An image with its place in the page. A link around nothing but a photo goes with it: on paper it leads nowhere. */
function imageAt(pieces: Piece[], place: number, image: Tag, pid: number) {
  const beside = (step: 1 | -1) => {
    const next = pieces[place + step];
    return typeof next === 'string' && !next.trim() ? place + 2 * step : place + step;
  };
  const [before, after] = [beside(-1), beside(1)];
  const around = pieces[before];
  const link = isTag(around, 'a') ? around : undefined;
  const title = attribute(link, 'title') || attribute(image, 'title');
  return {
    from: link ? before : place,
    to: link && isTag(pieces[after], 'a', true) ? after + 1 : place + 1,
    path: dossierPhotoPath(attribute(image, 'src'), pid),
    caption: dossierDecode(title || attribute(image, 'alt')),
  };
}

const markup = (pieces: Piece[]) => pieces.map(written).join('');

/**
 * Every tag is written anew from what was read of it. So whatever reads the page next sees the same tags, however the
 * page tries to hide one: within a value, a comment or another tag.
 */
function written(piece: Piece): string {
  if (typeof piece === 'string') return piece;
  const { name, isEnd, isEmpty, attrs } = piece;
  if (isEnd) return `</${name}>`;
  const kept = attrs
    .map(([attr, value]) => [attr, dossierDecode(value)] as const)
    .filter(([attr, value]) => /^(?!on)[a-z][\w:-]*$/.test(attr) && !LOADING.includes(attr) && !runs(value))
    .map(([attr, value]) => ` ${attr}="${esc(value)}"`);
  return `<${name}${kept.join('')}${isEmpty ? '/' : ''}>`;
}

/** Browsers skip blanks and control characters within an address. */
const runs = (value: string) => /^(javascript|vbscript|data):/i.test(value.replace(/[^\w:]/g, ''));
