import { ask, say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { move } from '@/platform/files';
import { print, toPdf } from '@/platform/print';
import { fileName } from './fileNames';
import { documentFile, share } from './handOver';

/** A whole HTML page. The title names the dialog and the PDF; `land` lays the paper across. */
type PrintRequest = { html: string; title?: string; land?: boolean };

export type PrintChoice = 'print' | 'share';

let isRunning = false;

/** Prints an A4 document or shares it as a PDF; without a choice the user is asked. One at a time. */
export async function printHtml({ html, title = '', land = false }: PrintRequest, choice?: PrintChoice): Promise<void> {
  if (isRunning) return;
  isRunning = true;
  try {
    const wanted = choice ?? (await askHow(title.trim()));
    if (wanted === 'print') await print(html, land);
    if (wanted === 'share') await sharePdf(html, land, fileName(title, 'application/pdf'));
  } catch (error) {
    await sayNoDocument(messageOf(error));
  } finally {
    isRunning = false;
  }
}

const askHow = (title: string) =>
  ask<PrintChoice | false>({
    title: title || t('Yazdır / PDF'),
    msg: t('Belge hazır. Yazdırabilir ya da PDF olarak paylaşabilirsiniz.'),
    buttons: [
      { text: t('Vazgeç'), value: false, kind: 'secondary' },
      { text: t('PDF paylaş'), value: 'share', kind: 'secondary' },
      { text: t('Yazdır'), value: 'print', kind: 'primary' },
    ],
  });

async function sharePdf(html: string, land: boolean, name: string) {
  const made = await toPdf(html, land);
  if (!made) return;
  const uri = documentFile(name);
  await move(made, uri);
  await share(uri, 'application/pdf', name);
}

export const sayNoDocument = (detail = '') => say(t('Belge hazırlanamadı — tekrar deneyin.'), detail);
