import { extensionOfType } from '@/shell/links/fileNames';

const CERTIFICATE = /^(application\/pdf|image\/(jpeg|png|webp|gif|heic))$/;

/** What a downloaded certificate is called on the phone; empty for a type that none has. */
export const certificateName = (row: number, file: string, type: string) =>
  CERTIFICATE.test(type) ? `TAVIK-3.1-${row}-${file}.${extensionOfType(type)}` : '';
