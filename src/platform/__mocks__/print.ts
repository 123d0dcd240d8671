import { fileIn, writeText } from '@/platform/files';

/** The pages that were printed in tests. */
export const printed: { html: string; isLandscape: boolean }[] = [];

export const print = async (html: string, isLandscape: boolean) => void printed.push({ html, isLandscape });

/** A "PDF" that holds the page's own text. */
export async function toPdf(html: string, _isLandscape: boolean): Promise<string | null> {
  const uri = fileIn('cache', 'Print', 'made.pdf');
  await writeText(uri, html);
  return uri;
}
