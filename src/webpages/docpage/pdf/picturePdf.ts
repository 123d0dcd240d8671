/**
 * Writes a PDF by hand, as text with JPEG data in between. Objects go out one after another while
 * a running byte count notes where each begins. The table at the end is built from these places,
 * so nothing may reach the parts without being counted.
 */
export type Picture = { jpeg: Blob; width: number; height: number };

const POINTS = 72 / 25.4;

/** A PDF whose pages are pictures, each as large as its page. The size is in millimetres. */
export function picturePdf(pictures: Picture[], [width, height]: readonly [number, number]): Blob {
  const [w, h] = [(width * POINTS).toFixed(2), (height * POINTS).toFixed(2)];
  const parts: (string | Blob)[] = [];
  const places: number[] = [];
  let length = 0;
  // All text is plain: a letter is a byte.
  const write = (...added: (string | Blob)[]) => {
    for (const part of added) length += typeof part === 'string' ? part.length : part.size;
    parts.push(...added);
  };
  const object = (id: number, ...content: (string | Blob)[]) => {
    places[id] = length;
    write(`${id} 0 obj\n`, ...content, '\nendobj\n');
  };
  // Objects 1 and 2 are the catalogue and the page list. Each page then takes three: the first has
  // 3, 4 and 5 for page, drawing and image, the second 6 to 8.
  const idOf = (page: number) => 3 + page * 3;

  write('%PDF-1.4\n');
  object(1, '<</Type/Catalog/Pages 2 0 R>>');
  object(2, `<</Type/Pages/Count ${pictures.length}/Kids[${pictures.map((_, i) => `${idOf(i)} 0 R`).join(' ')}]>>`);
  for (const [i, picture] of pictures.entries()) {
    const id = idOf(i);
    // An image fills a square of one by one, which this stretches over the whole page: 595.28 by
    // 841.89 points for A4 upright.
    const drawing = `q ${w} 0 0 ${h} 0 0 cm /P Do Q`;
    const size = `/Width ${picture.width}/Height ${picture.height}/ColorSpace/DeviceRGB/BitsPerComponent 8`;
    object(
      id,
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${w} ${h}]/Contents ${id + 1} 0 R/Resources<</XObject<</P ${id + 2} 0 R>>>>>>`,
    );
    object(id + 1, `<</Length ${drawing.length}>>stream\n${drawing}\nendstream`);
    object(
      id + 2,
      `<</Type/XObject/Subtype/Image${size}/Filter/DCTDecode/Length ${picture.jpeg.size}>>stream\n`,
      picture.jpeg,
      '\nendstream',
    );
  }
  const table = length;
  // Each entry must be exactly 20 bytes, hence the blank before the line break. Number 0 has no
  // object and gets its own entry below.
  const lines = places.slice(1).map(place => `${String(place).padStart(10, '0')} 00000 n \n`);
  write(`xref\n0 ${places.length}\n0000000000 65535 f \n${lines.join('')}`);
  write(`trailer<</Size ${places.length}/Root 1 0 R>>\nstartxref\n${table}\n%%EOF\n`);
  return new Blob(parts, { type: 'application/pdf' });
}
