import type { NcrListReply, NcrRecord } from '@/features/ncr/records';
import type { PhotoMap } from '@/features/ncr/report/ncrPhotos';
import { ncrPhotos } from '@/features/ncr/report/ncrPhotos';
import { ncrReport } from '@/features/ncr/report/ncrReport';
import { openReport } from '@/shared/report/openReport';
import type { HtmlDoc, ReportModel } from '@/shared/report/records';

type Projects = Pick<NcrListReply, 'projects' | 'today'>;

const PICTURE = /^data:image\/(jpeg|png|webp);base64,[A-Za-z0-9+/=]+$/;

/** The older document about a non-conformance: without its parts, and always with all that it tells. */
export function ncrOneReport(record: NcrRecord, list: Projects, photos: PhotoMap): ReportModel {
  const pictures = new Map([...photos].filter(([, picture]) => PICTURE.test(picture)));
  const all = { insp: true, parts: true, photos: true, cost: true, hist: true };
  return ncrReport({ ...record, multi: null }, list, pictures, all);
}

export async function openNcrOneReport(record: NcrRecord, list: Projects, options?: HtmlDoc): Promise<void> {
  await openReport(ncrOneReport(record, list, await ncrPhotos({ ...record, multi: null }, Infinity)), options);
}
