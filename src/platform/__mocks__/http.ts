import type { FilePart } from '../http';
import { readBytes } from './files';

/** The session cookie of the phone in tests: the server's `fetch` in `testing/server` keeps it here. */
export const cookies = new Map<string, string>();

export async function appendFile(form: FormData, field: string, file: FilePart) {
  const bytes = new Uint8Array(await readBytes(file.uri));
  form.append(field, new Blob([bytes], { type: file.type }), file.name);
}

export const fetchFile = (url: string, init: RequestInit) => fetch(url, init);
export const textOf = (answer: Response) => answer.text();
export const clearCookies = async () => cookies.clear();
