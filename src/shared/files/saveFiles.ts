import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { writeBytes } from '@/platform/files';
import { pickFolder } from '@/platform/pickFolder';
import { canShare } from '@/platform/share';
import { loadXlsx, type WorkBook } from '@/platform/xlsx';
import { fileName as safeName } from '@/shell/links/fileNames';
import { documentFile, share } from '@/shell/links/handOver';

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** Writes a workbook and offers it to the phone's other apps. The name ends in ".xlsx". */
export async function saveXlsx(workbook: WorkBook, fileName: string) {
  const xlsx = await loadXlsx();
  // Writing a large one takes seconds: the button shows first that it is at work.
  await new Promise(resolve => setTimeout(resolve));
  const name = safeName(fileName);
  const uri = documentFile(name);
  await writeBytes(uri, new Uint8Array(xlsx.write(workbook, { type: 'array', bookType: 'xlsx', compression: true })));
  if (await canShare()) await share(uri, XLSX, name);
  else say(t('Dosya kaydedildi'), name);
}

/** Puts a file that the server sent as base64 into a folder of the user's choice. */
export async function saveB64(name: string, type: string | null | undefined, base64 = '') {
  const fileName = name ? safeName(name) : 'dosya';
  const folder = await pickFolder().catch(error => void say(t('İndirilemedi'), messageOf(error)));
  if (!folder) return;
  await folder.save(fileName, type || 'application/octet-stream', base64);
  say(t('Dosya kaydedildi'), fileName);
}
