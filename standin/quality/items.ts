import type { InspectionItem } from '@/features/quality/records';

const NUMBER = String.raw`(-?\d+(?:[.,]\d+)?)`;

/** Units that can stand without a limit; other words in brackets belong to the text. */
const UNITS = /^(µm|mm|cm|m|m²|Nm|kN|MPa|bar|°C|%)$/;

/** How a line ends that is answered by a reading: "[160–320 µm]", "[≤ 8 mm]", "[≥ 5 mm]", "[mm]". */
const LIMITS = [
  { pattern: new RegExp(String.raw`^${NUMBER}\s*(?:–|-|…|\.\.+)\s*${NUMBER}\s*(\D*)$`), names: ['min', 'max'] },
  { pattern: new RegExp(String.raw`^(?:≤|<=|<)\s*${NUMBER}\s*(\D*)$`), names: ['max'] },
  { pattern: new RegExp(String.raw`^(?:≥|>=|>)\s*${NUMBER}\s*(\D*)$`), names: ['min'] },
];

/** A line of a checklist, as people type it. */
function itemOf(line: string): InspectionItem {
  const item = { text: line, ok: null, photos: [] };
  const [, text, limits = ''] = /^(.+?)\s*\[([^\]]+)\]$/.exec(line) ?? [];
  if (!text) return item;
  if (UNITS.test(limits.trim())) return { ...item, text, meas: true, unit: limits.trim() };
  for (const { pattern, names } of LIMITS) {
    const found = pattern.exec(limits.trim())?.slice(1);
    if (!found) continue;
    const values = names.map((name, i) => [name, Number(found[i]?.replace(',', '.'))]);
    return { ...item, text, meas: true, unit: found.at(-1)?.trim(), ...Object.fromEntries(values) };
  }
  return item;
}

const linesOf = (text?: string | null) => (text ?? '').split('\n').map(line => line.trim());

/** A checklist, one item a line. Its translations have their lines in the same order. */
export function itemsOf({ lines, lines_de, lines_en }: Record<'lines' | 'lines_de' | 'lines_en', string>) {
  const [de, en] = [linesOf(lines_de), linesOf(lines_en)];
  return linesOf(lines).flatMap((line, i): InspectionItem[] =>
    line ? [{ ...itemOf(line), text_de: itemOf(de[i] ?? '').text, text_en: itemOf(en[i] ?? '').text }] : [],
  );
}

/** The items of lines that a phone sends, in whichever language; those that are known keep their translations. */
export function itemsFrom(lines: string[], known: InspectionItem[]): InspectionItem[] {
  const own = itemsOf({ lines: lines.join('\n'), lines_de: '', lines_en: '' });
  return own.map(item => {
    const same = known.find(({ text, text_de, text_en }) => [text, text_de, text_en].includes(item.text));
    return same ? { ...item, text: same.text, text_de: same.text_de, text_en: same.text_en } : item;
  });
}
