import { createHash } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';
import type { DocModel } from '@/shared/report/docModel';
import { PAGE_SCRIPT } from '@/webpages/docpage/pageScripts';
import { type Env, languageOf } from './protocol';
import { SERVER_TEXTS, textIn } from './texts/serverTexts';
import { joined } from './words';

/** Customers and guests have no account. */
const langOf = (c: Context<Env>) => c.var.user?.lang ?? languageOf(c);

/** A plain page of the web platform: the server texts `page.<name>_t` and `page.<name>`, a paragraph a line. */
export function page(c: Context<Env>, name: string, more: ReturnType<typeof html> | '' = '', lang = langOf(c)) {
  const title = textIn(lang, `page.${name}_t`);
  const paragraphs = textIn(lang, `page.${name}`).split('\n');
  return c.html(html`<!DOCTYPE html>
<html lang="${lang ?? 'tr'}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="stylesheet" href="/assets/fonts.css">
<style>
:root { color-scheme: light dark }
:root[data-theme=light] { color-scheme: light }
:root[data-theme=dark] { color-scheme: dark }
:root { --ground: light-dark(#f2f1ee, #121211); --panel: light-dark(#fff, #1c1b1a) }
:root { --ink: light-dark(#1e1d1b, #eceae4); --line: light-dark(#dad8d2, #34332f) }
body { margin: 0; padding: 0 16px 16px; font: 17px/1.5 Barlow, sans-serif; color: var(--ink); background: var(--ground) }
main { max-width: 560px; margin: 16px auto 0; padding: 4px 20px 20px; background: var(--panel); border: 1px solid var(--line); border-radius: 8px }
h1 { font-size: 24px; line-height: 1.25 }
h1, p, a, td:first-child { overflow-wrap: anywhere }
a, button { display: block; box-sizing: border-box; width: 100%; min-height: 48px; margin-top: 10px; padding: 11px 14px; font: inherit; font-weight: 600; text-align: left; text-decoration: none; color: inherit; background: none; border: 1px solid var(--line); border-radius: 6px }
.app-header { padding: 14px 16px; margin: 0 -16px; font-weight: 700; color: #fff; background: #24116b }
table { width: 100%; border-collapse: collapse; font-size: 15px }
td { padding: 8px 8px 8px 0; border-bottom: 1px solid var(--line) }
tr:first-child { font-weight: 600 }
label { display: block; margin-top: 16px; font-weight: 600 }
textarea, canvas { display: block; box-sizing: border-box; width: 100%; margin-top: 6px; font: inherit; color: inherit; background: none; border: 1px solid var(--line); border-radius: 6px; touch-action: none }
textarea { padding: 10px; touch-action: auto }
@media print { a, button { display: none } }
</style>
</head>
<body>${c.var.user && html`<header class="app-header">TAVIK · ${c.var.user.name}</header>`}
<main><h1>${title}</h1>${paragraphs.map(text => html`<p>${text}</p>`)}${more}</main></body>
</html>`);
}

/** What every page of the platform tells the scripts that it loads: its language, and the texts that all share. */
export function pageGlobals(lang = 'tr') {
  const keys = Object.keys(SERVER_TEXTS).filter(key => key.startsWith('common.'));
  const texts = Object.fromEntries(keys.map(key => [key, textIn(lang, key)]));
  return `var TAVIK_SH = ${json({ lang })}, TK = ${json({ lang, texts })}; TK.t = key => TK.texts[key] || key;`;
}

/** Without scripts, too, a page can lead its reader on to any address: by `refresh`. Only these tags say nothing else. */
const META = /(<|\\u003c)meta(?! charset="utf-8">| name="viewport" content="width=device-width, initial-scale=1">)/gi;

const staying = (text: string) => text.replace(META, '$1x-meta');

/**
 * A page that is a document, to be printed or saved as a PDF: the script `print-doc` lays it out in the page's place.
 * In one that somebody else has written nothing may run but that script, and nothing is loaded but the logo.
 */
export function docPage(c: Context<Env>, model: DocModel, { isForeign = false } = {}) {
  const lang = langOf(c);
  const data = isForeign ? staying(json(model)) : json(model);
  // It stands in the head, so that what it writes is the whole page.
  const scripts = [
    pageGlobals(lang),
    `(function () { var o = ${data}; document.open(); document.write(TAVIKDOC.doc(o)); document.close(); })();`,
  ];
  const text = `<!DOCTYPE html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<script>${scripts[0]}</script><script src="/assets/print-doc.js"></script>
<script>${scripts[1]}</script>`;
  return isForeign ? foreignPage(c, text, [...scripts, PAGE_SCRIPT]) : c.html(text);
}

/** A page that somebody else has written: only these scripts run in it, and it asks the platform for nothing else. */
export function foreignPage(c: Context<Env>, text: string, scripts: string[] = []) {
  c.header('Content-Security-Policy', onlyOurs(new URL(c.req.url).origin, scripts));
  return c.html(staying(text));
}

/** A value within a script, which nothing in its texts can end. */
export const json = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');

function onlyOurs(origin: string, scripts: string[]) {
  const hashes = scripts.map(script => `'sha256-${createHash('sha256').update(script).digest('base64')}'`);
  const files = ['print-doc', 'html2canvas'].map(name => `${origin}/assets/${name}.js`);
  return [
    "default-src 'none'",
    `script-src ${[...hashes, ...files].join(' ')}`,
    `img-src data: ${origin}/logo.png`,
    `style-src ${origin}/assets/ 'unsafe-inline'`,
    `font-src ${origin}/assets/ data:`,
    `connect-src ${origin}/assets/ ${origin}/logo.png`,
    "base-uri 'self'",
    "form-action 'none'",
  ].join('; ');
}

export const openPages = new Hono<Env>()
  .get('/register.php', c => page(c, 'register'))
  .get('/gizlilik.php', c => page(c, 'privacy'))
  .get('/destek.php', c => page(c, 'support'))
  .get('/login.php', c => page(c, 'login'));

/** The way into the platform for who isn't in the app. */
export function homePage(c: Context<Env>) {
  const { state, user } = c.var;
  const projects = state.projects.filter(({ id }) => user.projects.includes(id));
  const links = projects.map(
    ({ id, number, name }) => html`<a href="/project_overview.php?pid=${id}">${joined(number, name)}</a>`,
  );
  return page(c, 'home', html`${links}`);
}

export const pages = new Hono<Env>()
  .all('/api.php', c => c.notFound())
  .get('/:file{[a-z_]+\\.php}', c => page(c, 'in_app'));
