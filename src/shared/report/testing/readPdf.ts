import { inflateSync } from 'node:zlib';

// Reads what stands where in a PDF that Chromium has printed; other programs write theirs differently. Places are in
// millimetres from the upper left corner of the page.

export type Place = { left: number; right: number; top: number; bottom: number };

/** Everything written at one height: the cells of a table row follow each other without a blank. */
export type Line = Place & { text: string };

export type PdfPage = { width: number; height: number; lines: Line[]; images: Place[] };

type Letters = Map<string, string>;

const MM = 25.4 / 72;

export function readPdf(pdf: Buffer): PdfPage[] {
  const objects = new Map(
    [...pdf.toString('latin1').matchAll(/\n(\d+) 0 obj\n(.*?)\nendobj/gs)].map(([, id, object]) => [id, object ?? '']),
  );
  const unpack = (id?: string) => {
    const packed = /stream\n(.*)\nendstream/s.exec(objects.get(id) ?? '')?.[1] ?? '';
    return inflateSync(Buffer.from(packed, 'latin1')).toString('latin1');
  };
  const pages = [...objects.values()].filter(object => object.includes('/Type /Page\n'));
  return pages.map(page => {
    /** The objects that this page calls by names of its own. */
    const named = (kind: string) =>
      [...(page.split(`/${kind} <<`)[1]?.split('>>')[0] ?? '').matchAll(/(\/\w+) (\d+)/g)].map(
        ([, name = '', id]) => [name, objects.get(id) ?? ''] as const,
      );
    const fonts = named('Font').map(
      ([name, font]) => [name, readFont(unpack(/ToUnicode (\d+)/.exec(font)?.[1]))] as const,
    );
    const images = named('XObject').filter(([, object]) => object.includes('/Subtype /Image'));
    const [width = 0, height = 0] =
      /MediaBox \[0 0 (.*?)\]/
        .exec(page)?.[1]
        ?.split(' ')
        .map(side => Number(side) * MM) ?? [];
    const drawing = unpack(/Contents (\d+)/.exec(page)?.[1]);
    return { width, height, ...readDrawing(drawing, height, new Map(fonts), new Set(images.map(([name]) => name))) };
  });
}

/** The letter of each shape. */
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

/** Where a part of the drawing begins, and how large one of its units is. Nothing in a report is turned. */
type Frame = { x: number; y: number; across: number; down: number };

const inside = (frame: Frame, [across = 1, , , down = 1, x = 0, y = 0]: number[]): Frame => ({
  x: frame.x + x * frame.across,
  y: frame.y + y * frame.down,
  across: frame.across * across,
  down: frame.down * down,
});

function readDrawing(drawing: string, height: number, fonts: Map<string, Letters>, images: Set<string>) {
  const lines = new Map<number, Line>();
  const photos: Place[] = [];
  const outer: Frame[] = [];
  let frame: Frame = { x: 0, y: height, across: MM, down: -MM };
  let pen = frame;
  let letters: Letters | undefined;
  let size = 0;

  function write(shapes: string) {
    const em = size * pen.across;
    const line = lines.get(Math.round(pen.y)) ?? { text: '', left: pen.x, right: 0, top: pen.y - em, bottom: pen.y };
    lines.set(Math.round(pen.y), line);
    line.text += shapes.replace(/[<>]/g, '').replace(/.{4}/g, shape => letters?.get(shape) ?? '');
    line.right = Math.max(line.right, pen.x + em / 2);
  }

  const orders: Record<string, (given: string[]) => void> = {
    q: () => outer.push(frame),
    Q: () => {
      frame = outer.pop() ?? frame;
    },
    cm: given => {
      frame = inside(frame, given.map(Number));
    },
    Tf: ([font = '', points]) => {
      letters = fonts.get(font);
      size = Number(points);
    },
    Tm: given => {
      pen = inside(frame, given.map(Number));
    },
    Td: ([x, y]) => {
      pen = inside(pen, [1, 0, 0, 1, Number(x), Number(y)]);
    },
    Tj: ([shapes = '']) => write(shapes),
    Do: ([name = '']) => {
      const { x, y, across, down } = frame;
      if (images.has(name)) photos.push({ left: x, right: x + across, top: y + down, bottom: y });
    },
  };
  let given: string[] = [];
  for (const word of drawing.split(/\s+/)) {
    if (/^[a-z]/i.test(word)) {
      orders[word]?.(given);
      given = [];
    } else given.push(word);
  }
  return { lines: [...lines.values()], images: photos };
}
