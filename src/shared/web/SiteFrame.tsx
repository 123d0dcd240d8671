import { useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { resume } from '@/core/server/signIn';
import { isSiteUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { WebView, type WebViewHandle } from '@/platform/webView';
import { onFrameMessage } from '@/shell/links/frameMessages';
import { push, replace } from '@/shell/links/go';
import { parseHref } from '@/shell/links/resolve';
import type { SiteHref } from '@/shell/nav/records';
import { Err } from '@/ui/Err';
import { C, S } from '@/ui/theme';
import { decide } from './decide';
import { pageScript } from './pageScript';
import { siteUrl } from './siteUrl';

/** Fills its space with a page of the web platform. */
export function SiteFrame({ href }: { href: SiteHref }) {
  const url = siteUrl(href);
  return <Frame key={url} url={url} />;
}

function Frame({ url }: { url: string }) {
  const view = useRef<WebViewHandle>(null);
  /** Where the web view is or is going, whether any page has come, and whether the session was renewed for it. */
  const page = useRef({ url, isThere: false, isRenewed: false });
  const [isLoading, setLoading] = useState(true);
  const [failure, setFailure] = useState({ url: '', text: '' });
  const isFocused = useIsFocused();

  const fail = (text: string, at = page.current.url) => setFailure({ url: at, text });

  function reload() {
    setFailure({ url: '', text: '' });
    view.current?.reload();
  }

  function mayLoad(next: string): boolean {
    const { url: current, isThere } = page.current;
    // Without a page there is nothing to come back to: the screen that stands for the address takes this one's place.
    const verdict = next === current ? 'load' : decide(next, current, isThere ? push : replace);
    if (verdict === 'load') page.current.url = next;
    if (verdict === 'login') renew();
    if (verdict === 'stop' && !isThere) fail(t('Bu ekran açılamadı'));
    return verdict === 'load';
  }

  /** The server asks for a sign-in: the stored token does it, once for each page. */
  async function renew() {
    let reason = t('Oturum kapandı — yeniden giriş yapın.');
    if (!page.current.isRenewed) {
      page.current.isRenewed = true;
      try {
        if (await resume()) return reload();
      } catch (error) {
        reason = messageOf(error);
      }
    }
    // A page that stands stays as it is.
    if (!page.current.isThere) fail(reason);
  }

  function onOpen(next: string): boolean {
    // What nobody was asked about, such as the answer to a form.
    if (/^https?:/i.test(next) && (!isSiteUrl(next) || parseHref(next).file === 'login.php')) {
      fail(t('Bu ekran açılamadı'), next);
      return false;
    }
    page.current = { url: next, isThere: true, isRenewed: false };
    setFailure(now => (now.url === next ? now : { url: '', text: '' }));
    return true;
  }

  function retry() {
    page.current.isRenewed = false;
    reload();
  }

  function onFail(at: string, status = 0) {
    // Pages that say what is wrong with the request stay.
    if (status >= 500) fail(t('Sunucu hatası (HTTP {s}) — biraz sonra tekrar deneyin.', { s: status }), at);
    else if (!status) fail(t('Sunucuya ulaşılamadı'), at);
  }

  return (
    <View style={styles.frame}>
      <WebView
        ref={view}
        url={url}
        script={pageScript()}
        takesBackKey={isFocused}
        mayLoad={mayLoad}
        onOpen={onOpen}
        onBusy={setLoading}
        onFail={onFail}
        onMessage={(text, from) => void (isSiteUrl(from) && onFrameMessage(text))}
      />
      {isLoading && <ActivityIndicator size="large" color={C.indT} style={[styles.over, styles.waiting]} />}
      {failure.text !== '' && (
        <View style={[styles.over, styles.failure]}>
          <Err text={failure.text} onRetry={retry} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: C.grd },
  over: StyleSheet.absoluteFill,
  waiting: { pointerEvents: 'none' },
  failure: { padding: S.lg, backgroundColor: C.grd },
});
