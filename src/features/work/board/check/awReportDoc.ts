import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, lang, t } from '@/core/texts';
import { esc } from '@/shared/report/esc';
import type { ReportModel } from '@/shared/report/records';
import { type Content, reportPhotos, reportTable } from '@/shared/report/reportBody';
import type { AwProject } from '../host';
import type { AwCheckKey, AwReport } from '../records';
import { type AwReportDraft, awIndices, awReportDraft, awResult } from '../rulesReport';
import { resultText } from './resultText';

type Options = {
  check: AwCheckKey;
  project?: AwProject | null;
  /** As data addresses, in their order; null for one that couldn't be had. */
  photos?: readonly (string | null)[];
};

/** What a check has found, on paper. */
export function awReportDoc(reply: AwReport, { check, project, photos = [] }: Options): ReportModel {
  const draft = awReportDraft(reply);
  const { note, ok } = draft;
  const { short, sample, report } = reply;
  const result = resultText(awResult(check, { ...reply, ...draft }));
  const there = photos.filter(photo => photo !== null);
  const missing = photos.length - there.length;
  return {
    lang: lang(),
    title: dotted(wt(`hg.ck_t.${check}`), !!sample && !short && wt('hg.sample')),
    sub: dotted(project?.number, project?.name),
    foot: project?.number,
    badge: result,
    meta: [
      [wt('hg.aw_pos'), reply.pos || '—'],
      [wt('hg.aw_part'), reply.part || '—'],
      [wt('hg.aw_stage'), reply.stage || '—'],
      [wt('hg.r_result'), result],
      [wt('hg.r_by'), report?.by || '—'],
      [wt('hg.r_date'), fmtD(report?.date) || '—'],
    ],
    html: [
      section('hg.r_items', itemTable(reply, draft, check)),
      !short && check === 'weld' && draft.ndt.req ? section('hg.r_ndt', ndtTable(draft.ndt)) : '',
      !short && check === 'paint' && draft.dft.length ? section('hg.r_dft', dftTable(draft.dft)) : '',
      note ? section('common.note', `<p style="white-space:pre-wrap">${esc(note)}</p>`) : '',
      ok
        ? `<p class="mut" style="margin-top:10px">${esc([report?.by, wt('hg.r_confirm')].filter(Boolean).join(': '))}</p>`
        : '',
      section(
        'hg.aw_photos',
        there.length ? reportPhotos(there.map(src => ({ src }))) : missing ? '' : muted(wt('hg.r_no_photo')),
      ),
      missing ? muted(t('{n} fotoğraf belgeye eklenemedi.', { n: missing })) : '',
    ].join(''),
  };
}

const section = (title: string, body: string) => `<h2>${esc(wt(title))}</h2>${body}`;

const muted = (text: string) => `<p class="mut">${esc(text)}</p>`;

/** A result, which catches the eye when it is a rejection. */
function resultCell(code: string | undefined): Content {
  if (!code) return '—';
  const text = resultText(code);
  return code === 'ret' ? { html: `<b style="color:#9E1818">${esc(text)}</b>` } : text;
}

function itemTable(reply: AwReport, { items }: AwReportDraft, check: AwCheckKey): string {
  let last = '';
  return reportTable({
    columns: [{ head: wt('hg.r_items') }, { head: wt('hg.r_item_res'), look: 'c', width: '22%' }],
    rows: awIndices(reply).flatMap(item => {
      const group = reply.short ? '' : (reply.groups[item] ?? '');
      const isNew = group && group !== last;
      last = group || last;
      const row = [wt(`hg.ck.${check}.${item}`), resultCell(items[item])];
      return isNew ? [{ group: wt(`hg.ckg.${check}.${group}`) }, row] : [row];
    }),
  });
}

const ndtTable = ({ req, rows }: AwReportDraft['ndt']) =>
  req === 'var' && rows.length
    ? reportTable({ columns: [{}, {}], rows: rows.map(({ m, st }) => [m || '—', resultCell(st)]) })
    : `<p>${esc(wt(`hg.r_ndt_${req}`))}</p>`;

const dftTable = (rows: AwReportDraft['dft']) =>
  reportTable({
    columns: [
      { head: wt('hg.r_dft_coat') },
      ...(['t', 'n', 'mn', 'mx', 'av'] as const).map(field => ({ head: wt(`hg.r_dft_${field}`), look: 'n' as const })),
      { head: wt('hg.r_dft_st') },
    ],
    rows: rows.map(({ coat, t, n, mn, mx, av, st }) => [coat, t, n, mn, mx, av, resultCell(st)]),
  });
