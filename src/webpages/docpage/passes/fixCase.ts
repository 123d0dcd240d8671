/** Writes capitals and small letters into the text: the drawing would turn a Turkish i into I. */
export function fixCase(doc: Document) {
  // The language decides the letters: in `tr` a small i becomes İ, in `de` it becomes I.
  const lang = doc.documentElement.lang || 'de';
  const view = doc.defaultView as Window;
  const walker = doc.createTreeWalker(doc.body, NodeFilter.SHOW_TEXT);
  // Collected first and written after the walk, so that no style is read between two changes of
  // the text.
  const changes: [Node, string][] = [];
  while (walker.nextNode()) {
    const { parentElement, textContent } = walker.currentNode;
    if (!parentElement || !textContent?.trim()) continue;
    const { textTransform } = view.getComputedStyle(parentElement);
    if (textTransform === 'uppercase') changes.push([walker.currentNode, inCase(textContent, 'Upper', lang)]);
    if (textTransform === 'lowercase') changes.push([walker.currentNode, inCase(textContent, 'Lower', lang)]);
  }
  for (const [node, text] of changes) node.textContent = text;
  const style = doc.createElement('style');
  // Added last: any earlier, the styles read above would all say `none`, and no text would be
  // changed.
  style.textContent = '*{text-transform:none!important}';
  doc.head.append(style);
}

function inCase(text: string, name: 'Upper' | 'Lower', lang: string): string {
  try {
    return text[`toLocale${name}Case`](lang);
  } catch {
    // A malformed language tag makes the locale call throw; the plain one needs no language.
    return text[`to${name}Case`]();
  }
}
