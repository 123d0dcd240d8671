import { fmtD } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { dotted } from '@/core/texts';
import { money, numberText } from '@/core/written';
import { esc } from '@/shared/report/esc';
import { reportPhotos, reportTable, written } from '@/shared/report/reportBody';
import type { Words } from '../model/names';
import { partRemark, partStateText, photoGroups } from '../model/parts';
import type { NcrMulti, NcrPart } from '../records';
import { bold, fieldSection, heading, muted, withNote } from './markup';
import { type PhotoMap, partPhotoPath } from './ncrPhotos';

/** How far each part is. */
export function partsSection(multi: NcrMulti, words: Words): string {
  const { text } = words;
  const { parts, state_n } = multi;
  const counts = ['new', 'fix', 'wait', 'ok'].map(state => `${text(`ncr.ps.${state}`)} ${toNumber(state_n[state])}`);
  const table = reportTable({
    columns: [
      { head: '#', look: 'c', width: '28px' },
      { head: text('ncr.p_pos') },
      { head: text('ncr.p_prof') },
      { head: text('ncr.ps_col'), width: '38%' },
      { head: text('ncr.p_last') },
      { head: text('ncr.p_photos'), look: 'c' },
    ],
    rows: parts.map((part, i) => [
      i + 1,
      bold(part.label),
      part.profile,
      withNote(partStateText(part, multi, words), partRemark(part, multi, words)),
      fmtD(part.at),
      part.photos.length ? text('ncr.ph_n', { n: part.photos.length }) : '—',
    ]),
  });
  return heading(`${text('ncr.p_h')} · ${parts.length}`) + muted(counts.join(' · ')) + table;
}

/** Four photos in a row beside the part, of one height and uncut: an upright one may show its defect at the edge. */
const PHOTO_STYLE = `<style>
.tkdoc .ncr-photos .tkdoc-photos>*{width:calc(25% - 8px);font-size:7.5pt}
.tkdoc .ncr-photos img{aspect-ratio:4/3}
.tkdoc .ncr-photos h4{margin:2px 0;font-size:8pt;font-weight:600;break-after:avoid}
</style>`;

/** The photos of the parts by stage, and what was noted about them. */
export function partPhotos(multi: NcrMulti, photos: PhotoMap, words: Words): string {
  const { text } = words;
  const shown = multi.parts.filter(({ photos, note }) => photos.length || note);
  if (!shown.length) return '';
  const groupsOf = (part: NcrPart) =>
    photoGroups(part, multi, words).map(group => {
      const pictures = group.photos.map(photo => ({
        src: photos.get(partPhotoPath(photo)) ?? null,
        caption: dotted(fmtD(photo.at), photo.by),
      }));
      return `<h4>${esc(group.caption)}</h4>${reportPhotos(pictures, text('in.photo_bad'))}`;
    });
  const table = reportTable({
    columns: [{ head: text('ncr.p_pos'), width: '17%' }, { head: text('ncr.ph_by_stage') }],
    rows: shown.flatMap(part => {
      const { label, profile, note } = part;
      const facts = [profile, partStateText(part, multi, words)].map(fact => `<div class="mut">${written(fact)}</div>`);
      return [
        [
          { html: `<b>${written(label)}</b>${facts.join('')}` },
          { html: groupsOf(part).join('') || `<span class="mut">${esc(text('ncr.ph_none'))}</span>` },
        ],
        ...(note ? [[{ html: `<b>${written(`${text('ncr.note_h')} · ${label}:`)}</b> ${written(note)}` }]] : []),
      ];
    }),
  });
  return `${PHOTO_STYLE}${heading(text('ncr.ph_h'))}${muted(text('ncr.ph_h_s'))}<div class="ncr-photos">${table}</div>`;
}

/** What the repair has cost the company. */
export function costSection(multi: NcrMulti, { text }: Words): string {
  const { category, hours_pj, hours_manual, hours_total, rate, labour, other_cost, total_cost } = multi;
  if (!toNumber(hours_total) && !toNumber(other_cost)) return '';
  const hours = (value: unknown) => `${numberText(toNumber(value), 1)} ${text('ncr.c_hs')}`;
  const pay = toNumber(rate) ? ` × ${money(rate)} = ${money(labour)}` : '';
  return fieldSection(text('ncr.c_h'), [
    [text('ncr.cat'), text(`ncr.cat_${category || 'internal'}`)],
    [text('ncr.c_pj'), hours(hours_pj?.h)],
    isSet(hours_manual) && [text('ncr.c_man'), hours(hours_manual)],
    [text('ncr.c_lab'), hours(hours_total) + pay],
    [text('ncr.c_other'), money(other_cost)],
    [text('ncr.c_tot'), money(total_cost)],
  ]);
}
