import { fmtD } from '@/core/dates';
import { dotted } from '@/core/texts';
import { openReport } from '@/shared/report/openReport';
import type { HtmlDoc, ReportModel } from '@/shared/report/records';
import { APP_WORDS, originName, type Words } from '../model/names';
import type { NcrListReply, NcrRecord } from '../records';
import { REPORT_STYLE } from './markup';
import { ncrPhotos, type PhotoMap } from './ncrPhotos';
import { costSection, partPhotos, partsSection } from './partsSections';
import * as section from './recordSections';

/** What the document tells, as far as it was recorded. */
export type NcrSections = { insp: boolean; parts: boolean; photos: boolean; cost: boolean; hist: boolean };

const FOR_THE_COMPANY: NcrSections = { insp: true, parts: true, photos: true, cost: true, hist: false };

// Texts keep their lines, and long ones run on to the next page: else this one would stay half empty.
const TEXT_STYLE = `<style>
.tkdoc td{white-space:pre-line;orphans:3;widows:3}
.tkdoc .t tr{break-inside:auto}
.tkdoc td div.mut{break-before:avoid}
.tkdoc .hint{break-after:avoid}
</style>`;

type Projects = Pick<NcrListReply, 'projects' | 'today'>;

/** Opens the document about a non-conformance, with an edit button where there is something to edit. */
export async function openNcrReport(record: NcrRecord, list: Projects, edit?: HtmlDoc['edit']): Promise<void> {
  await openReport(ncrReport(record, list, await ncrPhotos(record)), edit && { edit });
}

export function ncrReport(
  record: NcrRecord,
  { projects, today }: Projects,
  photos: PhotoMap,
  has: NcrSections = FOR_THE_COMPANY,
  words: Words = APP_WORDS,
): ReportModel {
  const { text, lang } = words;
  const { code, label, status, created_at, created_by, inspection, multi } = record;
  const { number, name, client, location } = projects.find(({ id }) => id === record.project_id) ?? {};
  const parted = multi?.parts.length ? multi : null;
  return {
    lang,
    title: `${text('ncr.rep_title')} ${code}`,
    sub: dotted(number, name, client, location),
    badge: text(`ncr.st.${status}`),
    foot: dotted(number, code),
    meta: [
      [text('ncr.part'), label || text('ncr.no_part')],
      [text('ncr.col.source'), originName(record, words)],
      [text('ncr.opened'), dotted(fmtD(created_at), created_by)],
      [text('ncr.f_date'), fmtD(today)],
    ],
    html: [
      REPORT_STYLE,
      TEXT_STYLE,
      section.finding(record, words),
      has.insp && inspection && section.inspection(inspection, words),
      section.management(record, has.cost, words),
      has.parts && parted && partsSection(parted, words),
      has.photos && parted && partPhotos(parted, photos, words),
      has.cost && multi && costSection(multi, words),
      section.repair(record, words),
      section.verification(record, words),
      has.photos && (record.photo_list.length || !parted) && section.ownPhotos(record, photos, words),
      has.hist && section.history(record, has.cost, words),
    ]
      .filter(Boolean)
      .join(''),
    sign: ['ncr.sign_prep', 'in.sign_qm', 'in.sign_pm'].map(key => text(key)),
  };
}
