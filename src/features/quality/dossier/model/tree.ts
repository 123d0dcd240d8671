import { dossierDecode, readMarkup } from './markup';

export type DossierNode = {
  /** "root", "#text", or the element's name. */
  tag: string;
  attrs: Record<string, string>;
  children: DossierNode[];
  text?: string;
};

const LEFT_OUT = ['script', 'style', 'details', 'form'];
const ATTRIBUTES = ['class', 'href', 'src', 'title', 'alt', 'colspan', 'rowspan'];
const CHILDLESS = ['br', 'img', 'input', 'hr', 'meta', 'link'];

/** The dossier's page as a tree, with what the app shows of it. */
export function dossierTree(html?: string | null): DossierNode {
  const root: DossierNode = { tag: 'root', attrs: {}, children: [] };
  const open = [root];
  for (const piece of readMarkup(html ?? '', LEFT_OUT)) {
    const parent = open.at(-1) ?? root;
    if (typeof piece === 'string') {
      parent.children.push({ tag: '#text', attrs: {}, children: [], text: dossierDecode(piece) });
    } else if (piece.isEnd) {
      let place = open.length - 1;
      while (place > 0 && open[place]?.tag !== piece.name) place--;
      if (place > 0) open.length = place;
    } else {
      const node: DossierNode = { tag: piece.name, attrs: {}, children: [] };
      for (const [name, value] of piece.attrs) {
        if (value !== undefined && ATTRIBUTES.includes(name)) node.attrs[name] = dossierDecode(value);
      }
      parent.children.push(node);
      if (!piece.isEmpty && !CHILDLESS.includes(piece.name)) open.push(node);
    }
  }
  return root;
}

const PARAGRAPHS = ['div', 'p', 'li'];

export function dossierText({ tag, text, children }: DossierNode): string {
  if (tag === '#text') return text ?? '';
  if (tag === 'br') return '\n';
  return children.map(dossierText).join(PARAGRAPHS.includes(tag) ? ' ' : '');
}

const hasImage = ({ tag, children }: DossierNode): boolean => tag === 'img' || children.some(hasImage);

/** Nothing in it to see. */
export const isBlank = (node: DossierNode) => !dossierText(node).trim() && !hasImage(node);
