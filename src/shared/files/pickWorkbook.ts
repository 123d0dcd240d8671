import { readBytes } from '@/platform/files';
import { pickFiles } from '@/platform/pickFiles';
import { readWorkbook, type Sheet } from './readWorkbook';

/** Some file managers give a spreadsheet no type of its own, so any file can be chosen. */
const TYPES = ['application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'application/vnd.ms-excel', '*/*'];

/** Lets the user choose a spreadsheet; null when he chooses none. Fails with a message for him when it can't be read. */
export async function pickWorkbook(nameless = 'excel.xlsx'): Promise<{ fileName: string; sheets: Sheet[] } | null> {
  const [file] = await pickFiles(TYPES);
  if (!file) return null;
  const sheets = await readWorkbook(await readBytes(file.uri));
  return { fileName: file.name || nameless, sheets };
}
