import type { BrowserContext } from 'playwright-core';

/** As on a phone that is set to larger letters. There, headings and icons grow less than here. */
export async function enlargeLetters(context: BrowserContext, scale: number) {
  await context.addInitScript(percent => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(`* { -webkit-text-size-adjust: ${percent}% !important; }`);
    document.adoptedStyleSheets.push(sheet);
  }, scale * 100);
  // The toolkit takes a browser's letters for unscaled.
  await context.route('**/*.js', async route => {
    const response = await route.fetch();
    const script = await response.text();
    await route.fulfill({ response, body: script.replace(/fontScale: ?1\b/g, `fontScale:${scale}`) });
  });
}

/** The texts and controls that end beyond the right edge of the page, where nobody can scroll to. */
export function beyondTheEdge() {
  const strips = [...document.querySelectorAll('div')].filter(box =>
    /auto|scroll/.test(getComputedStyle(box).overflowX),
  );
  return [...document.querySelectorAll('[dir=auto], [role=button], input')]
    .filter(box => box.getBoundingClientRect().right > innerWidth + 1 && box.checkVisibility())
    .filter(box => !box.closest('[aria-hidden=true]') && !strips.some(strip => strip.contains(box)))
    .map(box => box.textContent || box.ariaLabel);
}

/** What the buttons in the colour of the main one are called, where there are several: each page has one. */
export function mainButtons(color: string) {
  const front = [...document.querySelectorAll('[aria-modal=true]')].at(-1) ?? document.body;
  const found = [...front.querySelectorAll('[role=button], button')].filter(
    box =>
      getComputedStyle(box).backgroundColor === color && box.checkVisibility() && !box.closest('[aria-hidden=true]'),
  );
  return found.length > 1 ? found.map(box => box.ariaLabel || box.textContent) : [];
}
