import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { type CellObject, loadXlsx, type WorkBook, type Xlsx } from '@/platform/xlsx';

/** Numbers stay numbers and texts stay texts; a date is its serial number (`dayOfSerial`). Null is an empty cell. */
export type Cell = string | number | boolean | null;

/** Rows and columns count from 0, which is the cell A1. A row ends with its last filled cell. */
export type Rows = readonly (readonly Cell[])[];

export type Sheet = { name: string; rows: Rows };

/** Days from the beginning of 1900, as the serials of most workbooks count, to that of 1904. */
const DAYS_TO_1904 = 1462;

/**
 * The sheets of a file in their order, hidden ones too. Only the first of merged cells holds a value. A text is a table
 * with ";" between its fields, which all stay texts. Fails with a message for the user.
 */
export async function readWorkbook(content: Uint8Array | string): Promise<Sheet[]> {
  const xlsx = await loadXlsx();
  const book = open(xlsx, content);
  const has1904 = Boolean(book.Workbook?.WBProps?.date1904);

  function read(cell: CellObject | undefined): Cell {
    // An error such as #N/A would read as its number.
    if (!cell || cell.t === 'e' || cell.v instanceof Date) return null;
    if (has1904 && cell.t === 'n' && xlsx.SSF.is_date(String(cell.z))) return Number(cell.v) + DAYS_TO_1904;
    return cell.v ?? null;
  }

  return book.SheetNames.map(name => ({
    name,
    rows: Array.from(book.Sheets[name]?.['!data'] ?? [], row => Array.from(row ?? [], read)),
  }));
}

function open(xlsx: Xlsx, content: Uint8Array | string): WorkBook {
  try {
    const data = typeof content === 'string' ? content : readable(content);
    return xlsx.read(data, {
      type: typeof data === 'string' ? 'string' : 'array',
      FS: ';',
      // The library reads the numbers of a text the American way: 50,5 would be 505.
      raw: true,
      dense: true,
      cellNF: true,
      cellText: false,
      cellFormula: false,
      cellHTML: false,
    });
  } catch (error) {
    const isLocked = /password|encrypt/i.test(messageOf(error));
    throw new Error(
      isLocked
        ? t('Bu dosya şifreli — şifresini kaldırıp tekrar deneyin.')
        : t('Bu dosya bir Excel dosyası değil ya da bozuk.'),
    );
  }
}

/** Workbooks are archives (ZIP, before 2007 OLE). What some programs export as one is a text: a CSV or a web page. */
function readable(bytes: Uint8Array): Uint8Array | string {
  const [first, second] = bytes;
  if ((first === 0x50 && second === 0x4b) || (first === 0xd0 && second === 0xcf)) return bytes;
  // The library would make a table of any picture or PDF.
  if (!bytes.length || bytes.some(byte => byte < 9)) throw new Error('Neither an archive nor a text');
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return bytes;
  }
}
