import { inflateSync } from 'node:zlib';

// Reads what stands where in a PDF that Chromium has printed; other programs write theirs differently. Heights are in
// millimetres from the upper edge of the page.

type Place = { top: number; bottom: number };

/** All that is written at one height: the cells of a table row follow each other without a blank. */
export type Line = Place & { text: string };

export type PdfPage = { height: number; lines: Line[]; photos: Place[] };

/** The letter of each shape that a font draws. */
type Letters = Map<string, string>;

const MM = 25.4 / 72;

export function readPdf(pdf: Buffer): PdfPage[] {
  const objects = new Map(
    [...pdf.toString('latin1').matchAll(/\n(\d+) 0 obj\n(.*?)\nendobj/gs)].map(([, id, object]) => [id, object ?? '']),
  );
  /** The packed content of the object that is named after this word. */
  function contentOf(object: string, word: string) {
    const [, id] = new RegExp(`/${word} (\\d+)`).exec(object) ?? [];
    const [, packed = ''] = /stream\n(.*)\nendstream/s.exec(objects.get(id) ?? '') ?? [];
    return inflateSync(Buffer.from(packed, 'latin1')).toString('latin1');
  }
  /** The fonts or the pictures of a page, which calls them by names of its own. */
  function named(page: string, kind: string) {
    const [list = ''] = page.split(`/${kind} <<`)[1]?.split('>>') ?? [];
    return [...list.matchAll(/(\/\w+) (\d+)/g)].map(([, name = '', id]) => [name, objects.get(id) ?? ''] as const);
  }
  const pages = [...objects.values()].filter(object => object.includes('/Type /Page\n'));
  return pages.map(page => {
    const fonts = named(page, 'Font').map(([name, font]) => [name, readFont(contentOf(font, 'ToUnicode'))] as const);
    const photos = named(page, 'XObject').filter(([, object]) => object.includes('/Subtype /Image'));
    const height = Number(/MediaBox \[0 0 \S+ (\S+)\]/.exec(page)?.[1]) * MM;
    const drawing = contentOf(page, 'Contents');
    return { height, ...readDrawing(drawing, height, new Map(fonts), new Set(photos.map(([name]) => name))) };
  });
}

function readFont(table: string): Letters {
  const letters: Letters = new Map();
  const number = (hex = '') => Number.parseInt(hex, 16);
  for (const [, first = '', last = first, text = ''] of table.matchAll(/^<(.{4})> (?:<(.{4})> )?<(.+)>$/gm)) {
    const codes = text.match(/.{4}/g)?.map(number) ?? [];
    for (let shape = number(first); shape <= number(last); shape++) {
      letters.set(shape.toString(16).padStart(4, '0').toUpperCase(), String.fromCharCode(...codes));
      codes.push((codes.pop() ?? 0) + 1);
    }
  }
  return letters;
}

/** Reads the drawing's orders, of which each follows its values. Nothing in a report is turned. */
function readDrawing(drawing: string, height: number, fonts: Map<string, Letters>, pictures: Set<string>) {
  const lines = new Map<number, Line>();
  const photos: Place[] = [];
  const outer: Frame[] = [];
  let frame: Frame = { y: height, down: -MM };
  let pen = frame;
  let letters: Letters | undefined;
  let size = 0;

  const orders: Record<string, (...values: string[]) => void> = {
    q: () => outer.push(frame),
    Q: () => {
      frame = outer.pop() ?? frame;
    },
    cm: (...[, , , down, , y]) => {
      frame = inside(frame, down, y);
    },
    Do: name => {
      if (pictures.has(name ?? '')) photos.push({ top: frame.y + frame.down, bottom: frame.y });
    },
    Tf: (font = '', points) => {
      letters = fonts.get(font);
      size = Number(points);
    },
    Tm: (...[, , , down, , y]) => {
      pen = inside(frame, down, y);
    },
    Tj: (shapes = '') => {
      const place = Math.round(pen.y);
      const line = lines.get(place) ?? { text: '', top: pen.y + size * pen.down, bottom: pen.y };
      line.text += shapes.replace(/[<>]/g, '').replace(/.{4}/g, shape => letters?.get(shape) ?? '');
      lines.set(place, line);
    },
  };
  let values: string[] = [];
  for (const word of drawing.split(/\s+/)) {
    if (/^[a-z]/i.test(word)) {
      orders[word]?.(...values);
      values = [];
    } else values.push(word);
  }
  return { lines: [...lines.values()], photos };
}

/** Where a part of the drawing begins, and how far one of its units leads down the page. */
type Frame = { y: number; down: number };

const inside = (frame: Frame, down = '1', y = '0'): Frame => ({
  y: frame.y + Number(y) * frame.down,
  down: frame.down * Number(down),
});
