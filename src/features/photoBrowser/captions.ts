import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import type { PhotoBrowserData, PhotoRow } from './records';

/** What the reply knows of the records behind the photos. */
export type Known = Pick<PhotoBrowserData, 'units' | 'insp' | 'ncr'>;

export type Mark = { text: string; tone?: 'bad' | 'done' | 'prog' | 'mut' };

export const photoCount = (n: number) => (n === 1 ? wt('fo.n_photo1') : wt('fo.n_photos', { n: numberText(n) }));

/** The day and, when it is known, the time. */
export function timeText(at = '') {
  const time = at.slice(11, 16);
  return [fmtD(at), time !== '00:00' && time].filter(Boolean).join(' ');
}

export const areaText = (area?: string) => (area === 'shop' ? wt('fo.t_shop') : area === 'site' ? wt('fo.t_site') : '');

export const inspectionText = ({ i = '' }: PhotoRow, { insp }: Known) => wt('fo.s.insp', { no: insp[i]?.no ?? '' });

export const ncrCode = (id = '', { ncr }: Known) => ncr[id]?.code ?? 'NCR';

export function captionOf(photo: PhotoRow, known: Known): string {
  const { s, x, st } = photo;
  switch (s) {
    case 'field':
      return wt(x === 'defect' ? 'fo.s.field_defect' : 'fo.s.field_note');
    case 'chat':
      return wt('fo.s.chat');
    case 'part':
      return st === 'ok' ? wt('fo.s.part_ok') : st === 'nok' ? wt('fo.s.part_nok') : wt('fo.s.part');
    case 'insp':
      return inspectionText(photo, known);
    case 'ncr': {
      const c = ncrCode(photo.n, known);
      return x === 'fix' ? wt('fo.s.ncr_fix', { c }) : c;
    }
    case 'aw':
      return dotted(wt('fo.s.aw'), x && wt(`hg.ck_t.${x}`));
    case 'diary':
      return wt('fo.s.diary');
    case 'ship':
      return wt(x === 'note' ? 'fo.s.ship_note' : 'fo.s.ship_receipt');
    case 'dem':
      return wt('fo.s.dem');
    default:
      return wt('fo.photo');
  }
}

/** How an inspection stands; null when the dictionary has no word for it. */
export function inspectionMark(st = '', otherTone?: Mark['tone']): Mark | null {
  const text = wt(`fo.ist.${st}`);
  return text ? { text, tone: st === 'failed' ? 'bad' : st === 'passed' ? 'done' : otherTone } : null;
}

export function ncrMark(st = ''): Mark | null {
  const text = wt(`ncr.st.${st}`);
  return text ? { text, tone: st === 'open' || st === 'in_fix' ? 'bad' : 'done' } : null;
}

export function statusOf({ s, i = '', n = '', st }: PhotoRow, { insp, ncr }: Known): Mark | null {
  if (s === 'insp') return insp[i] ? inspectionMark(insp[i].st) : null;
  if (s === 'ncr') return ncr[n] ? ncrMark(ncr[n].st) : null;
  switch (st) {
    case 'ok':
      return { text: wt('fo.st.ok'), tone: 'done' };
    case 'nok':
      return { text: wt('fo.st.nok'), tone: 'bad' };
    case 'open':
      return { text: wt('fo.st.open'), tone: 'bad' };
    case 'done':
      return { text: wt('fo.st.done'), tone: 'done' };
    default:
      return null;
  }
}
