type Place = { top: number; bottom: number };

type Page = {
  place: (of: Range) => Place;
  /** Where the page ends that something at this height stands on. */
  endOf: (top: number) => number;
  spaceBefore: (node: ChildNode, to: number, topOf: () => number) => void;
  breathe: () => Promise<void>;
};

/** Moves the lines of a text that the end of a page would cut, and all behind them, to the next page. */
export async function breakLines(block: Element, { place, endOf, spaceBefore, breathe }: Page) {
  const range = block.ownerDocument.createRange();
  const topFrom = (text: Text, offset: number) => {
    range.setStart(text, offset);
    range.setEnd(text, text.length);
    return range.getClientRects()[0]?.top ?? Infinity;
  };
  for (const text of ownTexts(block)) {
    for (let rest = text; ; ) {
      range.selectNodeContents(rest);
      const all = place(range).top - range.getBoundingClientRect().top;
      const cut = [...range.getClientRects()].find(({ top, bottom }) => bottom + all > endOf(top + all) + 0.5);
      if (!cut) break;
      const end = endOf(cut.top + all);
      // The first letter of the line.
      let offset = 0;
      for (let to = rest.length; offset < to; ) {
        const middle = (offset + to) >> 1;
        if (topFrom(rest, middle) < cut.top - 1) offset = middle + 1;
        else to = middle;
      }
      const line = offset ? rest.splitText(offset) : rest;
      spaceBefore(line, end, () => {
        range.selectNodeContents(line);
        return place(range).top;
      });
      await breathe();
      rest = line;
    }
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
