import { isInFlow, isRow, isRowGroup, styleOf } from './flow';
import { cellsOf } from './tables';

/** On what stands on other pages. The drawing leaves it out. */
export const OFF = 'data-pdf-off';
/** Its value on what leaves no gap among its siblings. */
export const FAR = 'far';

/** Styles count siblings by twos, threes and fours: without a dozen of them the others look as before. */
const DOZEN = 12;

/**
 * Leaves one page of the document at a time, so that drawing it doesn't cost as much as drawing all. All pages are
 * measured before anything is left out: from then on no more than a page is laid out. Whatever is left moves up as one:
 * the answer says where the page begins now.
 */
export function windowPages(root: HTMLElement, height: number, count: number) {
  const zero = root.getBoundingClientRect().top;
  const known = new Map<Element, Placed[]>();
  const placedIn = (parent: Element) => {
    const placed = known.get(parent) ?? groupsIn(parent).map(group => placeOf(group, zero));
    known.set(parent, placed);
    return placed;
  };
  const pages = Array.from({ length: count }, (_, i) => windowOf(root, i * height, (i + 1) * height, placedIn));
  let off = new Map<Element, string>();
  return (page: number): number => {
    const { from = 0, anchor, runs = [] } = pages[page] ?? {};
    const before = off;
    off = new Map(runs.flatMap(marksOf));
    for (const each of before.keys()) if (!off.has(each)) each.removeAttribute(OFF);
    for (const [each, mark] of off) if (before.get(each) !== mark) each.setAttribute(OFF, mark);
    // The margin of what is first now may reach through the root, and move it.
    return anchor ? from + topIn(root, anchor.element) - anchor.top : from;
  };
}

const topIn = (root: Element, element: Element) =>
  element.getBoundingClientRect().top - root.getBoundingClientRect().top;

/** Its first and last siblings stay, beside what is drawn. */
function marksOf(run: Element[]): [Element, string][] {
  const far = Math.floor((run.length - 2) / DOZEN) * DOZEN;
  return run.map((each, i) => [each, i > 0 && i <= far ? FAR : '']);
}

type Placed = { group: Element[]; top: number; bottom: number };

function placeOf(group: Element[], zero: number): Placed {
  const places = group.map(each => each.getBoundingClientRect());
  const top = Math.min(...places.map(each => each.top)) - zero;
  return { group, top, bottom: Math.max(...places.map(each => each.bottom)) - zero };
}

/** What lies outside a band of the document, each run of siblings by itself, and the first element that is drawn. */
function windowOf(root: HTMLElement, from: number, to: number, placedIn: (parent: Element) => Placed[]) {
  const runs: Element[][] = [];
  let anchor: { element: Element; top: number } | undefined;

  function look(parent: Element) {
    let run: Element[] = [];
    for (const { group, top, bottom } of placedIn(parent)) {
      const [first] = group;
      if (bottom < from + 0.5 || top > to - 0.5) {
        if (!run.length) runs.push(run);
        run.push(...group);
        continue;
      }
      run = [];
      if (first && isDivisible(first)) look(first);
      else if (first) anchor ??= { element: first, top: topIn(root, first) };
    }
  }
  look(root);
  return { from, runs, anchor };
}

/** Its children follow each other downwards, and none of them is counted. */
function isDivisible(element: Element) {
  const hasText = [...element.childNodes].some(node => node.nodeType === 3 && node.textContent?.trim());
  return (
    /^(block|flow-root|list-item|table|table-row-group|table-footer-group)$/.test(styleOf(element).display) &&
    !hasText &&
    !element.matches('ol')
  );
}

/** What can only be left out together: rows that share a cell. */
function groupsIn(parent: Element): Element[][] {
  const children = [...parent.children].filter(each => isInFlow(each) && !each.matches('colgroup,caption,thead'));
  if (!isRowGroup(parent) || !parent.querySelector('[rowspan]')) return children.map(each => [each]);
  const rows = children.filter(isRow);
  const groups: Element[][] = [];
  let end = 0;
  const reaches = rows.map((_, i) => i + 1);
  for (const { row, rows: length } of cellsOf(rows)) reaches[row] = Math.max(reaches[row] ?? 0, row + length);
  for (const [i, row] of rows.entries()) {
    if (i >= end) groups.push([]);
    groups.at(-1)?.push(row);
    end = Math.max(end, reaches[i] ?? 0);
  }
  return groups;
}
