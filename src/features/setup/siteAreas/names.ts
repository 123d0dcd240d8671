import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { SiteArea } from './records';

/**
 * Why an area can't be called so; empty when it can. Two areas of one name would be one, and a comma divides the areas of
 * a part that lies in several.
 */
export function areaFault(name: string, areas: readonly SiteArea[]) {
  if (!name) return wt('kur.konum.err_name');
  if (name.includes(',')) return t('Alan adında virgül olamaz.');
  const known = areas.find(area => foldTr(area.name) === foldTr(name));
  return known ? t('“{n}” adında bir alan zaten var.', { n: known.name }) : '';
}
