/** On what this script adds to a page for a while. It is no part of the document. */
export const ASIDE = 'data-tkdoc-aside';

const CSS = `
.tkdoc-print-bar,.tkdoc-frame>thead,.tkdoc-frame>tfoot,[data-pdf-off]{display:none!important}
html,body,body.tkdoc-body{background:#fff!important;color-scheme:light!important}
.tkdoc-sheet{max-width:none!important;margin:0!important;box-shadow:none!important}
*,::before,::after{animation:none!important;transition:none!important}
`;

const LANDSCAPE = /@page\s*\{[^}]*landscape/i;

/** A whole page as a document of its own, in which nothing runs and no photo loads yet. */
export function stillPage(html: string) {
  const page = new DOMParser().parseFromString(html, 'text/html');
  for (const each of page.querySelectorAll('script,noscript,iframe,object,embed,meta[http-equiv],picture source')) {
    each.remove();
  }
  for (const element of page.querySelectorAll('*')) {
    for (const { name } of [...element.attributes]) if (name.startsWith('on')) element.removeAttribute(name);
  }
  for (const photo of page.querySelectorAll('img')) {
    photo.setAttribute('data-src', photo.getAttribute('src') ?? '');
    for (const name of ['src', 'srcset', 'loading']) photo.removeAttribute(name);
  }
  const style = page.createElement('style');
  style.textContent = CSS;
  page.head.append(style);
  const isLandscape =
    Boolean(page.querySelector('.tkdoc-land')) ||
    [...page.querySelectorAll('style')].some(({ textContent }) => LANDSCAPE.test(textContent ?? ''));
  return { html: `<!DOCTYPE html>${page.documentElement.outerHTML}`, isLandscape };
}

/** Shows a page out of sight, as wide and as high as its paper. */
export async function openFrame(view: Window, html: string, [width, height]: readonly [number, number]) {
  const { document } = view;
  const frame = document.createElement('iframe');
  frame.setAttribute(ASIDE, '');
  frame.setAttribute('aria-hidden', 'true');
  frame.tabIndex = -1;
  frame.style.cssText = `position:fixed;top:0;left:${-width - 6000}px;width:${width}px;height:${height}px;border:0;pointer-events:none`;
  frame.srcdoc = html;
  const loaded = new Promise(resolve => frame.addEventListener('load', resolve, { once: true }));
  (document.body ?? document.documentElement).append(frame);
  await loaded;
  return frame;
}

/** Runs a script of the platform in a frame. */
export function loadScript(doc: Document, address: string): Promise<unknown> {
  const script = doc.createElement('script');
  script.src = address;
  const loaded = new Promise((resolve, reject) => {
    script.onload = resolve;
    script.onerror = () => reject(new Error(`script: ${address}`));
  });
  doc.head.append(script);
  return loaded;
}

/** No photo has come for so long that no more are waited for. */
const PATIENCE_MS = 8000;

/**
 * Loads the photos of a still page, as long as they keep arriving. Says whether all have come: those that haven't give up
 * their address, for whatever is done with the page next would wait for them.
 */
export async function loadPhotos(doc: Document, onPhoto: (photo: HTMLImageElement) => void): Promise<boolean> {
  const photos = [...doc.images].filter(photo => photo.dataset.src);
  let left = photos.length;
  const missing = new Set(photos);
  await new Promise<void>(resolve => {
    let timer = 0;
    const wait = () => {
      clearTimeout(timer);
      if (!left) return resolve();
      timer = window.setTimeout(resolve, PATIENCE_MS);
    };
    for (const photo of photos) {
      const settle = (hasCome: boolean) => {
        photo.onload = photo.onerror = null;
        left--;
        if (hasCome) {
          missing.delete(photo);
          onPhoto(photo);
        }
        wait();
      };
      photo.onload = () => settle(true);
      photo.onerror = () => settle(false);
      photo.src = photo.dataset.src ?? '';
    }
    wait();
  });
  for (const photo of missing) {
    photo.onload = photo.onerror = null;
    photo.removeAttribute('src');
  }
  return !missing.size;
}
