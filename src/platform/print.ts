import * as Print from 'expo-print';
import { fitPage } from './fitPage';

/** A4 in points. */
const paper = (isLandscape: boolean) => (isLandscape ? { width: 842, height: 595 } : { width: 595, height: 842 });

/** Opens the phone's print dialog for an HTML page. */
export async function print(html: string, isLandscape: boolean) {
  const { landscape, portrait } = Print.Orientation;
  await Print.printAsync({
    html: await fitPage(html),
    ...paper(isLandscape),
    orientation: isLandscape ? landscape : portrait,
  });
}

/** The address of a new PDF, for the caller to keep or remove; null where only the print dialog can make one. */
export async function toPdf(html: string, isLandscape: boolean): Promise<string | null> {
  return (await Print.printToFileAsync({ html: await fitPage(html), ...paper(isLandscape) })).uri;
}
