import { fmtD, fmtDT } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { type Content, reportPhotos, reportTable } from '@/shared/report/reportBody';
import { isCostLine, ncrLogText } from '../model/log';
import { causeName, daysLate, defectName, figure, type Words } from '../model/names';
import { ncrPhotoPath } from '../model/photoPath';
import type { NcrCheckItem, NcrInspection, NcrRecord } from '../records';
import { fieldSection, heading, muted, redIf, withNote } from './markup';
import type { PhotoMap } from './ncrPhotos';

export const finding = ({ dtype, prio, qty, descr }: NcrRecord, words: Words) =>
  fieldSection(words.text('ncr.finding'), [
    [
      words.text('ncr.dtype'),
      dotted(defectName(dtype, words), prio && prio !== 'normal' && words.text(`ncr.prio.${prio}`)),
    ],
    toNumber(qty) !== 0 && [words.text('ncr.qty'), figure(qty)],
    [words.text('ncr.body'), descr],
  ]);

/** The inspection that raised it, item by item. */
export function inspection(raisedBy: NcrInspection, { text }: Words): string {
  const { seq, checklist, inspector, done_at, responsible, meas_txt } = raisedBy;
  const isMeasured = checklist.some(({ meas }) => meas);
  const table = reportTable({
    columns: [
      { head: '#', look: 'c', width: '28px' },
      { head: text('in.item') },
      ...(isMeasured
        ? ([
            { head: text('ncr.d1_measured'), look: 'c', width: '90px' },
            { head: text('ncr.d1_limit'), look: 'c', width: '100px' },
          ] as const)
        : []),
      { head: text('in.result'), look: 'c', width: '70px' },
    ],
    rows: checklist.map((item, i) => [
      i + 1,
      withNote(item.text, item.note),
      ...(isMeasured ? measured(item) : []),
      redIf(item.ok === false, resultOf(item, text)),
    ]),
  });
  const facts = dotted(
    `${text('in.inspected_by')}: ${inspector || '—'}`,
    fmtD(done_at),
    responsible && `${text('in.resp')}: ${responsible}`,
    meas_txt && `${text('in.qx_cond')}: ${meas_txt}`,
  );
  return heading(text('ncr.insp_rep', { n: seq })) + table + muted(facts);
}

const measured = ({ meas, value_txt, limit_txt, ok }: NcrCheckItem): Content[] => [
  meas ? redIf(ok === false && value_txt, value_txt || '—') : '',
  limit_txt,
];

function resultOf({ na, ok }: NcrCheckItem, text: Words['text']): string {
  if (na) return text('in.na');
  return ok == null ? '—' : text(ok ? 'in.ok' : 'in.nok');
}

export function management(record: NcrRecord, hasCost: boolean, words: Words): string {
  const { status, root_cause, corrective, preventive, cost, responsible, due_on, late } = record;
  const { text } = words;
  const lateness = due_on && late ? ` — ${text('ncr.days_late', { n: daysLate(due_on) })}` : '';
  return fieldSection(text('ncr.manage'), [
    [text('ncr.status'), text(`ncr.st.${status}`)],
    [text('ncr.root_cause'), causeName(root_cause, words) || text('ncr.rc.none')],
    [text('ncr.corrective'), corrective],
    [text('ncr.preventive'), preventive],
    hasCost && [text('ncr.k_cost'), money(cost)],
    [text('ncr.col.resp'), responsible],
    [text('ncr.due'), fmtD(due_on) + lateness],
  ]);
}

export const repair = ({ fix_note, fix_at, fix_by }: NcrRecord, { text }: Words) =>
  fix_note || fix_at
    ? fieldSection(text('ncr.fix_h'), [
        [text('ncr.fix_note'), fix_note],
        fix_at && [text('ncr.fix_done'), dotted(fix_by, fmtD(fix_at))],
      ])
    : '';

export function verification(record: NcrRecord, { text }: Words): string {
  const { verified_by, verified_at, closed_by, closed_at } = record;
  const { src_done, src_done_at, src_done_by, src_done_note } = record;
  const note = src_done_note ? ` — ${src_done_note}` : '';
  return fieldSection(text('ncr.verify'), [
    verified_by && [text('ncr.verified_by'), dotted(verified_by, fmtD(verified_at))],
    closed_by && [text('ncr.closed_by'), dotted(closed_by, fmtD(closed_at))],
    src_done && src_done_at && [text('ncr.src_done'), dotted(src_done_by, fmtD(src_done_at)) + note],
  ]);
}

export function ownPhotos({ photo_list }: NcrRecord, photos: PhotoMap, { text }: Words): string {
  const pictures = photo_list.map(photo => ({
    src: photos.get(ncrPhotoPath(photo)) ?? null,
    caption: text(`ncr.ph.${photo.from}`),
  }));
  const body = pictures.length ? reportPhotos(pictures, text('in.photo_bad')) : muted(text('ncr.no_photo'));
  return heading(text('ncr.photos')) + body;
}

const MOST_LINES = 25;

/** The latest changes. Without the costs, nothing tells how they changed either. */
export function history({ log }: NcrRecord, hasCost: boolean, words: Words): string {
  const lines = log.filter(line => hasCost || !isCostLine(line)).slice(-MOST_LINES);
  if (!lines.length) return '';
  const table = reportTable({
    columns: [{ width: '22%' }, { width: '22%' }, {}],
    rows: lines.map(line => [fmtDT(line.at), line.by, ncrLogText(line, words)]),
  });
  return heading(words.text('ncr.history')) + table;
}
