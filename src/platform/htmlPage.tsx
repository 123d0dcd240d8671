import { WebView } from 'react-native-webview';

type Props = {
  html: string;
  /** Where the page's relative addresses lead. */
  baseUrl: string;
  /** Asked before anything but the page itself loads. */
  mayLoad: (url: string) => boolean;
  onLoad: () => void;
};

/** An HTML text as a page without scripts. */
export const HtmlPage = ({ html, baseUrl, mayLoad, onLoad }: Props) => (
  <WebView
    source={{ html, baseUrl: baseUrl || undefined }}
    javaScriptEnabled={false}
    // Whatever isn't on this list would open in another app.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
    setSupportMultipleWindows={false}
    // The page is as wide as the phone, not a shrunken desktop.
    scalesPageToFit={false}
    // As it will be printed, also where the phone is set to larger letters.
    textZoom={100}
    onLoadEnd={onLoad}
  />
);
