import { dossierDecode } from './markup';

// What the app loads or opens on behalf of the dossier's page: nothing but photos of its project and files of records.

/** Each page that gives photos, with what its parameters may be. */
const PHOTOS = {
  '/api/awform.php': { a: /^photo$/, size: /^(full)?$/ },
  '/api/app_modules.php': { a: /^img$/, size: /^thumb$/, t: /^mf$/ },
};

const PHOTO_ID = /^[\w-]{1,100}$/;

/** The address of a photo of this project, else empty. */
export function dossierPhotoPath(src: string | undefined, pid: number): string {
  const path = dossierDecode(src);
  const [, rules] = Object.entries(PHOTOS).find(([page]) => path.startsWith(`${page}?`)) ?? [];
  const given = parametersOf(path.slice(path.indexOf('?') + 1));
  if (!rules || given?.get('pid') !== String(pid)) return '';
  const allowed = new Map(Object.entries({ ...rules, id: PHOTO_ID, pid: /./ }));
  const isPhoto =
    [...given.keys()].every(key => allowed.has(key)) &&
    [...allowed].every(([key, rule]) => rule.test(given.get(key) ?? ''));
  return isPhoto ? path : '';
}

/** Null when a part of it can't be read. */
function parametersOf(query: string): Map<string, string> | null {
  try {
    return new Map(
      query.split('&').map(pair => {
        const [key = ''] = pair.split('=', 1);
        return [decodeURIComponent(key), decodeURIComponent(pair.slice(key.length + 1))];
      }),
    );
  } catch {
    return null;
  }
}

const FILE = /^\/api\/(inspections|awform|purchasing)\.php\?[^\s<>"'\\#]+$/;

/** The address of a record's photo or file, else empty. */
export function dossierFilePath(href?: string): string {
  const path = dossierDecode(href);
  return FILE.test(path) && /[?&]a=(photo|file)(&|$)/.test(path) ? path : '';
}
