import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { extensionOfType } from '@/shell/links/fileNames';

/** A photo or a document that waits for its upload. Which fields it has depends on where it was picked. */
export type IncomingFile = {
  uri: string;
  name?: string | null;
  fileName?: string | null;
  mimeType?: string | null;
  size?: number | null;
  fileSize?: number | null;
};

const MOST_FILES = 10;
const MOST_BYTES = 15 * 1024 * 1024;

export const incomingFileName = ({ name, fileName }: IncomingFile, label: string) => name || fileName || label;

/** The list with the picked files behind it. Fails with a message, and takes none, when one of them can't join. */
export function withIncomingFiles(held: IncomingFile[], picked: IncomingFile[], label: string): IncomingFile[] {
  if (held.length + picked.length > MOST_FILES) throw new Error(t('En fazla 10 dosya seçebilirsiniz.'));
  const large = picked.find(({ size, fileSize }) => (size ?? fileSize ?? 0) > MOST_BYTES);
  if (large) throw new Error(wt('p5.err.big', { f: incomingFileName(large, label) }));
  return [...held, ...picked];
}

const CERTIFICATE = /^(application\/pdf|image\/(jpeg|png|webp|gif|heic))$/;

/** What a downloaded certificate is called on the phone; empty for a type that none has. */
export const certificateName = (row: number, file: string, type: string) =>
  CERTIFICATE.test(type) ? `TAVIK-3.1-${row}-${file}.${extensionOfType(type)}` : '';
