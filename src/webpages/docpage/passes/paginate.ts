import { breakLines } from './breakLines';
import {
  beside,
  following,
  isBound,
  isFlex,
  isInFlow,
  isKept,
  isRow,
  isRowGroup,
  lastPart,
  leadsOn,
  SPACER,
  styleOf,
} from './flow';
import { givesRoom, headOf, openPage, spacerRow } from './pageRows';

/** A heading this near to the end of a page goes to the next one. */
const LOW = 48;

/**
 * Moves whatever the end of a page would cut to the next page, with all that must stay with it. Everything is measured
 * in pixels from the top of `root`, and a page holds `height` of them. `breathe` runs between two moves: each lays the
 * whole document out again.
 */
export async function paginate(root: HTMLElement, height: number, breathe: () => Promise<void>) {
  const doc = root.ownerDocument;
  const zero = root.getBoundingClientRect().top;
  const place = (element: Element) => {
    const { top, bottom } = element.getBoundingClientRect();
    return { top: top - zero, bottom: bottom - zero };
  };
  const startOf = (top: number) => Math.floor((top + 0.5) / height) * height;
  const isStart = (top: number) => top - startOf(top) < 0.5;

  /** Makes room until what `topOf` measures stands at `to`. */
  function makeRoom(to: number, topOf: () => number, setRoom: (pixels: number) => void) {
    let room = 0;
    for (let tries = 0; tries < 4; tries++) {
      const missing = to - topOf();
      if (Math.abs(missing) < 0.5) break;
      room = Math.max(0, room + missing);
      setRoom(room);
    }
  }

  function spaceBefore(node: ChildNode, to: number, topOf: () => number) {
    const spacer = doc.createElement('div');
    spacer.setAttribute(SPACER, '');
    // Margins would reach through an empty block.
    spacer.style.cssText = 'display:flow-root;margin:0;border:0;padding:0';
    node.before(spacer);
    makeRoom(to, topOf, room => {
      spacer.style.height = `${room}px`;
    });
  }

  async function move(moved: Element, to: number) {
    const element = (isRowGroup(moved) && moved.rows[0]) || moved;
    const { parentElement: parent } = element;
    if (isRow(element)) {
      const spacer = spacerRow(element);
      const first = openPage(element, height);
      first.before(spacer.row);
      makeRoom(to, () => place(first).top, spacer.setHeight);
    } else if (parent && isFlex(parent)) {
      const { top } = place(element);
      const line = [...parent.children].filter(each => Math.abs(place(each).top - top) < 1) as HTMLElement[];
      const margins = line.map(each => Number.parseFloat(styleOf(each).marginTop) || 0);
      makeRoom(
        to,
        () => place(element).top,
        room => {
          for (const [i, each] of line.entries()) each.style.marginTop = `${(margins[i] ?? 0) + room}px`;
        },
      );
    } else {
      spaceBefore(firstInLine(element), to, () => place(element).top);
    }
    await breathe();
  }

  /** Photos stand in a line, which moves as a whole. */
  function firstInLine(element: Element): Element {
    if (!styleOf(element).display.startsWith('inline')) return element;
    const before = beside(element, 'previous');
    if (!before || before === 'text' || place(before).bottom < place(element).top + 1) return element;
    return firstInLine(before);
  }

  /** Of boxes beside each other all move, if they fit on a page. */
  function withNeighbours(element: Element, end: number): Element {
    const { parentElement: parent } = element;
    if (!parent || parent === root || isRow(element) || !isFlex(parent)) return element;
    const { top, bottom } = place(parent);
    return bottom - top > height - 2 || bottom < end + 0.5 ? element : withNeighbours(parent, end);
  }

  /** The first of those that go along: headings, a table's head, and whatever an element may not be parted from. */
  function withCompany(element: Element): Element {
    const { bottom } = place(element);
    const room = height - 2 - (isRow(element) ? headOf(element).height : 0);
    const mayMove = (top: number) => bottom - top <= room && !isStart(top);
    let first = element;
    for (let at: Element | null = element; at && at !== root; ) {
      const before: ReturnType<typeof beside> = beside(at, 'previous');
      if (before === 'text') break;
      if (!before || before.matches('thead,caption,colgroup')) {
        at = before ?? at.parentElement;
        // A table begins with its first row.
        if (at?.localName === 'table' && mayMove(place(at).top)) first = at;
        continue;
      }
      if (!leadsOn(before) && !isBound(at) && !(isRow(at) && givesRoom(at))) break;
      const company = leadsOn(before) ? before : firstInLine(lastPart(before));
      if (!mayMove(place(company).top)) break;
      first = company;
      at = company;
    }
    return first;
  }

  /** Above it on its page are margins at most. */
  function isFirst(element: Element, start: number): boolean {
    const before = beside(element, 'previous');
    if (before) return before !== 'text' && place(lastPart(before)).bottom < start + 0.5;
    const { parentElement: parent } = element;
    return !parent || parent === root || isFirst(parent, start);
  }

  async function settle(element: Element) {
    const { top, bottom } = place(element);
    if (bottom <= top || !isInFlow(element)) return;
    const start = startOf(top);
    const end = start + height;
    const before = element.previousElementSibling;
    const breaks = styleOf(element).breakBefore + (before ? styleOf(before).breakAfter : '');
    if (/page|always/.test(breaks) && !isStart(top) && !isFirst(element, start)) return move(element, end);
    if (bottom > end + 0.5) {
      const fits = isKept(element) && bottom - top <= height - 2;
      return fits ? move(withCompany(withNeighbours(element, end)), end) : undefined;
    }
    if (leadsOn(element) && !isStart(top) && bottom - top < height / 3) {
      const next = following(element, root);
      const isLast = next && place(next).top > end - 0.5;
      if (isLast || (end - bottom < LOW && !isRowGroup(element))) return move(withCompany(element), end);
    }
    const begins = isRow(element) && isStart(top);
    if (start && (isBound(element) || (begins && givesRoom(element)))) {
      const first = withCompany(element);
      if (place(first).top < start - 0.5) return move(first, start);
    }
    if (begins && start) openPage(element, height);
  }

  for (const element of [root, ...root.querySelectorAll('*')]) {
    if (!element.isConnected || element.closest(`[${SPACER}]`) || element.parentElement?.closest('svg')) continue;
    if (element !== root) await settle(element);
    const { top, bottom } = place(element);
    const isCut = bottom > startOf(top) + height + 0.5;
    if (isCut) await breakLines(element, { zero, endOf: at => startOf(at) + height, spaceBefore, breathe });
  }
}
