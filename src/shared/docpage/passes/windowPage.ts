import { isInFlow, isRow, isRowGroup, styleOf } from './flow';
import { cellsOf } from './tables';

/** On what stands on other pages. The drawing leaves it out. */
export const OFF = 'data-pdf-off';

/**
 * Leaves out what lies outside a band of the document, so that drawing one page doesn't cost as much as drawing all.
 * Whatever is left moves up as one: `from` says where the band begins now. `undo` brings everything back.
 */
export function windowPage(root: HTMLElement, from: number, to: number) {
  const zero = root.getBoundingClientRect().top;
  const off: Element[] = [];
  let anchor: Element | undefined;

  function look(parent: Element) {
    for (const together of groupsIn(parent)) {
      const places = together.map(each => each.getBoundingClientRect());
      const top = Math.min(...places.map(each => each.top)) - zero;
      const bottom = Math.max(...places.map(each => each.bottom)) - zero;
      const [first] = together;
      if (bottom < from + 0.5 || top > to - 0.5) off.push(...together);
      else if (first && isDivisible(first)) look(first);
      else anchor ??= first;
    }
  }
  look(root);

  // The margin of what is first now may reach through the root, and move it.
  const topOf = () => (anchor?.getBoundingClientRect().top ?? 0) - root.getBoundingClientRect().top;
  const before = topOf();
  for (const each of off) each.setAttribute(OFF, '');
  return {
    from: from + topOf() - before,
    undo() {
      for (const each of off) each.removeAttribute(OFF);
    },
  };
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
