import { dataUrl } from '../dataUrl';

type Face = { rule: CSSFontFaceRule; name: string; css?: string };

/** An SVG is drawn as a picture of its own, which has none of the page's fonts: it takes along those it writes with. */
export async function giveFonts(doc: Document) {
  const drawings = [...doc.querySelectorAll('svg')].filter(svg => svg.querySelector('text'));
  if (!drawings.length) return;
  const faces = [...doc.styleSheets].flatMap(facesIn).map((rule): Face => ({ rule, name: nameOf(rule.style) }));
  const view = doc.defaultView as Window;
  for (const svg of drawings) {
    const used = new Set([...svg.querySelectorAll('text,tspan')].map(text => nameOf(view.getComputedStyle(text))));
    const own = faces.filter(({ name }) => used.has(name));
    const style = doc.createElementNS('http://www.w3.org/2000/svg', 'style');
    for (const face of own) face.css ??= await embedded(face.rule);
    style.textContent = own.map(({ css }) => css).join('');
    svg.prepend(style);
  }
}

function facesIn(sheet: CSSStyleSheet): CSSFontFaceRule[] {
  try {
    return [...sheet.cssRules].filter((rule): rule is CSSFontFaceRule => rule.constructor.name === 'CSSFontFaceRule');
  } catch {
    // Another site's sheet can't be read.
    return [];
  }
}

/** Its first family, and how bold it is. */
const nameOf = (style: Pick<CSSStyleDeclaration, 'getPropertyValue'>) => {
  const [family = ''] = style.getPropertyValue('font-family').split(',');
  return `${family.replace(/["']/g, '').trim()} ${style.getPropertyValue('font-weight')}`;
};

/** The rule with its file in it; as it was when the file can't be had. */
async function embedded({ cssText }: CSSFontFaceRule): Promise<string> {
  const [, address = ''] = /url\("([^"]+)"\)/.exec(cssText) ?? [];
  if (!address || address.startsWith('data:')) return cssText;
  try {
    const reply = await fetch(address);
    return cssText.replace(address, await dataUrl(await reply.blob()));
  } catch {
    return cssText;
  }
}
