import { loadXlsx } from '@/platform/xlsx';
import { saveXlsx } from '@/shared/files/saveFiles';
import { openReport } from '@/shared/report/openReport';
import type { AwProject } from '../host';
import type { AwBoard } from '../records';
import type { AwFilter } from '../rules';
import { boardPaper, boardRows } from './boardPaper';

/** Opens the pieces that the filter leaves as a document. */
export const printBoard = (board: AwBoard, filter: AwFilter, project?: AwProject) =>
  openReport(boardPaper(board, filter, project));

/** Offers the same to the phone's other apps as a spreadsheet. */
export async function exportBoard(board: AwBoard, filter: AwFilter) {
  const { utils } = await loadXlsx();
  const book = utils.book_new();
  utils.book_append_sheet(book, utils.aoa_to_sheet(boardRows(board, filter), { dense: true }), 'TAVIK');
  await saveXlsx(book, 'TAVIK-atolye-takip.xlsx');
}
