import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';

export type WebViewHandle = {
  /** Asks for the page again, also when it never came. */
  reload(): void;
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
  /** A page has come, or this one has changed its address. False sends it away. */
  onOpen: (url: string) => boolean;
  onBusy: (isBusy: boolean) => void;
  /** A page didn't come, or the server answered with an error: then with its status. */
  onFail: (url: string, status?: number) => void;
  /** A page, or a frame in it, has posted a text; `from` begins with its origin. */
  onMessage: (text: string, from: string) => void;
};

/** Shows pages of the web with the app's session cookie. */
export function WebView({ ref, url, script, takesBackKey, mayLoad, onOpen, onBusy, onFail, onMessage }: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  const [attempt, setAttempt] = useState(0);
  const page = useRef({ isThere: false, canGoBack: false });

  useImperativeHandle(ref, () => ({
    reload() {
      if (page.current.isThere) view.current?.reload();
      else setAttempt(n => n + 1);
    },
  }));

  useEffect(() => {
    if (!takesBackKey) return;
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      if (page.current.canGoBack) view.current?.goBack();
      return page.current.canGoBack;
    });
    return () => key.remove();
  }, [takesBackKey]);

  return (
    <NativeWebView
      key={attempt}
      ref={view}
      source={{ uri: url }}
      style={{ backgroundColor: 'transparent' }}
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      // Whatever isn't on this list would go to another app unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={request => request.isTopFrame === false || mayLoad(request.url)}
      setSupportMultipleWindows={false}
      onLoadStart={({ nativeEvent }) => {
        page.current = { isThere: true, canGoBack: nativeEvent.canGoBack };
        if (!onOpen(nativeEvent.url)) view.current?.goBack();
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
        page.current = { isThere: false, canGoBack: false };
        onFail(url);
      }}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
    />
  );
}
