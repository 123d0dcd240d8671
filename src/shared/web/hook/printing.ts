import { js } from './js';

/** The page's ways to print: itself, or a document that it writes into a new blank window. */
export const PRINTING = js`
  const isLandscape = doc =>
    Boolean(doc.querySelector('.tkdoc-land')) ||
    [...doc.querySelectorAll('style')].some(style => /@page\s*\{[^}]*landscape/i.test(style.textContent));

  // A document that prints itself is often printed once more by the page that opened it.
  let printedAt = -Infinity;
  const send = async doc => {
    if (performance.now() - printedAt < 1500) return;
    printedAt = performance.now();
    const { title } = doc;
    const land = isLandscape(doc);
    try {
      post({ tavikPrint: 1, html: await snap(doc), title, land });
    } catch (error) {
      post({ tavikPrint: 1, error: textOf(error) });
    }
  };

  const nothing = () => {};
  const NO_WINDOW = {
    closed: false,
    focus: nothing,
    close: nothing,
    print: nothing,
    document: { write: nothing, writeln: nothing, open: nothing, close: nothing },
  };

  const openWindow = window.open;
  const open = (address, ...rest) => {
    if (!isInApp()) return openWindow.call(window, address, ...rest);
    if (!/^(about:blank)?$/i.test(address ?? '')) {
      location.href = new URL(address, location.href).href;
      return NO_WINDOW;
    }
    for (const old of document.querySelectorAll('iframe[data-tavik-print]')) old.remove();
    const frame = document.createElement('iframe');
    frame.setAttribute('data-tavik-print', '1');
    frame.setAttribute('aria-hidden', 'true');
    frame.tabIndex = -1;
    // Out of sight, but as wide as a page: what measures itself in there comes out right.
    frame.style.cssText =
      'position:fixed;left:-12000px;top:0;width:1000px;height:1400px;border:0;visibility:hidden;pointer-events:none';
    (document.body ?? document.documentElement).append(frame);
    patch(frame.contentWindow, frame);
    return frame.contentWindow;
  };

  const patch = (view, frame) => {
    try {
      view.print = () => send(view.document);
      view.close = () => setTimeout(() => frame.remove());
      view.focus = nothing;
      view.open = open;
      const doc = view.document;
      if (doc.__tavik) return;
      doc.__tavik = 1;
      const { close } = doc;
      // What the page has written may have put the window's own functions back.
      doc.close = () => {
        close.call(doc);
        patch(view, frame);
      };
    } catch {}
  };

  window.print = () => send(document);
  window.open = open;
`;
