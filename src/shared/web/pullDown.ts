import { js } from './hook/js';

/**
 * Pulling a page down from its very top loads it anew. The phone's web view can't do it by itself, and a frame around
 * it couldn't tell a pull from the scrolling of a list inside the page. It must run before the print hook.
 */
export const PULL_DOWN = js`
(() => {
  if (window.__tavikHook) return;
  const FAR = 140;

  // Not on what scrolls or is drawn on with the finger.
  const isStill = element =>
    !element ||
    (element.scrollTop <= 0 && !/none|pan/.test(getComputedStyle(element).touchAction) && isStill(element.parentElement));
  const isTypedIn = () =>
    [...document.querySelectorAll('input:not([type=hidden]), textarea')].some(field => field.value !== field.defaultValue);

  let start = null;
  addEventListener('touchstart', ({ touches, target }) => {
    start = touches.length === 1 && isStill(target) ? touches[0] : null;
  }, { passive: true });
  addEventListener('touchmove', event => {
    if (event.defaultPrevented) start = null;
  }, { passive: true });
  addEventListener('touchend', ({ changedTouches: [end] }) => {
    const down = start ? end.clientY - start.clientY : 0;
    if (down > FAR && down > 2 * Math.abs(end.clientX - start.clientX) && !isTypedIn()) location.reload();
    start = null;
  });
})();
`;
