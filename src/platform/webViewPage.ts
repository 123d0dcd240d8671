/**
 * Runs in every page of a web view, which can't load a page anew by a pull, and can't tell what that would cost. A
 * frame around it couldn't tell a pull from the scrolling of a list inside the page either.
 */
export const PAGE_SCRIPT = `
(() => {
  if (window.__goTo) return;
  const FAR = 140;

  let isSigned = false;
  const isFilledIn = () =>
    isSigned ||
    [...document.querySelectorAll('input:not([type=hidden]), textarea')].some(
      field => field.value !== field.defaultValue || field.checked !== field.defaultChecked);

  window.__goTo = address => {
    if (address !== location.href) location.href = address;
    else if (!isFilledIn()) location.reload();
  };

  // The phone offers its camera for a file only where the app may use it by then, and a page's own button may open the
  // field, which is hidden. So the first touch of such a page asks.
  const PICTURES = 'input[type=file]:is(:not([accept]), [accept=""], [accept*=image], [accept*=".jp"], [accept*=".png"])';
  let isAsked = false;
  addEventListener('touchstart', () => {
    if (isAsked || !document.querySelector(PICTURES)) return;
    isAsked = true;
    window.ReactNativeWebView?.postMessage('__camera');
  }, { passive: true });

  const touchOn = element => getComputedStyle(element).touchAction;
  // Not on what scrolls or is drawn on with the finger.
  const isStill = element =>
    !element || (element.scrollTop <= 0 && !/none|pan/.test(touchOn(element)) && isStill(element.parentElement));

  let start = null;
  addEventListener('touchstart', ({ touches, target }) => {
    if (target.localName === 'canvas' && touchOn(target) === 'none') isSigned = true;
    start = touches.length === 1 && isStill(target) ? touches[0] : null;
  }, { passive: true });
  addEventListener('touchmove', event => {
    if (event.defaultPrevented) start = null;
  }, { passive: true });
  addEventListener('touchend', ({ changedTouches: [end] }) => {
    const down = start ? end.clientY - start.clientY : 0;
    if (down > FAR && down > 2 * Math.abs(end.clientX - start.clientX)) window.__goTo(location.href);
    start = null;
  });
})();
`;
