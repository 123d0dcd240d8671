type Kind = 'paper' | 'screen' | 'both' | 'neither';

/** What a media query is for: "print, screen" for both, "(min-width: 600px)" for neither. */
function kindOf(media: string): Kind {
  const kinds = media.split(',').flatMap(query => {
    const isNot = /^\s*not\s/i.test(query);
    const [print, screen]: [Kind, Kind] = isNot ? ['screen', 'paper'] : ['paper', 'screen'];
    return [/\bprint\b/i.test(query) ? [print] : [], /\bscreen\b/i.test(query) ? [screen] : []].flat();
  });
  return new Set(kinds).size > 1 ? 'both' : (kinds[0] ?? 'neither');
}

/**
 * Makes the document look on screen as it does on paper. Each stylesheet becomes text in its place: whoever copies the
 * document would load a linked one afresh, as it was.
 */
export function printMedia(doc: Document) {
  for (const sheet of [...doc.styleSheets]) {
    const { ownerNode, media, href } = sheet;
    const kind = kindOf(media.mediaText);
    if (!ownerNode || !('replaceWith' in ownerNode)) continue;
    if (kind === 'screen') {
      ownerNode.remove();
      continue;
    }
    try {
      const style = doc.createElement('style');
      style.textContent = paperRules(sheet.cssRules, href ?? doc.baseURI);
      if (kind !== 'paper') style.media = media.mediaText;
      ownerNode.replaceWith(style);
    } catch {
      // Another site's sheet can't be read: it stays as it is.
    }
  }
}

const isRule = <T extends CSSRule>(rule: CSSRule, name: string): rule is T => rule.constructor.name === name;

const paperRules = (rules: CSSRuleList, base: string): string =>
  [...rules]
    .map(rule => {
      if (isRule<CSSImportRule>(rule, 'CSSImportRule')) {
        return rule.styleSheet ? paperRules(rule.styleSheet.cssRules, rule.styleSheet.href ?? base) : '';
      }
      if (isRule<CSSSupportsRule>(rule, 'CSSSupportsRule')) {
        return `@supports ${rule.conditionText}{${paperRules(rule.cssRules, base)}}`;
      }
      const kind = isRule<CSSMediaRule>(rule, 'CSSMediaRule') ? kindOf(rule.media.mediaText) : 'neither';
      if (kind === 'screen') return '';
      if (kind === 'paper') return paperRules((rule as CSSMediaRule).cssRules, base);
      return rule.cssText.replace(/url\("([^"]*)"\)/g, (whole, address) =>
        /^(data:|#|$)/i.test(address) ? whole : `url("${new URL(address, base).href}")`,
      );
    })
    .join('\n');
