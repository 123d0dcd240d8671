import type { ShareOptions } from '../share';

/** The share sheet in tests: what it was given, and whether the phone has one. */
export const sheet = { isThere: true, files: [] as ({ uri: string } & ShareOptions)[] };

export const canShare = async () => sheet.isThere;
export const shareFile = async (uri: string, options: ShareOptions) => void sheet.files.push({ uri, ...options });
