import { Networking } from 'react-native';

// The toolkit exports it but leaves it out of its types.
declare module 'react-native' {
  const Networking: { clearCookies(done: (hadCookies: boolean) => void): void };
}

/** A file on the phone on its way to the server. */
export type FilePart = { uri: string; name: string; type: string };

/** The phone's HTTP client reads the file itself while it sends the form. */
export async function appendFile(form: FormData, field: string, file: FilePart) {
  form.append(field, file as unknown as Blob);
}

/** Forgets every server session, also those of pictures and the web view. */
export async function clearCookies() {
  await new Promise(resolve => Networking.clearCookies(resolve));
}
