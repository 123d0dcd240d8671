import type html2canvas from 'html2canvas-pro';
import { here } from '../device';
import { fixCase } from '../passes/fixCase';
import { paginate } from '../passes/paginate';
import { printMedia } from '../passes/printMedia';
import { freezeTables, separateBorders } from '../passes/tables';
import { FAR, OFF, windowPages } from '../passes/windowPage';
import { asJpeg } from '../photos';
import { loadPhotos, loadScript, openFrame, stillPage } from './frame';
import { type Picture, picturePdf } from './picturePdf';
import { giveFonts } from './svgFonts';

type Options = {
  land?: unknown;
  /** What stands at the left and at the right below each page; without them the document's own foot. */
  foot?: [string, string];
  /** Nobody wants the PDF any more. */
  isOver?: () => boolean;
};

const A4 = [210, 297] as const;
const PX = 96 / 25.4;

/** In millimetres. The second line is for pages that have no layout of ours. */
const MARGINS = [
  { side: 14, top: 12, bottom: 14 },
  { side: 0, top: 8, bottom: 12 },
] as const;

/** The strip below a page. */
const FOOT = { side: 14, height: 6, above: 12 };

export const pdfFromHtml = async (html: string, options: Options = {}, view: Window = here) =>
  (await makePdf(html, options, view)).pdf;

/** A PDF of a whole page, drawn sheet by sheet out of sight. `isWhole`: no photo is missing. */
export async function makePdf(html: string, { land, foot, isOver }: Options, view: Window) {
  const still = stillPage(html);
  const isLandscape = land === undefined || land === null ? still.isLandscape : Boolean(land);
  const paper = isLandscape ? ([A4[1], A4[0]] as const) : A4;
  const frame = await openFrame(view, still.html, [Math.round(paper[0] * PX), Math.round(paper[1] * PX)]);
  /** The page that the user reads stays usable meanwhile. */
  async function breathe() {
    await new Promise(resolve => setTimeout(resolve));
    if (isOver?.()) throw new Error('The page was closed.');
  }
  try {
    const doc = frame.contentDocument as Document;
    await loadScript(doc, `${here.location.origin}/assets/html2canvas.js`);
    const isWhole = await loadPhotos(doc, shrink);
    await Promise.all([...doc.images].map(photo => photo.decode().catch(() => {})));
    printMedia(doc);
    fixCase(doc);
    const found = doc.querySelector<HTMLElement>('.tkdoc');
    const root = found ?? doc.body;
    const texts = foot ?? [...doc.querySelectorAll('.tkdoc-foot span')].map(each => each.textContent ?? '');
    await doc.fonts?.load('400 10pt Barlow', texts.join('')).catch(() => []);
    // Whatever the page writes with begins to load when it is laid out.
    separateBorders(root);
    await doc.fonts?.ready;
    await giveFonts(doc);
    freezeTables(root);

    const margin = MARGINS[found ? 0 : 1];
    const width = root.scrollWidth;
    const mm = (paper[0] - 2 * margin.side) / width;
    const height = Math.floor((paper[1] - margin.top - margin.bottom) / mm);
    await paginate(root, height, breathe);

    const count = Math.max(1, Math.ceil((root.getBoundingClientRect().height - 1) / height));
    const look = count > 12 ? { scale: 1.25, quality: 0.72 } : { scale: 1.5, quality: 0.8 };
    const draw = (frame.contentWindow as unknown as { html2canvas: typeof html2canvas }).html2canvas;
    const pictures: Picture[] = [];
    const show = windowPages(root, height, count);
    for (let i = 0; i < count; i++) {
      await breathe();
      const top = show(i);
      // A part of the page is drawn from its own corner, the body from that of the window.
      const corner = found ? { left: 0, top: 0 } : root.getBoundingClientRect();
      const drawing = await draw(root, {
        scale: look.scale,
        x: corner.left,
        y: corner.top + top,
        width: Math.ceil(width),
        height,
        backgroundColor: '#ffffff',
        useCORS: true,
        logging: false,
        imageTimeout: 15_000,
        windowWidth: Math.round(paper[0] * PX),
        ignoreElements: isLeftOut,
      });
      const strip = {
        left: texts[0] || 'TAVIK',
        right: [texts[1], `${i + 1} / ${count}`].filter(Boolean).join('   ·   '),
      };
      pictures.push(await sheetOf(drawing, { paper, margin, dots: look.scale / mm, ...look, ...strip }));
    }
    return { pdf: picturePdf(pictures, paper), isWhole };
  } finally {
    frame.remove();
  }
}

/** An element keeps its place among its siblings, on which its look may depend, but not what it holds. */
const isLeftOut = (element: Element) =>
  element.getAttribute(OFF) === FAR ||
  Boolean(element.parentElement?.hasAttribute(OFF)) ||
  (element.hasAttribute(OFF) && element.matches('img,svg,canvas'));

/** It is drawn once for each page, and shouldn't be fetched as often. */
function shrink(photo: HTMLImageElement) {
  try {
    // Some drawings have no size of their own.
    if (photo.naturalWidth && !photo.src.startsWith('data:')) photo.src = asJpeg(photo);
  } catch {
    // A photo of another site can't be read.
  }
}

type Sheet = {
  paper: readonly [number, number];
  margin: { side: number; top: number };
  /** In a millimetre. */
  dots: number;
  scale: number;
  quality: number;
  left: string;
  right: string;
};

/** The whole sheet of paper: its drawing between the margins, and the strip below. */
async function sheetOf(drawing: HTMLCanvasElement, sheet: Sheet): Promise<Picture> {
  const { paper, margin, dots, scale, quality, left, right } = sheet;
  const canvas = drawing.ownerDocument.createElement('canvas');
  const [width, height] = paper.map(side => Math.round(side * dots)) as [number, number];
  Object.assign(canvas, { width, height });
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, width, height);
  pen.drawImage(drawing, Math.round(margin.side * dots), Math.round(margin.top * dots));
  drawing.width = drawing.height = 0;

  const [start, end] = [FOOT.side * dots, width - FOOT.side * dots];
  const top = Math.round((paper[1] - FOOT.above) * dots);
  pen.fillRect(0, top, width, height - top);
  pen.fillStyle = '#DCDAD2';
  pen.fillRect(start, top, end - start, scale);
  pen.fillStyle = '#6B6680';
  pen.font = `${Math.round((8 / 72) * 25.4 * dots)}px Barlow, Arial, sans-serif`;
  pen.textBaseline = 'top';
  pen.fillText(left, start, top + 5 * scale);
  pen.textAlign = 'right';
  pen.fillText(right, end, top + 5 * scale);

  const jpeg = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality));
  canvas.width = canvas.height = 0;
  if (!jpeg) throw new Error('A page could not be drawn.');
  return { jpeg, width, height };
}
