import { fmtD, isoWeekOf } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { partHref } from '@/shell/links/partHref';
import type { SiteHref } from '@/shell/nav/records';
import { captionOf, inspectionText, type Known, ncrCode } from './captions';
import type { PhotoInspection, PhotoRow } from './records';

export type Link = { label: string; href: SiteHref };

export const ncrHref = (pid: number, id = ''): SiteHref => `/ncr.php?pid=${pid}&open=${encodeURIComponent(id)}`;

/** An inspection shows on the page of its part. */
export const inspectionHref = (pid: number, { u = '' }: Pick<PhotoInspection, 'u'>, { units }: Known): SiteHref =>
  units[u] ? partHref(pid, u, 'kalite') : `/inspections.php?pid=${pid}`;

const SIDES: Record<string, string> = { shop: 'imalat', site: 'santiye', quality: 'kalite' };

/** The side of the part's page that a photo belongs to. */
function tabOf({ s, x = '' }: PhotoRow): string {
  if (s === 'part') return SIDES[x] ?? 'genel';
  return { insp: 'kalite', field: 'santiye', aw: 'imalat' }[s as string] ?? '';
}

/** Where a photo leads: to its record, and to its part. */
export function linksOf(photo: PhotoRow, known: Known, pid: number): Link[] {
  const { s, u = '', uk, d = '' } = photo;
  const go = (label: string, href: SiteHref): Link => ({ label: wt('fo.go', { s: label }), href });
  const unit = known.units[u];
  const part = unit ? [{ label: dotted(wt('fo.open_part'), unit.code), href: partHref(pid, u, tabOf(photo)) }] : [];
  switch (s) {
    case 'insp':
      return [go(inspectionText(photo, known), inspectionHref(pid, photo, known)), ...part];
    case 'ncr':
      return [go(ncrCode(photo.n, known), ncrHref(pid, photo.n))];
    case 'aw':
      return [go(wt('fo.s.aw'), `/aw_form.php?pid=${pid}${uk ? `&part=${encodeURIComponent(uk)}` : ''}`), ...part];
    case 'diary': {
      const { yr, kw } = isoWeekOf(d.slice(0, 10));
      return [go(`${wt('fo.s.diary')} ${fmtD(d)}`, `/diary.php?pid=${pid}&yr=${yr}&kw=${kw}&d=${d}`), ...part];
    }
    case 'chat':
      return [go(wt('fo.s.chat'), `/chat.php?pid=${pid}`)];
    case 'ship':
      return [go(captionOf(photo, known), `/sevkiyat.php?pid=${pid}`)];
    case 'dem':
      return [go(wt('fo.s.dem'), `/demontaj.php?pid=${pid}`)];
    default:
      return part;
  }
}
