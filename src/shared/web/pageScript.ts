import { themePref } from '@/ui/theme';
import { js } from './hook/js';
import { PRINT_HOOK } from './hook/printHook';

/** The app has its own header and menus: those of the platform's pages go. */
export const HIDE_CSS = `
.app-header, .gnav-m, .gnav-scrim, .side, .mtop, .scrim, .sh-side, .sh-scrim, .mbar, nav.app-nav {
  display: none !important;
}
body { padding-top: 0 !important }
.shell { display: block !important }
.sh-page { margin-left: 0 !important }
`;

const style = js`
(() => {
  const style = document.createElement('style');
  style.textContent = ${JSON.stringify(HIDE_CSS)};
  (document.head ?? document.documentElement)?.append(style);
})();
`;

/** Holds a page to the app's theme, whatever it or its server would choose. */
const keepTheme = (theme: string) => js`
try {
  const theme = ${JSON.stringify(theme)};
  const root = document.documentElement;
  const keep = () => {
    if (root.hasAttribute('data-theme-ask')) root.removeAttribute('data-theme-ask');
    if (root.getAttribute('data-theme') !== theme) root.setAttribute('data-theme', theme);
  };
  localStorage.setItem('tavik_theme', theme);
  keep();
  new MutationObserver(keep).observe(root, { attributeFilter: ['data-theme', 'data-theme-ask'] });
} catch {}
`;

/** A document gets the app's own bar in place of its button, so that all documents are printed and shared alike. */
const TELL_DOC = js`
(() => {
  const bar = document.querySelector('.tkdoc-print-bar');
  if (bar) bar.style.display = 'none';
  const title = bar ? document.title || ' ' : '';
  window.ReactNativeWebView?.postMessage(JSON.stringify({ tavikDoc: title }));
})();
`;

let script = '';

/** What runs in every page of the platform, before its content and once more when it has loaded. */
export function pageScript(): string {
  script ||= (themePref() && keepTheme(themePref())) + style + PRINT_HOOK + TELL_DOC;
  return script;
}
