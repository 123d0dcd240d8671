import { t } from '@/core/texts';
import type { HomeData, QuickLink } from './records';

/** The server's quick actions, and those that every user with the right gets. */
export function quickActions(
  { show, quick, main_pid }: Pick<HomeData, 'show' | 'quick' | 'main_pid'>,
  can: Record<string, boolean>,
): QuickLink[] {
  const actions = show.quick ? [...quick] : [];
  const add = (action: QuickLink) => {
    if (!actions.some(({ label }) => label === action.label)) actions.push(action);
  };
  if (can.audit) add({ label: t('Denetim başlat'), icon: 'inspect', href: '/audit' });
  if (can.hse) {
    add({ label: t('Güvenlik bildirimi'), icon: 'alert', href: main_pid ? `/hse.php?pid=${main_pid}` : '/hse.php' });
  }
  return actions;
}
