import { open } from './files.web';
import type { ShareOptions } from './share';

export const canShare = async () => true;

/** A browser saves the file among its downloads. */
export async function shareFile(uri: string, { title }: ShareOptions) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await open(uri));
  link.download = title;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
