/** An SVG is drawn as a picture of its own, which has none of the page's fonts: it takes along those it writes with. */
export async function giveFonts(doc: Document) {
  const drawings = [...doc.querySelectorAll('svg')].filter(svg => svg.querySelector('text'));
  if (!drawings.length) return;
  const faces = [...doc.styleSheets].flatMap(({ cssRules }) =>
    [...cssRules].filter(rule => rule.constructor.name === 'CSSFontFaceRule').map(rule => rule as CSSFontFaceRule),
  );
  const view = doc.defaultView as Window;
  for (const svg of drawings) {
    const used = new Set(
      [...svg.querySelectorAll('text,tspan')].map(text => {
        const { fontFamily, fontWeight } = view.getComputedStyle(text);
        return `${plain(fontFamily.split(',')[0])} ${fontWeight}`;
      }),
    );
    const own = faces.filter(({ style }) =>
      used.has(`${plain(style.getPropertyValue('font-family'))} ${style.getPropertyValue('font-weight')}`),
    );
    const style = doc.createElementNS('http://www.w3.org/2000/svg', 'style');
    style.textContent = (await Promise.all(own.map(embedded))).join('');
    svg.prepend(style);
  }
}

const plain = (family = '') => family.replace(/["']/g, '').trim();

const files = new Map<string, Promise<string>>();

async function embedded({ cssText }: CSSFontFaceRule): Promise<string> {
  const [, address = ''] = /url\("([^"]+)"\)/.exec(cssText) ?? [];
  if (!address || address.startsWith('data:')) return cssText;
  const file = files.get(address) ?? readFont(address);
  files.set(address, file);
  return cssText.replace(address, await file.catch(() => address));
}

async function readFont(address: string): Promise<string> {
  const reply = await fetch(address);
  return dataUrl(await reply.blob());
}

export const dataUrl = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
