/** @jest-environment node */
import { inBrowser } from './testing/inBrowser';

/**
 * It exists in the browser's page, not in the process that runs the tests: only functions given to
 * `evaluate` can use it.
 */
declare const TAVIKDOC: typeof import('./renderer').TAVIKDOC;

const photo = (width: number, height: number) => ({
  contentType: 'image/svg+xml',
  body: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"/>`,
});

inBrowser('on a page of the platform', page => {
  // Shared by all tests here, in the order of the requests; `never` is not noted.
  const asked: string[] = [];
  beforeAll(async () => {
    await page().route('**/photo/**', route => {
      const [, name = ''] = route.request().url().split('/photo/');
      // Neither answered nor refused, so the request stays open: the PDF test needs a photo that
      // doesn't come.
      if (name === 'never') return;
      asked.push(name);
      // `2800x1000` gives a picture of that size, while `gone` gives NaN and is refused.
      const [width, height] = name.split('x').map(Number);
      return width && height ? route.fulfill(photo(width, height)) : route.abort();
    });
  });

  test('what is published carries its photos, each loaded once', async () => {
    const bodies: { doc: { html: string; meta: unknown[][] } }[] = [];
    // Read anew at each request, so the test can change the server's answer between two calls.
    let reply: object = { ok: 1 };
    await page().route('**/api/client_docs.php?a=publish&pid=7', route => {
      bodies.push(route.request().postDataJSON());
      return route.fulfill({ json: reply });
    });
    const html = [
      '<img alt="a" src="/photo/2800x1000"><b>Text</b><img src="/photo/2800x1000"><img src="/photo/gone">',
      '<img src="/logo.png?v=1"><img src="data:,x"><img src=\'/photo/1x1\'>',
    ].join('');
    // The function runs in the browser and can't see this scope, hence `html` as an argument. A
    // refusal comes back as its message, which the last checks compare.
    const publish = () =>
      page().evaluate(
        given =>
          TAVIKDOC.publish(
            { pid: 7, kind: 'qd', ref: 'qd' },
            {
              html: given,
              autoPrint: 1,
              meta: [
                ['Foto', '<img src="/photo/1000x800">', 1],
                ['Ort', '<img src="/photo/1x1">'],
              ],
            },
          ).catch(error => error.message),
        html,
      );
    await publish();
    // Sorted, because the loads may start in any order. The photo that occurs twice is asked for
    // once, and `1x1` not at all: it stands in single quotes and in a fact that isn't markup.
    expect(asked.sort()).toEqual(['1000x800', '2800x1000', 'gone']);
    const [sent] = bodies;
    expect(sent).toMatchObject({ kind: 'qd', ref: 'qd', label: '', to: '' });
    expect(sent?.doc).not.toHaveProperty('autoPrint');
    // The photo that could not be loaded is gone with its whole tag; the logo and the data address
    // stay as they were.
    expect(sent?.doc.html.replace(/data:image\/jpeg;base64,[^"]+/g, 'JPEG')).toBe(
      '<img alt="a" src="JPEG"><b>Text</b><img src="JPEG"><img src="/logo.png?v=1"><img src="data:,x"><img src=\'/photo/1x1\'>',
    );
    expect(sent?.doc.meta[1]).toEqual(['Ort', '<img src="/photo/1x1">']);
    const sizes = await page().evaluate(
      texts => {
        // The sizes are known only after decoding. The wide photo arrives at half its size, 1400
        // by 500, and the smaller one keeps its own.
        const photos = texts.map(text => Object.assign(new Image(), { src: /data:image[^"]+/.exec(text)?.[0] }));
        return Promise.all(photos.map(each => each.decode().then(() => [each.width, each.height])));
      },
      [sent?.doc.html ?? '', String(sent?.doc.meta[0]?.[1])],
    );
    expect(sizes).toEqual([
      [1400, 500],
      [1000, 800],
    ]);

    reply = { error: 'Bu işlem için yetkiniz yok.' };
    expect(await publish()).toBe('Bu işlem için yetkiniz yok.');
    // With neither `ok` nor an error in the answer, the message is the HTTP status.
    reply = {};
    expect(await publish()).toBe('200');
  });

  test('a second document takes the place of the first, and the page scrolls again after it', async () => {
    await page().evaluate(() => {
      document.documentElement.style.overflow = 'auto';
      TAVIKDOC.open({ title: 'Eins', lang: 'de' });
      // Opened in the same breath, before the browser tells of the first dialog's closing. If the
      // second one noted the `hidden` set by the first, the page would not scroll after Escape.
      TAVIKDOC.open({ title: 'Zwei', lang: 'de', uiLang: 'de' });
    });
    await page().frameLocator('iframe[title=Zwei]').getByRole('heading', { name: 'Zwei' }).waitFor();
    expect(await page().locator('dialog').count()).toBe(1);
    await page().keyboard.press('Escape');
    await page().locator('dialog').waitFor({ state: 'detached' });
    expect(await page().evaluate(() => document.documentElement.style.overflow)).toBe('auto');
  });

  test('a PDF waits for a photo, but not for ever', async () => {
    const size = await page().evaluate(() => {
      const { setTimeout: wait } = window;
      // Only the wait of 8000 ms is cut to 80, other timers keep theirs; the real function is put
      // back once the PDF is there.
      window.setTimeout = ((act: () => void, ms: number) => wait(act, ms === 8000 ? 80 : ms)) as typeof setTimeout;
      return TAVIKDOC.pdfFromHtml('<p>Text</p><img src="/photo/never" alt="Foto">').then(pdf => {
        window.setTimeout = wait;
        return pdf.size;
      });
    });
    expect(size).toBeGreaterThan(1000);
  });

  test('a PDF is made anew after a change, and when it lacked a photo', async () => {
    await page().evaluate(() => {
      document.body.setAttribute('data-tkdoc-pdf', '');
      document.body.innerHTML = '<p>Text</p><img src="/photo/40x30"><button>PDF</button>';
      // The page's own request for the photo must be over before `save` starts counting.
      return document.images[0]?.decode();
    });
    const save = async () => {
      asked.length = 0;
      // Waiting begins before the click's work does, or a quick download would be missed.
      const saved = page().waitForEvent('download');
      await page().evaluate(() => {
        TAVIKDOC.output(window, { button: document.querySelector('button') as HTMLButtonElement, title: 'A' });
      });
      await saved;
      return asked.length;
    };
    // The second save asks for nothing, as the PDF of the unchanged page is used again.
    expect([await save(), await save()]).toEqual([1, 0]);
    await page().evaluate(() => document.querySelector('img')?.setAttribute('src', '/photo/gone'));
    asked.length = 0;
    const [first, second] = [await save(), await save()];
    // The first save asks because the page has changed, the second because the PDF before it
    // lacked its photo.
    expect([first > 0, second > 0]).toEqual([true, true]);
  });
});
