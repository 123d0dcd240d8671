/** By the first fragment that the content type holds. */
const EXTENSIONS = Object.entries({
  pdf: 'pdf',
  jpeg: 'jpg',
  jpg: 'jpg',
  png: 'png',
  webp: 'webp',
  gif: 'gif',
  heic: 'heic',
  spreadsheetml: 'xlsx',
  'ms-excel': 'xls',
  csv: 'csv',
  zip: 'zip',
  wordprocessingml: 'docx',
  msword: 'doc',
  presentationml: 'pptx',
  plain: 'txt',
  json: 'json',
});

const TYPES = new Map([
  ['pdf', 'application/pdf'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['webp', 'image/webp'],
  ['gif', 'image/gif'],
  ['heic', 'image/heic'],
  ['xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  ['xls', 'application/vnd.ms-excel'],
  ['csv', 'text/csv'],
  ['zip', 'application/zip'],
  ['docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['txt', 'text/plain'],
]);

const DOCUMENT =
  /\.(pdf|jpe?g|png|gif|webp|heic|bmp|svg|xls[xm]?|csv|zip|docx?|pptx?|dwg|dxf|ifc|txt|mp4|mov|m4a|mp3)$/i;

export const isDocumentName = (name: string) => DOCUMENT.test(name);

export const extensionOfType = (type: string) =>
  EXTENSIONS.find(([fragment]) => type.toLowerCase().includes(fragment))?.[1] ?? '';

export const extensionOfName = (name: string) => /\.([^.]*)$/.exec(name)?.[1]?.toLowerCase() ?? '';

/** They show nothing, or turn the letters after them round: "Plan\u202Efdp.exe" reads as "Planexe.pdf". */
const UNSEEN = /[\u061C\u200B-\u200F\u202A-\u202E\u2060-\u206F\uFEFF]/g;

/** A name from outside as it may stand on screen: with the ending that it has. */
export const shownName = (name: string) => name.replace(UNSEEN, '');

/**
 * A name from outside as one that is safe in any folder: no separators, and never "..". The extension of the content
 * type is added where there is none; the year of a date at the end is no extension.
 */
export function fileName(name: string, type = ''): string {
  const clean =
    shownName(name)
      .replace(/\s+/g, ' ')
      .replace(/[\\/:*?"<>|]+/g, '_')
      .trim()
      .slice(-120)
      .replace(/^[.\s]+/, '') || 'TAVIK';
  const extension = extensionOfType(type);
  return extension && !/\.(?=\d*[a-z])[a-z\d]{2,5}$/i.test(clean) ? `${clean}.${extension}` : clean;
}

/** The content type; the name knows better where the server only says that it is some file. */
export function mimeOf(type: string, name = ''): string {
  const clean = type.replace(/;.*/, '').trim().toLowerCase();
  const isVague = !clean || /octet-stream|binary|force-download/.test(clean);
  return (isVague && TYPES.get(extensionOfName(name))) || clean || 'application/octet-stream';
}
