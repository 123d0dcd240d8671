/*
 * Pairs names with paths under /web that carry a document's address.
 */
import type { Picture } from '../../../e2e/picture';

/**
 * Encoding keeps the address's own & inside href.
 */
const inApp = (href: string) => `/web?pid=7&href=${encodeURIComponent(href)}`;

export const pictures: Picture[] = [
  { name: 'document-summary', path: inApp('/proje_ozeti.php?pid=7&pdf=1&lang=de') },
  { name: 'document-projects', path: inApp('/projects.php') },
];
