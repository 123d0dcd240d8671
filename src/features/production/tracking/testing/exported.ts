import { pickWorkbook } from '@/shared/files/pickWorkbook';
import type { SteelBaseReply } from '@/steel/records';
import { downloadXlsx } from '../exportForm';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

/** The tracking form of a project as its reader gets it. */
export async function exported(pid: number, reply: SteelBaseReply) {
  disk.clear();
  const result = await downloadXlsx(pid, reply);
  picker.files = [...disk.keys()].map(uri => ({ uri, name: result.name }));
  const file = (await pickWorkbook()) ?? { fileName: '', sheets: [] };
  return { ...result, file };
}
