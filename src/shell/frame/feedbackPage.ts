import { t } from '@/core/texts';
import { linkOf } from '../links/resolve';
import { menuLabelFor } from '../nav/matching';
import type { SideData } from '../nav/records';
import type { Route } from '../nav/route';

/** Which page the user speaks of: its link on the platform and what the menu calls it. */
export function feedbackPage(side: SideData | null, route: Route) {
  const { name, params } = route;
  const url = linkOf(name, params);
  const label = menuLabelFor(side, route) || (name === 'web' && params.title) || (name === 'part' && t('Parça')) || '';
  return { url, label, page: label || url.split('?')[0] || url };
}
