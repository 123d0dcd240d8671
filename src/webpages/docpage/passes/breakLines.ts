type Page = {
  /** Where the document begins, in the window. */
  zero: number;
  /** Where the page ends that something at this height stands on. */
  endOf: (top: number) => number;
  spaceBefore: (node: ChildNode, to: number, topOf: () => number) => void;
  breathe: () => Promise<void>;
};

/** Moves the lines of a text that the end of a page would cut, and all behind them, to the next page. */
export async function breakLines(block: Element, { zero, endOf, spaceBefore, breathe }: Page) {
  const range = block.ownerDocument.createRange();
  const linesFrom = (text: Text, offset = 0) => {
    range.setStart(text, offset);
    range.setEnd(text, text.length);
    return [...range.getClientRects()].map(({ top, bottom }) => ({ top: top - zero, bottom: bottom - zero }));
  };
  for (const text of ownTexts(block)) {
    for (let rest = text; ; ) {
      const cut = linesFrom(rest).find(({ top, bottom }) => bottom > endOf(top) + 0.5);
      if (!cut) break;
      // The first letter of the line.
      let offset = 0;
      for (let to = rest.length; offset < to; ) {
        const middle = (offset + to) >> 1;
        const [line] = linesFrom(rest, middle);
        if (line && line.top < cut.top - 1) offset = middle + 1;
        else to = middle;
      }
      const line = offset ? rest.splitText(offset) : rest;
      const topOf = () => linesFrom(line)[0]?.top ?? 0;
      const end = endOf(cut.top);
      spaceBefore(offset ? line : lineStart(line, block, cut.top + zero), end, topOf);
      await breathe();
      // It stands where no room reaches it.
      if (!offset && topOf() < end - 1) break;
      rest = line;
    }
  }
}

/** A line may begin with a mark or a picture before its text. */
function lineStart(text: ChildNode, block: Element, top: number): ChildNode {
  const range = block.ownerDocument.createRange();
  let start = text;
  for (;;) {
    const { previousSibling: before, parentElement: parent } = start;
    if (!before) {
      if (!parent || parent === block) return start;
      start = parent;
      continue;
    }
    range.selectNode(before);
    const last = [...range.getClientRects()].at(-1);
    if (last && last.bottom < top + 1) return start;
    start = before;
  }
}

/** The texts of a block's lines, without those of the blocks in it. */
function ownTexts(block: Element): Text[] {
  const view = block.ownerDocument.defaultView as Window;
  if (view.getComputedStyle(block).display === 'inline') return [];
  const textsIn = (element: Element): Text[] =>
    [...element.childNodes].flatMap(node => {
      if (node.nodeType === 3) return node.textContent?.trim() ? [node as Text] : [];
      const isInline = node.nodeType === 1 && view.getComputedStyle(node as Element).display === 'inline';
      return isInline ? textsIn(node as Element) : [];
    });
  return textsIn(block);
}
