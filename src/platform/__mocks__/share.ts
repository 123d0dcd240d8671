import type { ShareOptions } from '../share';

/** The share sheet in tests: what it was given, whether the phone has one, and when the user closes it. */
export const sheet = { isThere: true, files: [] as ({ uri: string } & ShareOptions)[], closed: Promise.resolve() };

export const canShare = async () => sheet.isThere;
export async function shareFile(uri: string, options: ShareOptions) {
  sheet.files.push({ uri, ...options });
  await sheet.closed;
}
