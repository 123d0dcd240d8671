export type { CellObject, WorkBook } from '@e965/xlsx';

/** The spreadsheet library, for making workbooks: `utils.book_new`, `utils.aoa_to_sheet` … */
export type Xlsx = typeof import('@e965/xlsx');

let loading: Promise<Xlsx> | null = null;

/** The library weighs a megabyte, so it is loaded when somebody needs it, once. After a failure the next call tries again. */
export function loadXlsx(): Promise<Xlsx> {
  loading ??= import('@e965/xlsx').catch(error => {
    loading = null;
    throw error;
  });
  return loading;
}

/** For screens that will need it: their exports and imports don't wait for it then. */
export function preloadXlsx() {
  loadXlsx().catch(() => {});
}
