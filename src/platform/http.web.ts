import { open } from './files.web';
import type { FilePart } from './http';

export async function appendFile(form: FormData, field: string, file: FilePart) {
  form.append(field, new Blob([await open(file.uri)], { type: file.type }), file.name);
}

export const fetchFile = (url: string, init: RequestInit) => fetch(url, init);

/** A browser would hold up the page while it reads a long answer at once. */
export async function textOf(answer: Response) {
  const reader = answer.body?.getReader();
  const decoder = new TextDecoder();
  let text = '';
  for (;;) {
    const { done, value } = (await reader?.read()) ?? { done: true };
    text += decoder.decode(value, { stream: !done });
    if (done) return text;
    if (value && value.length > 500_000) await new Promise(resolve => setTimeout(resolve));
  }
}

/** A page can't reach the session cookie: only the server can end it. */
export async function clearCookies() {}
