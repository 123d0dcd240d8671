import { SECTIONS, type SectionSize } from './sections';

const sizes = SECTIONS.flatMap(({ sizes }) => sizes);

/** How many sizes a family has, its first and its last. */
const FAMILIES = {
  IPE: [49, 'IPE 80', 'IPE O 600'],
  IPN: [21, 'IPN 80', 'IPN 600'],
  HEA: [24, 'HEA 100', 'HEA 1000'],
  HEB: [24, 'HEB 100', 'HEB 1000'],
  HEM: [24, 'HEM 100', 'HEM 1000'],
  UPN: [18, 'UPN 50', 'UPN 400'],
  UPE: [14, 'UPE 80', 'UPE 400'],
  L_EQ: [135, 'L 20×20×3', 'L 250×250×35'],
  L_UNEQ: [51, 'L 30×20×3', 'L 250×90×16'],
  T: [14, 'T 20', 'T 140'],
  SHS: [146, 'SHS 20×20×2', 'SHS 400×400×16'],
  RHS: [175, 'RHS 40×20×2', 'RHS 400×300×16'],
  CHS: [172, 'CHS 21,3×2', 'CHS 508×30'],
  FLAT: [273, '15×3', '400×25'],
  SQ: [21, '6×6', '120×120'],
  RD: [22, 'Ø 6', 'Ø 80'],
};

/** In mm². Flanges that taper, and their round edges, make a few per cent less. */
function area(family: string, { h = 0, b = 0, tw = 0, tf = 0, r = 0 }: SectionSize['mm']): number {
  const corners = family.startsWith('U') ? 2 - Math.PI / 2 : 4 - Math.PI;
  return 2 * b * tf + (h - 2 * tf) * tw + corners * r ** 2;
}

test('the tables hold the sizes and the masses of the standards', () => {
  expect(
    Object.fromEntries(SECTIONS.map(({ key, sizes }) => [key, [sizes.length, sizes[0]?.name, sizes.at(-1)?.name]])),
  ).toEqual(FAMILIES);
  expect(new Set(sizes.map(({ name }) => name)).size).toBe(1183);

  // The listed masses of rolled sections agree with their dimensions: a wrong digit in either would show.
  for (const { key, sizes } of SECTIONS) {
    for (const { name, kg, mm } of sizes) {
      const found = (area(key, mm) * 7.85) / 1000;
      if (/^(IPE|HE.|UPE)$/.test(key)) expect([name, kg]).toEqual([name, Number(found.toFixed(found < 100 ? 1 : 0))]);
      if (/^(IPN|UPN)$/.test(key)) expect([name, kg < found && kg > 0.96 * found]).toEqual([name, true]);
    }
  }
});

test.each([
  ['L 50×50×5', 3.77],
  ['L 250×250×26', 96.7],
  ['L 250×250×29', 107], // 107.496, rounded once.
  ['L 250×250×35', 128],
  ['T 50', 4.44],
  ['SHS 100×100×6,3', 17.5],
  ['RHS 400×300×16', 159.2],
  ['CHS 508×30', 353.6],
  ['160×8', 10],
  ['Ø 18', 2],
  // Halfway between two values: the even one.
  ['20×15', 2.35],
  ['100×50', 39.2],
  ['30×30', 7.07],
])('%s weighs %s kg a metre', (name, kg) => {
  expect(sizes.find(size => size.name === name)?.kg).toBe(kg);
});
