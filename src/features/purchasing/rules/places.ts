/** Where a request belongs: to a series, else to a project. Both its record and the address of a screen say so. */
export type Place = { sid?: number | null; pid?: number | null };

/** An id out of an address, 0 for whatever is none. The router joins a repeated parameter with commas: the first counts. */
export function idFrom(value: unknown): number {
  const [text = ''] = String(value ?? '').split(',');
  const id = /^\d+$/.test(text) ? Number(text) : 0;
  return Number.isSafeInteger(id) ? id : 0;
}

export function placeOf(params: { serial?: string; pid?: string }): { sid: number; pid: number } {
  const sid = idFrom(params.serial);
  return { sid, pid: sid ? 0 : idFrom(params.pid) };
}

/** As the server's addresses name it; empty for all projects together. */
function scopeOf({ sid, pid }: Place): string {
  if (idFrom(sid)) return `serial=${idFrom(sid)}`;
  return idFrom(pid) ? `pid=${idFrom(pid)}` : '';
}

const query = (...parts: string[]) => parts.filter(Boolean).join('&');

/** Everything that is done to a request goes to its own place, not to that of the list it was opened from. */
export const buyPath = (place: Place, operation: string) => `/api/buy.php?${query(`a=${operation}`, scopeOf(place))}`;

export const detailPath = (id: number) => `/api/buy.php?a=get&id=${id}`;

/** The link that opens a request. */
export const requestHref = (place: Place, id: number) => `/purchasing.php?${query(scopeOf(place), `id=${id}`)}`;

/** An attachment's address; empty when the file's id is none. */
export const attachmentPath = (id: number, file: string) =>
  idFrom(id) && /^[\da-f]{16}$/.test(file) ? `/api/buy.php?a=file&id=${id}&f=${file}` : '';
