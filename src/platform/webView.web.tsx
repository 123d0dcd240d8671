import { useImperativeHandle, useRef, useState } from 'react';
import type { WebView as PhoneView } from './webView';
import { PAGE_SCRIPT } from './webViewPage';

const NOTHING = 'about:blank';

/**
 * The same as webView.tsx in a frame. It reaches only into pages of the app's own address; one of another site that
 * the server leads to is thrown out as if it had never come.
 */
export const WebView: typeof PhoneView = ({ ref, url, script, mayLoad, onOpen, onBusy, onFail, onMessage }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [load, setLoad] = useState({ n: 0, url });
  const [isShown, setShown] = useState(false);
  /** What was allowed last, and what came last. */
  const page = useRef({ wanted: url, there: '' });

  function open(next: string) {
    page.current.wanted = next;
    setShown(false);
    onBusy(next !== NOTHING);
    // A new frame: an address with a hash wouldn't load again in the old one.
    setLoad(({ n }) => ({ n: n + 1, url: next }));
  }

  useImperativeHandle(ref, () => ({ retry: open, goTo: open, print: () => frame.current?.contentWindow?.print() }));

  function receive() {
    const view = frame.current?.contentWindow as (Window & typeof globalThis) | null;
    const address = addressOf(view);
    if (!view || address === NOTHING) return;
    const { wanted, there } = page.current;
    if (!address) {
      open(NOTHING);
      return onFail(wanted);
    }
    // A redirect is seen only when its page has come.
    if (address !== wanted && !mayLoad(address)) return open(there || NOTHING);
    page.current = { wanted: address, there: address };
    equip(view);
    setShown(true);
    onBusy(false);
    const [timing] = view.performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    if (timing && timing.responseStatus >= 400) onFail(address, timing.responseStatus);
    onOpen(address);
  }

  /** Gives a page what the phone's web view has: the bridge to the app, the script, and one window for all links. */
  function equip(view: Window & typeof globalThis) {
    Object.assign(view, {
      ReactNativeWebView: { postMessage: (text: string) => onMessage(text, view.location.href) },
    });
    view.document.addEventListener(
      'click',
      ({ target }) => (target as Element).closest('a[target]')?.removeAttribute('target'),
      { capture: true },
    );
    view.navigation.addEventListener('navigate', event => {
      const { url: next, sameDocument } = event.destination;
      // As on the phone, forms and steps through the history go unasked.
      const isForm = event.formData !== null && next.startsWith(`${view.location.origin}/`);
      const isFree = sameDocument || isForm || event.navigationType === 'traverse';
      if (!isFree && next !== page.current.wanted && !mayLoad(next)) return event.preventDefault();
      page.current.wanted = next;
      if (!sameDocument) onBusy(true);
    });
    const element = view.document.createElement('script');
    element.textContent = PAGE_SCRIPT + script;
    view.document.documentElement.append(element);
    element.remove();
  }

  return (
    <iframe
      key={load.n}
      ref={frame}
      title="web"
      src={load.url}
      // No new windows, and no way to the app's own address.
      sandbox="allow-same-origin allow-scripts allow-forms allow-modals allow-downloads"
      onLoad={receive}
      style={{ flex: 1, border: 0, visibility: isShown ? 'visible' : 'hidden' }}
    />
  );
};

/** Empty for a page of another site, which keeps its address to itself; so does the browser's own error page. */
function addressOf(view: Window | null) {
  try {
    return view?.location.href;
  } catch {
    return '';
  }
}
