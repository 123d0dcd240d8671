// How the elements of a laid-out page follow each other.

/** On what stands between two pages, or is repeated on the second: it is never moved itself. */
export const SPACER = 'data-pdf-sp';

/** Cut by no page's end. */
const KEPT =
  'tr,img,svg,canvas,figure,li,p,h1,h2,h3,h4,blockquote,pre,input,select,textarea,' +
  '.tkdoc-head,.tkdoc-kpi,.report-card,.tkdoc-meta>div,.tkdoc-sign,.tkdoc-photos>*';

export const styleOf = (element: Element) => (element.ownerDocument.defaultView as Window).getComputedStyle(element);

export const isRow = (node: Element): node is HTMLTableRowElement => node.localName === 'tr';
export const isRowGroup = (node: Element): node is HTMLTableSectionElement =>
  /^t(head|body|foot)$/.test(node.localName);

/** Its children stand beside each other. */
export const isFlex = (element: Element) => /(flex|grid)$/.test(styleOf(element).display);

export const isKept = (element: Element) => element.matches(KEPT) || /avoid/.test(styleOf(element).breakInside);

/** It says what comes next. */
export const leadsOn = (element: Element) =>
  element.matches('h1,h2,h3,h4,thead') || /avoid/.test(styleOf(element).breakAfter);

/** It says nothing without what comes before. */
export const isBound = (element: Element) => /avoid/.test(styleOf(element).breakBefore);

export const isInFlow = (element: Element) => {
  const { display, position } = styleOf(element);
  return display !== 'none' && !/fixed|absolute/.test(position);
};

const isElement = (node: Node | null): node is Element => node?.nodeType === 1;
const isSaying = (node: ChildNode) =>
  isElement(node) ? !node.hasAttribute(SPACER) && isInFlow(node) : node.nodeType === 3 && !!node.textContent?.trim();

/** What stands before or after an element among its siblings: another one, `text`, or nothing. */
export function beside(element: Element, way: 'previous' | 'next'): Element | 'text' | null {
  let node = element[`${way}Sibling`];
  while (node && !isSaying(node)) node = node[`${way}Sibling`];
  return isElement(node) ? node : node && 'text';
}

/** The element that follows on the page, wherever it stands in the markup. */
export function following(element: Element, root: Element): Element | null {
  for (let at: Element | null = element; at && at !== root; at = at.parentElement) {
    const next = beside(at, 'next');
    if (next) return next === 'text' ? null : next;
  }
  return null;
}

/** Its last part that isn't cut: the last row of a table, the last photo of many. */
export function lastPart(element: Element): Element {
  const last = isKept(element) ? undefined : [...element.childNodes].filter(isSaying).at(-1);
  return last && isElement(last) ? lastPart(last) : element;
}
