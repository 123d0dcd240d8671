import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { isCameraAllowed } from './images';
import { PAGE_SCRIPT } from './webViewPage';

export type WebViewHandle = {
  /** Asks again for a page that didn't come, or that came with an error. */
  retry(url: string): void;
  /** Leads the page that stands to an address. For its own it loads anew, unless that would lose what was filled in. */
  goTo(url: string): void;
  /** Has the page print itself: it posts what is to be printed. */
  print(): void;
};

export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  /** The first page. */
  url: string;
  /** Runs in every page before its content, where the device can, and once it has loaded. */
  script: string;
  /** Whether the back key goes back in the pages, as long as there are any. */
  takesBackKey: boolean;
  /** Asked before another page takes the place of this one, also by a redirect. It isn't asked about sent forms. */
  mayLoad: (url: string) => boolean;
  /** A page has come, or this one has changed its address. False throws it out, and the pages before it too. */
  onOpen: (url: string) => boolean;
  onBusy: (isBusy: boolean) => void;
  /** A page didn't come, or the server answered with an error: then with its status. */
  onFail: (url: string, status?: number) => void;
  /** A page, or a frame in it, has posted a text; `from` begins with its origin. */
  onMessage: (text: string, from: string) => void;
};

/** Later, the same address is the answer to a form: going back would have it sent twice. */
const LATE_MS = 5000;

/** Shows pages of the web with the app's session cookie. */
export function WebView({ ref, url, script, takesBackKey, mayLoad, onOpen, onBusy, onFail, onMessage }: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  const [start, setStart] = useState({ n: 0, url });
  const page = useRef({ isAsked: false, canReload: false, canGoBack: false, refused: '', refusedAt: 0 });

  /** Puts a new web view in the place of this one; none without an address. */
  function begin(first: string) {
    page.current = { isAsked: false, canReload: false, canGoBack: false, refused: '', refusedAt: 0 };
    setStart(({ n }) => ({ n: n + 1, url: first }));
  }

  useImperativeHandle(ref, () => ({
    retry(next) {
      if (!page.current.canReload) return begin(next);
      page.current.isAsked = true;
      view.current?.reload();
    },
    goTo: next => view.current?.injectJavaScript(`__goTo(${JSON.stringify(next)})`),
    print: () => view.current?.injectJavaScript('print()'),
  }));

  useEffect(() => {
    if (!takesBackKey) return;
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      if (page.current.canGoBack) view.current?.goBack();
      return page.current.canGoBack;
    });
    return () => key.remove();
  }, [takesBackKey]);

  if (!start.url) return null;
  return (
    <NativeWebView
      key={start.n}
      ref={view}
      source={{ uri: start.url }}
      style={{ backgroundColor: 'transparent' }}
      injectedJavaScriptBeforeContentLoaded={PAGE_SCRIPT + script}
      injectedJavaScript={PAGE_SCRIPT + script}
      // Whatever isn't on this list would go to another app unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={request => {
        page.current.isAsked = request.isTopFrame === false || mayLoad(request.url);
        page.current.refused = page.current.isAsked ? '' : request.url;
        page.current.refusedAt = Date.now();
        return page.current.isAsked;
      }}
      setSupportMultipleWindows={false}
      nestedScrollEnabled
      onLoadStart={({ nativeEvent }) => {
        // The phone waits only a quarter of a second for the answer, then it loads what it shouldn't.
        const { refused, refusedAt } = page.current;
        const isLate = nativeEvent.url === refused && Date.now() - refusedAt < LATE_MS;
        if (isLate && nativeEvent.canGoBack) return view.current?.goBack();
        // What came unasked may be the answer to a form, which a web view doesn't send again.
        const { isAsked: canReload } = page.current;
        page.current = { isAsked: false, canReload, canGoBack: nativeEvent.canGoBack, refused: '', refusedAt: 0 };
        if (!onOpen(nativeEvent.url)) begin('');
      }}
      onLoadProgress={({ nativeEvent }) => onBusy(nativeEvent.progress < 1)}
      // Its own signs of loading and failing stand on white.
      renderLoading={() => <></>}
      onError={event => {
        event.preventDefault();
        onFail(event.nativeEvent.url);
      }}
      onHttpError={({ nativeEvent }) => onFail(nativeEvent.url, nativeEvent.statusCode)}
      onRenderProcessGone={() => {
        begin('');
        onFail(start.url);
      }}
      onMessage={({ nativeEvent: { data, url: from } }) => {
        if (data === '__camera') isCameraAllowed().catch(() => {});
        else onMessage(data, from);
      }}
    />
  );
}
