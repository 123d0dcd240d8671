import { setLang } from '@/core/texts';
import { type Figure, figures, fillFigure } from './engine';

// Charts on a web page take the width of their place once they are in the document, and follow its changes.

const GIVEN_UP_AFTER = 60_000;
const LEAST_CHANGE = 4;
const NARROWEST = 240;

/** Drawn as text, not seen in the document yet. */
const awaited = new Map<string, { figure: Figure; since: number }>();
const placed = new WeakMap<Element, Figure>();

export const figureOf = (element: Element | null) => (element ? placed.get(element) : undefined);

const allIn = (root: ParentNode) => root.querySelectorAll('figure[data-tkcid]');

function redraw(element: Element) {
  const figure = placed.get(element);
  const width = Math.floor(element.getBoundingClientRect().width);
  if (!figure || !element.isConnected || !width) return;
  if (figure.plot && Math.abs(width - figure.width) < LEAST_CHANGE) return;
  figure.width = Math.max(NARROWEST, width);
  setLang(figure.lang);
  element.innerHTML = fillFigure(figure);
}

const sizes =
  typeof ResizeObserver === 'undefined'
    ? null
    : new ResizeObserver(changes => {
        for (const { target } of changes) redraw(target);
      });

let isFlushDue = false;

const insertions = new MutationObserver(() => {
  if (isFlushDue) return;
  isFlushDue = true;
  requestAnimationFrame(() => {
    isFlushDue = false;
    flush();
  });
});

/** Takes in charge the charts that have reached the document. */
function flush() {
  for (const element of awaited.size ? allIn(document) : []) {
    const id = element.getAttribute('data-tkcid') ?? '';
    const found = awaited.get(id);
    if (!found) continue;
    awaited.delete(id);
    placed.set(element, found.figure);
    sizes?.observe(element);
    redraw(element);
  }
  for (const [id, { since }] of awaited) {
    if (Date.now() - since > GIVEN_UP_AFTER) awaited.delete(id);
  }
  if (!awaited.size) insertions.disconnect();
}

/** Draws every chart under the element anew. */
export function fit(root: ParentNode = document) {
  flush();
  for (const element of allIn(root)) {
    const figure = placed.get(element);
    if (figure) figure.plot = undefined;
    redraw(element);
  }
}

export function followFigures() {
  figures.made = figure => {
    awaited.set(figure.id, { figure, since: Date.now() });
    insertions.observe(document.documentElement, { childList: true, subtree: true });
    queueMicrotask(flush);
    setTimeout(flush, 0);
    setTimeout(flush, 500);
  };
  if (sizes) return;
  addEventListener('resize', () => {
    flush();
    for (const element of allIn(document)) redraw(element);
  });
}
