import { api } from '@/core/server/client';
import { loadPhotos } from '@/shared/report/loadPhotos';
import { openReport } from '@/shared/report/openReport';
import { photoLoader } from '@/shared/report/photos';
import type { AwCheckAt, AwProject } from '../host';
import { type AwReport, readAwReport } from '../records';
import { awReportDoc } from './awReportDoc';

const MB = 1024 * 1024;

export const loadAwReport = (pid: number, { unit, k, check }: AwCheckAt): Promise<AwReport> =>
  api(`/api/awform.php?a=report&pid=${pid}&key=${encodeURIComponent(unit)}&k=${k}&check=${check}`).then(readAwReport);

export const checkPhotoPath = (pid: number, id: string) =>
  `/api/awform.php?a=photo&pid=${pid}&id=${encodeURIComponent(id)}`;

type Options = AwCheckAt & {
  pid: number;
  project?: AwProject | null;
  /** Opens the form of this check: nobody has reported yet, or the user wants to change the report. */
  onEdit: () => void;
};

/** Opens the report of a check as a document. */
export async function openAwReport({ pid, project, onEdit, ...at }: Options): Promise<void> {
  const reply = await loadAwReport(pid, at);
  if (!reply.report) return onEdit();
  const load = photoLoader(undefined, { largest: 12 * MB, room: 40 * MB });
  const photos = await loadPhotos(reply.report.photos, id => load(checkPhotoPath(pid, id)));
  const edit = reply.edit ? { onPress: onEdit } : undefined;
  await openReport(awReportDoc(reply, { check: at.check, project, photos }), { edit });
}
