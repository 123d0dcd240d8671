import { open } from './files.web';
import type { FilePart } from './http';

export async function appendFile(form: FormData, field: string, file: FilePart) {
  form.append(field, new Blob([await open(file.uri)], { type: file.type }), file.name);
}

export const fetchFile = (url: string, init: RequestInit) => fetch(url, init);

/** A page can't reach the session cookie: only the server can end it. */
export async function clearCookies() {}
