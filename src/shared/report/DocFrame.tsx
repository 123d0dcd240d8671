import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BASE, isSiteUrl } from '@/core/server/site';
import { HtmlPage } from '@/platform/htmlPage';
import { C } from '@/ui/theme';

/** Shows a document as it is. */
export function DocFrame({ html }: { html: string }) {
  const [isLoaded, setLoaded] = useState(false);

  // The phone doesn't tell a tap on a link from other loads. Once the page stands, only taps are left.
  const mayLoad = (url: string) => /^(about:blank$|data:)/i.test(url) || (isSiteUrl(url) && !isLoaded);

  return (
    <View style={styles.frame}>
      <HtmlPage html={html} baseUrl={BASE} mayLoad={mayLoad} onLoad={() => setLoaded(true)} />
      {!isLoaded && <ActivityIndicator size="large" color={C.ind} style={styles.waiting} />}
    </View>
  );
}

/** The ground of documents, which are light in both themes. */
const GROUND = '#E9E7E1';

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: GROUND },
  waiting: { ...StyleSheet.absoluteFill, backgroundColor: GROUND },
});
