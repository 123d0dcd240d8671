import { setLang } from '@/core/texts';
import { FONT_BODY } from '@/shared/charts/drawing';
import { PALETTE } from '@/shared/charts/series';
import { figureOf } from './fit';
import { clear, hover } from './hover';

let box: HTMLElement | null = null;
let shownFor: Element | null = null;

function hide() {
  if (shownFor) clear(shownFor);
  shownFor = null;
  box?.remove();
}

function show(event: PointerEvent) {
  const element = event.target instanceof Element ? event.target.closest('figure[data-tkcid]') : null;
  const figure = figureOf(element);
  const svg = element?.querySelector('svg.tkc-svg');
  if (element !== shownFor) hide();
  if (!figure?.plot || !svg) return;
  const place = svg.getBoundingClientRect();
  const x = ((event.clientX - place.left) * figure.plot.width) / place.width;
  const y = ((event.clientY - place.top) * figure.plot.height) / place.height;
  setLang(figure.lang);
  const words = hover(figure, x, y, svg);
  if (words === null) return hide();
  shownFor = element;
  box ??= newBox();
  box.innerHTML = words;
  document.body.append(box);
  placeBeside(event.clientX, event.clientY, box);
}

function newBox(): HTMLElement {
  const made = document.createElement('div');
  made.className = 'tkc-tip';
  made.style.cssText = `position:fixed;z-index:9999;pointer-events:none;box-sizing:border-box;max-width:280px;padding:7px 10px;border-radius:4px;background:${PALETTE.ind};color:#FFFFFF;font:13px/1.4 ${FONT_BODY};font-variant-numeric:tabular-nums`;
  return made;
}

const EDGE = 8;

/** Right of the pointer and a little above it, unless the window ends there. */
function placeBeside(x: number, y: number, { style, offsetWidth }: HTMLElement) {
  const isTooWide = x + 14 + offsetWidth > innerWidth - EDGE;
  const top = y - 12;
  style.left = `${isTooWide ? Math.max(EDGE, x - 14 - offsetWidth) : x + 14}px`;
  style.top = `${top < EDGE ? y + 18 : top}px`;
}

export function showTooltips() {
  document.addEventListener('pointermove', show);
  document.addEventListener('pointerdown', show);
  document.documentElement.addEventListener('pointerleave', hide);
  document.addEventListener('scroll', hide, { capture: true, passive: true });
  addEventListener('blur', hide);
}
