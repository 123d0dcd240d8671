import { pickWorkbook } from '@/shared/files/pickWorkbook';
import type { RozuveGrid } from './sheet';

/** Lets the user choose the customer's workbook, of which the first sheet counts. */
export async function pickRozuveGrid(): Promise<RozuveGrid | null> {
  const workbook = await pickWorkbook('rozuve.xlsx');
  return workbook && { name: workbook.fileName, grid: workbook.sheets[0]?.rows ?? [] };
}
