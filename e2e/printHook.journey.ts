import assert from 'node:assert/strict';
import test, { after, before } from 'node:test';
import type { Browser } from 'playwright-core';
import { PRINT_HOOK } from '@/shared/web/hook/printHook';
import { openBrowser, until } from './browser';

// The script that the app puts into the platform's pages, in a page of its own.

const SITE = 'https://tavik.test';
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

type Answer = { body?: string | Buffer; status?: number; contentType?: string; headers?: Record<string, string> };
type Message = Record<string, unknown>;

const PHOTO: Answer = { body: Buffer.from(PIXEL, 'base64'), contentType: 'image/png' };

let browser: Browser;
before(async () => {
  browser = await openBrowser();
});
after(() => browser.close());

/** A page of a site whose other addresses answer what `files` says, and all that the page sends the app. */
async function openPage(html: string, files: Record<string, Answer> = {}) {
  const page = await browser.newPage();
  const asked: string[] = [];
  await page.route('**/*', route => {
    const path = route.request().url().replace(SITE, '');
    asked.push(path);
    const answer = files[path] ?? (path === '/dir/page.php' ? { body: html } : { status: 404 });
    return route.fulfill({ contentType: 'text/html; charset=utf-8', ...answer });
  });
  const sent: Message[] = [];
  await page.exposeFunction('sendToApp', (text: string) => sent.push(JSON.parse(text)));
  await page.addInitScript('window.ReactNativeWebView = { postMessage: text => sendToApp(text) }');
  await page.addInitScript(PRINT_HOOK);
  await page.goto(`${SITE}/dir/page.php`);
  await page.evaluate(PRINT_HOOK);

  const next = () => until(() => sent.shift());
  return { page, sent, asked, next };
}

test('a printed page needs nothing from the server and shows what the user sees', async () => {
  const { page, next, asked } = await openPage(
    `<title>Protokoll</title>
<link rel="stylesheet" href="../style/print.css" media="print">
<style>@font-face { font-family: F; src: url( '/f/barlow.woff2?v=2' ) } .far { background: url(https://cdn.test/a$&.png) }</style>
<p style="color: red; background: url('bg.png')">Kiriş</p>
<img src="photo.php?id=1" srcset="big.png 2x" loading="lazy"><img src="gone.png">
<input value="old"><input type="checkbox"><input type="password" value="secret">
<textarea></textarea><select><option selected>A<option>B</select>
<canvas width="4" height="4" class="chart" style="width: 50px"></canvas>
<noscript>no</noscript><template>no</template><script>var no</script>`,
    {
      '/style/print.css': {
        body: '@font-face { font-family: G; src: url("g.TTF") }',
        contentType: 'text/css',
      },
      '/f/barlow.woff2?v=2': { body: 'F', contentType: 'font/woff2' },
      '/style/g.TTF': { body: 'G', contentType: 'font/ttf' },
      '/dir/photo.php?id=1': PHOTO,
    },
  );
  await page.locator('input').first().fill('5 < 6');
  await page.locator('[type=checkbox]').check();
  await page.locator('[type=password]').fill('hidden');
  await page.locator('textarea').fill('Not');
  await page.locator('select').selectOption('B');
  await page.evaluate(() => document.querySelector('canvas')?.getContext('2d')?.fillRect(0, 0, 4, 4));

  asked.length = 0;
  await page.evaluate(() => print());
  const { html: sentHtml, ...message } = await next();
  const html = String(sentHtml);
  assert.deepEqual(message, { tavikPrint: 1, title: 'Protokoll', land: false });
  assert.match(
    html,
    /^<!DOCTYPE html><html><head><meta charset="utf-8"><base href="https:\/\/tavik.test\/dir\/page.php">/,
  );
  assert.doesNotMatch(html, /secret|hidden|var no|<noscript|<template|srcset|loading/);
  assert.match(html, /src: url\("data:font\/woff2;base64,Rg=="\)/);
  assert.ok(html.includes('url("https://cdn.test/a$&.png")'));

  const copy = await browser.newPage();
  const missing: string[] = [];
  await copy.route('**/*', route => {
    missing.push(route.request().url());
    return route.abort();
  });
  await copy.setContent(html);
  assert.deepEqual(missing.toSorted(), [`${SITE}/dir/bg.png`, `${SITE}/dir/gone.png`]);
  const seen = await copy.evaluate(() => {
    const fields = [...document.querySelectorAll<HTMLInputElement>('input, textarea, select')];
    const chart = document.querySelector<HTMLImageElement>('img.chart');
    return {
      values: fields.map(field => (field.type === 'checkbox' ? field.checked : field.value)),
      chart: [chart?.offsetWidth, chart?.naturalWidth],
      media: [...document.styleSheets].map(sheet => sheet.media.mediaText),
    };
  });
  assert.deepEqual(seen, { values: ['5 < 6', true, '', 'Not', 'B'], chart: [50, 4], media: ['print', ''] });
});

