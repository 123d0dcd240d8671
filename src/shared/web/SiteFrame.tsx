import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { resume } from '@/core/server/signIn';
import { isSiteUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { WebView, type WebViewHandle } from '@/platform/webView';
import { closeScreen } from '@/shared/report/closeScreen';
import { DocBar } from '@/shared/report/DocBar';
import { isHarmless, mayOpen, noteOpened } from '@/shell/links/deeds';
import { isOutside } from '@/shell/links/documents';
import { onFrameMessage } from '@/shell/links/frameMessages';
import { push, replace } from '@/shell/links/go';
import type { PrintChoice } from '@/shell/links/printHtml';
import { parseHref } from '@/shell/links/resolve';
import type { SiteHref } from '@/shell/nav/records';
import { Err } from '@/ui/Err';
import { C, S } from '@/ui/theme';
import { decide } from './decide';
import { pageScript } from './pageScript';
import { siteUrl } from './siteUrl';

/** Fills its space with a page of the web platform. One that does something by being opened waits for the user's yes. */
export function SiteFrame({ href }: { href: SiteHref }) {
  const url = siteUrl(href);
  return <Door key={url} url={url} />;
}

function Door({ url }: { url: string }) {
  const [isOpen, setOpen] = useState(() => isHarmless(url));

  // Not while drawing: React may begin that twice.
  useEffect(() => noteOpened(url), []);

  useEffect(() => {
    if (isOpen) return;
    let isHere = true;
    mayOpen(url).then(may => {
      if (may) setOpen(true);
      else if (isHere) closeScreen();
    });
    return () => {
      isHere = false;
    };
  }, [isOpen, url]);

  return isOpen && <Frame url={url} />;
}

function Frame({ url }: { url: string }) {
  const view = useRef<WebViewHandle>(null);
  /** Addresses: of the page that stands, of the one to come, of one that failed, of one that got a renewed session. */
  const page = useRef({ there: '', next: url, failed: '', renewedFor: '' });
  const [isLoading, setLoading] = useState(true);
  /** Why no page has come. */
  const [failure, setFailure] = useState('');
  /** The title of the document that the page is; empty for other pages. */
  const [doc, setDoc] = useState('');
  const choice = useRef<PrintChoice>(undefined);
  const isFocused = useIsFocused();

  function fail(text: string) {
    setFailure(text);
    setLoading(false);
  }

  /** Tries once more to open a page where none stands. */
  function open() {
    page.current.failed = '';
    setLoading(true);
    view.current?.retry(page.current.next);
  }

  function mayLoad(address: string): boolean {
    const { there, next } = page.current;
    // Without a page there is nothing to come back to: the screen that stands for the address takes this one's place.
    const verdict = address === next ? 'load' : decide(address, there || next, there ? push : replace);
    if (verdict === 'login') renew();
    else if (verdict === 'stop' && !there) fail(t('Bu ekran açılamadı'));
    // The web view also asks about the content of frames, which has no address of the server.
    else if (isSiteUrl(address)) page.current.next = verdict === 'load' ? address : there;
    return verdict === 'load';
  }

  /** The server asks for a sign-in: the stored token does it, once for each page. */
  async function renew() {
    const { there, next, renewedFor } = page.current;
    let reason = t('Oturum kapandı — yeniden giriş yapın.');
    if (renewedFor !== next) {
      page.current.renewedFor = next;
      try {
        if (await resume()) return there ? view.current?.goTo(next) : open();
      } catch (error) {
        reason = messageOf(error);
      }
      page.current.renewedFor = '';
    }
    // A page that stands stays as it is.
    if (!there) fail(reason);
  }

  function onOpen(address: string): boolean {
    const isForeign = isOutside(address);
    if (isForeign || parseHref(address).file === 'login.php') {
      // Nobody was asked about it, as about the answer to a form.
      page.current.there = '';
      if (isForeign) fail(t('Bu ekran açılamadı'));
      else renew();
      return false;
    }
    const hasFailed = address === page.current.failed;
    page.current = { there: hasFailed ? '' : address, next: address, failed: '', renewedFor: '' };
    if (!hasFailed) setFailure('');
    return true;
  }

  function onFail(address: string, status = 0) {
    // Pages that say what is wrong with the request stay.
    if (status && status < 500) return;
    page.current = { ...page.current, there: '', failed: address };
    fail(
      status ? t('Sunucu hatası (HTTP {s}) — biraz sonra tekrar deneyin.', { s: status }) : t('Sunucuya ulaşılamadı'),
    );
  }

  function retry() {
    page.current.renewedFor = '';
    open();
  }

  function print(wanted: PrintChoice) {
    choice.current = wanted;
    view.current?.print();
  }

  function hear(text: string, from: string) {
    if (!isSiteUrl(from)) return;
    onFrameMessage(text, { choice: choice.current, onDoc: setDoc });
    choice.current = undefined;
  }

  return (
    <View style={styles.frame}>
      {!!doc && <DocBar title={doc} onOut={print} />}
      <WebView
        ref={view}
        url={url}
        script={pageScript()}
        takesBackKey={isFocused}
        mayLoad={mayLoad}
        onOpen={onOpen}
        onBusy={setLoading}
        onFail={onFail}
        onMessage={hear}
      />
      {failure !== '' && (
        <View style={[styles.over, styles.failure]}>
          <Err text={failure} onRetry={retry} />
        </View>
      )}
      {isLoading && <ActivityIndicator size="large" color={C.indT} style={[styles.over, styles.waiting]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: C.grd },
  over: StyleSheet.absoluteFill,
  waiting: { pointerEvents: 'none' },
  failure: { padding: S.lg, backgroundColor: C.grd },
});
