import * as Print from 'expo-print';
import { fitPage } from './fitPage';

/** A page of A4, in points. Its letters keep their size where the phone is set to larger ones. */
const page = async (html: string, isLandscape: boolean) => ({
  html: await fitPage(html),
  ...(isLandscape ? { width: 842, height: 595 } : { width: 595, height: 842 }),
  textZoom: 100,
});

/** Opens the phone's print dialog for an HTML page. */
export async function print(html: string, isLandscape: boolean) {
  const { landscape, portrait } = Print.Orientation;
  await Print.printAsync({ ...(await page(html, isLandscape)), orientation: isLandscape ? landscape : portrait });
}

/** The address of a new PDF, for the caller to keep or remove; null where only the print dialog can make one. */
export async function toPdf(html: string, isLandscape: boolean): Promise<string | null> {
  return (await Print.printToFileAsync(await page(html, isLandscape))).uri;
}
