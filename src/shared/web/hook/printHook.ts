import { DOWNLOADS } from './downloads';
import { js } from './js';
import { PRINTING } from './printing';
import { RESOURCES } from './resources';
import { SNAPSHOT } from './snapshot';

/**
 * Runs in the platform's pages: a web view can neither print nor download, so the page sends the app what it wants
 * printed or saved (see `shell/links/frameMessages`). It is kept as text because the phone's script engine can't give
 * the source of a function.
 */
export const PRINT_HOOK = js`
(() => {
  if (window.__tavikHook) return;
  window.__tavikHook = 1;

  const isInApp = () => Boolean(window.ReactNativeWebView);
  const textOf = error => error?.message || String(error);
  const post = message => {
    try {
      window.ReactNativeWebView.postMessage(JSON.stringify(message));
    } catch {}
  };
${RESOURCES}${SNAPSHOT}${PRINTING}${DOWNLOADS}})();
`;
