import type { Folder } from './pickFolder';
import { shareFile } from './share.web';

/** A browser has one folder for us: its downloads. */
export const pickFolder = async (): Promise<Folder | null> => ({
  save: (name, type, base64) => shareFile(`data:${type};base64,${base64}`, { type, title: name }),
});
