import { unesc } from '@/shared/report/esc';

type Shape = { [attribute: string]: string } & { words: string };

/** For tests: the elements of one name in a drawing, with their attributes and words. */
export function shapes(svg: string | null, name: string): Shape[] {
  const found = svg?.matchAll(new RegExp(`<${name}\\b([^>]*?)(?:/>|>(.*?)</${name}>)`, 'gs')) ?? [];
  return [...found].map(([, attributes = '', inside = '']) => ({
    ...Object.fromEntries([...attributes.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value])),
    words: unesc(inside.replace(/<title>.*?<\/title>|<[^>]*>/g, '')),
  }));
}

export const wordsIn = (svg: string | null) => shapes(svg, 'text').map(({ words }) => words);

/** Where a bar lies, read from its outline. */
export function extent({ d = '' }: Shape) {
  const xs: number[] = [];
  const ys: number[] = [];
  for (const [, command = '', given = ''] of d.matchAll(/([A-Za-z])([^A-Za-z]*)/g)) {
    const numbers = given.match(/-?[\d.]+/g)?.map(Number) ?? [];
    if (command === 'H') xs.push(...numbers);
    else if (command === 'V') ys.push(...numbers);
    else if (command === 'h') xs.push((xs.at(-1) ?? 0) + (numbers[0] ?? 0));
    else if (command === 'v') ys.push((ys.at(-1) ?? 0) + (numbers[0] ?? 0));
    else for (const [i, number] of numbers.entries()) (i % 2 ? ys : xs).push(number);
  }
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  return { left, right, top, bottom, isRound: d.includes('Q') };
}
