import { useImperativeHandle } from 'react';
import type { WebViewProps } from '../webView';

/** The web view in tests: the test plays its pages by calling what the app gave it. */
export const webView = { props: null as WebViewProps | null };

export function WebView(props: WebViewProps) {
  useImperativeHandle(props.ref, () => ({ retry() {}, goTo() {}, print() {} }));
  webView.props = props;
  return null;
}