test('two prints at once are one, and pictures are fetched once', async () => {
  const { page, sent, asked, next } = await openPage('<img src="a.png">', {
    '/dir/a.png': PHOTO,
  });
  asked.length = 0;
  await page.evaluate(() => {
    print();
    print();
  });
  await next();
  await page.waitForTimeout(1500);
  assert.deepEqual(sent, []);
  await page.evaluate(() => print());
  await next();
  assert.deepEqual(asked, ['/dir/a.png']);
});

test('a picture that never comes does not hold a print for ever', async () => {
  const { page, next } = await openPage('<p>Sayfa');
  await page.route('**/stalled.png', () => {});
  await page.clock.install();
  await page.evaluate(() => {
    document.body.innerHTML = '<img src="stalled.png"><img src="">';
    print();
  });
  await page.clock.runFor(60_000);
  assert.match(String((await next()).html), /<img src="https:\/\/tavik.test\/dir\/stalled.png"><img src="">/);
});

test('a document in a new blank window prints from a hidden frame', async () => {
  const { page, next } = await openPage('<p>Sayfa');
  await page.evaluate(() => {
    window.open('');
    const view = window.open('about:blank', '_blank');
    view?.document.write('<title>Plan</title><style>@page { size: A4 landscape }</style><p>Kat 1');
    view?.document.close();
    view?.print();
    view?.close();
  });
  const message = await next();
  assert.deepEqual([message.title, message.land], ['Plan', true]);
  assert.match(String(message.html), /Kat 1/);
  assert.equal(await page.locator('iframe').count(), 0);

  await page.evaluate(() => [window.open(), window.open()]);
  assert.equal(await page.locator('iframe[data-tavik-print]').count(), 1);
});

test('a page in a new window takes the place of this one', async () => {
  const { page } = await openPage('<p>Sayfa', { '/dir/next.php': { body: 'Sonraki' } });
  await page.evaluate(() => {
    const view = window.open('next.php');
    view?.document.write('x');
    view?.print();
  });
  await page.waitForURL(`${SITE}/dir/next.php`);
});

const csv = (disposition = 'inline', body = 'PDF'): Answer => ({
  body,
  contentType: 'text/csv',
  headers: { 'Content-Disposition': disposition },
});

test('links that give a file send it to the app', async () => {
  const { page, next, sent } = await openPage('<a><b>Link</b></a>', {
    '/x.php': csv('attachment; filename="ascii.csv"; filename*=UTF-8\'\'%C3%9Cbersicht.csv'),
    '/y.php': csv('attachment; filename=%C3%9C.csv'),
    '/f/Liste%20A.csv': csv(),
    '/empty': csv('inline', ''),
    '/login.php': { body: '<p>Giriş' },
  });
  const file = { tavikFile: 1, mime: 'text/csv', b64: 'UERG' };
  const cases: [href: string, download: string | null, Message][] = [
    ['/x.php', 'mine.csv', { ...file, name: 'Übersicht.csv' }],
    ['/y.php', '', { ...file, name: 'Ü.csv' }],
    ['/f/Liste%20A.csv', '', { ...file, name: 'Liste A.csv' }],
    ['/empty', '', { ...file, name: 'empty', b64: '' }],
    ['data:text/csv;base64,UERG', null, { ...file, name: 'dosya' }],
    ['/none', '', { tavikFile: 1, error: 'HTTP 404' }],
    // Where a lost session leads to.
    ['/login.php', '', { tavikFile: 1, error: 'HTTP 401' }],
  ];
  for (const [href, download, expected] of cases) {
    await page.evaluate(
      ([href, download]) => {
        const link = document.querySelector('a') as HTMLAnchorElement;
        link.href = href ?? '';
        if (download === null) link.removeAttribute('download');
        else link.download = download ?? '';
      },
      [href, download] as const,
    );
    await page.locator('b').click();
    assert.deepEqual(await next(), expected, href);
  }

  // A program's own click, and an address that it takes back at once.
  await page.evaluate(() => {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob(['PDF'], { type: 'text/csv' }));
    link.download = 'Blob.csv';
    link.click();
    URL.revokeObjectURL(link.href);
  });
  assert.deepEqual(await next(), { ...file, name: 'Blob.csv' });

  await page.evaluate(() => {
    document.open();
    document.write('<a href="/f/Liste%20A.csv" download><b>Link</b></a>');
    document.close();
  });
  await page.locator('b').click();
  assert.deepEqual(await next(), { ...file, name: 'Liste A.csv' });

  await page.evaluate(() => document.querySelector('b')?.addEventListener('click', event => event.preventDefault()));
  await page.locator('b').click();
  await page.waitForTimeout(100);
  assert.deepEqual(sent, []);
});
