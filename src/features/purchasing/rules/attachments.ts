import type { Download } from '@/core/server/download';
import { extensionOfName, mimeOf } from '@/shell/links/fileNames';

const EXTENSIONS = new Map([
  ['application/pdf', 'pdf'],
  ['image/jpeg', 'jpg'],
  ['image/png', 'png'],
  ['image/webp', 'webp'],
  ['image/gif', 'gif'],
  ['image/heic', 'heic'],
  ['text/plain', 'txt'],
  ['text/csv', 'csv'],
  ['application/zip', 'zip'],
  ['application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'xlsx'],
  ['application/vnd.ms-excel', 'xls'],
  ['application/vnd.openxmlformats-officedocument.wordprocessingml.document', 'docx'],
  ['application/msword', 'doc'],
]);

/** What also goes under a type: a spreadsheet is a zip file, a drawing may be a text. */
const RELATED = new Map([
  ['application/zip', ['zip', 'xlsx', 'docx']],
  ['text/plain', ['txt', 'csv', 'dxf']],
]);

type File = Pick<Download, 'type' | 'name' | 'bytes'>;

const textOf = (bytes: Uint8Array) => new TextDecoder().decode(bytes);

/** The server sends a page where it has no file to give. */
const isPage = (bytes: Uint8Array) => /^\s*<(!doctype\s+html|html\b|script\b)/i.test(textOf(bytes.subarray(0, 512)));

const isZip = (bytes: Uint8Array) => [80, 75, 3, 4].every((byte, i) => bytes[i] === byte);

/** Where the server only says that it is some file, name and content have to agree. */
function typeOf({ type, name, bytes }: File): string {
  if (type !== 'application/octet-stream') return type;
  const isNamed = (as: string) => RELATED.get(as)?.includes(extensionOfName(name));
  if (isNamed('application/zip') && isZip(bytes)) return 'application/zip';
  return isNamed('text/plain') && !textOf(bytes).includes('\ufffd') ? 'text/plain' : '';
}

/** The name and type under which a downloaded attachment is handed on; null for what none can be. */
export function attachmentOf(file: File, request: number, id: string): { name: string; type: string } | null {
  const type = typeOf(file);
  const extension = EXTENSIONS.get(type);
  if (!extension || !file.bytes.length || isPage(file.bytes)) return null;
  const isFitting = (RELATED.get(type) ?? [extension]).includes(extensionOfName(file.name));
  const name = isFitting ? file.name : `TAVIK-${request}-${id}.${extension}`;
  return { name, type: type === 'application/zip' ? mimeOf('', name) : type };
}
