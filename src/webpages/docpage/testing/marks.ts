import type { Page } from 'playwright-core';

// Our PDFs are pictures: what stands where is read from coloured bars, each as high as the row, line or photo beside it.

/** One after another, so that a missing or a doubled bar breaks their order. */
const COLORS = ['#00ff00', '#0000ff', '#00ffff', '#ff00ff', '#ffff00'];

export const colorOf = (mark: number) => COLORS[mark % COLORS.length] ?? '';

/** A bar that was found, in pixels of the document. */
export type Found = { color: string; page: number; left: number; top: number; height: number };

/** All bars in the order of reading. */
export async function findMarks(page: Page, pdf: Buffer): Promise<Found[]> {
  const pictures = [...pdf.toString('latin1').matchAll(/DCTDecode\/Length (\d+)>>stream\n/g)].map(
    ({ 0: head, 1: length, index }) => {
      const start = index + head.length;
      return pdf.subarray(start, start + Number(length)).toString('base64');
    },
  );
  const scale = pictures.length > 12 ? 1.25 : 1.5;
  const found = (await page.evaluate(`(${FIND})(${JSON.stringify(pictures)})`)) as Found[];
  const inPixels = found.map(({ left, top, height, ...bar }) => ({
    ...bar,
    left: left / scale,
    top: top / scale,
    height: height / scale,
  }));
  return inPixels.sort((a, b) => a.page - b.page || (Math.abs(a.top - b.top) < 3 ? a.left - b.left : a.top - b.top));
}

/** Runs in the browser, which reads pictures. Between two colours there are mixed ones: a bar is broad. */
const FIND = `async pictures => {
  const bars = [];
  for (const [page, picture] of pictures.entries()) {
    const image = new Image();
    image.src = 'data:image/jpeg;base64,' + picture;
    await image.decode();
    const canvas = Object.assign(document.createElement('canvas'), { width: image.width, height: image.height });
    const pen = canvas.getContext('2d');
    pen.drawImage(image, 0, 0);
    const { data } = pen.getImageData(0, 0, image.width, image.height);
    const levelOf = value => (value > 165 ? 'ff' : value < 90 ? '00' : '?');
    const colorAt = dot => '#' + levelOf(data[dot]) + levelOf(data[dot + 1]) + levelOf(data[dot + 2]);
    let open = [];
    for (let y = 0; y < image.height; y++) {
      for (let x = 0, start = 0, before = ''; x < image.width; x++) {
        const color = colorAt((y * image.width + x) * 4);
        if (color !== before) start = x;
        before = color;
        if (x - start !== 7 || !${JSON.stringify(COLORS)}.includes(color)) continue;
        const bar = open.find(each => each.color === color && Math.abs(each.left - start) < 8);
        if (bar) bar.height = y - bar.top + 1;
        else open.push({ color, page, left: start, top: y, height: 1 });
      }
      const isOver = each => each.top + each.height < y - 2 || y === image.height - 1;
      bars.push(...open.filter(isOver));
      open = open.filter(each => !isOver(each));
    }
  }
  return bars.filter(({ height }) => height > 6);
}`;
