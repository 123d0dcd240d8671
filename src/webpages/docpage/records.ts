export type PublishTarget = {
  pid: number | string;
  kind: string;
  ref: string | number;
  label?: string;
  to?: string;
};

type Bridge = { postMessage(text: string): void };

/** A page of the platform: what it, the app and this script add to its window. */
export type PageWindow = Window & {
  ReactNativeWebView?: Bridge;
  /** The app catches what this page prints. */
  __tavikHook?: unknown;
  TK?: { lang?: string; t?: (key: string) => string };
  TAVIK_SH?: { lang?: string };
};
