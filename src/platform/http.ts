import { fetch as fetchAsStream } from 'expo/fetch';
import { Networking } from 'react-native';

// The toolkit exports it but leaves it out of its types.
declare module 'react-native' {
  const Networking: { clearCookies(done: (hadCookies: boolean) => void): void };
}

/** A file on the phone on its way to the server. */
export type FilePart = { uri: string; name: string; type: string };

/**
 * The phone's HTTP client reads the file itself while it sends the form. Its name goes with the field's: on its own the
 * toolkit would send "Çelik listesi.pdf" as "%C3%87elik%20listesi.pdf", and so it would stand on the server.
 */
export async function appendFile(form: FormData, field: string, { name, ...file }: FilePart) {
  form.append(`${field}"; filename="${name.replace(/["\r\n]/g, '_')}`, file as unknown as Blob);
}

/**
 * For files, whose content can be read piece by piece; React Native's own `fetch` holds it several times in memory. Unlike
 * that one, it would stop where the server sends the request on.
 */
export const fetchFile = (url: string, init: RequestInit): Promise<Response> =>
  fetchAsStream(url, { ...init, redirect: 'follow' });

export const textOf = (answer: Response) => answer.text();

/** Forgets every server session, also those of pictures and the web view. */
export async function clearCookies() {
  await new Promise(resolve => Networking.clearCookies(resolve));
}
