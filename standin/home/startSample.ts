import type { RoleKey } from '../users/records';
import type { Words } from '../words';

// What nobody else keeps: the links of a role. `{pid}` in a link is the project's id.

type For = { for: RoleKey[] };

type Quick = For & { label: Words; href: string; icon: string };

const SITE: RoleKey[] = ['site_manager', 'field_worker'];

export const QUICK: Quick[] = [
  {
    for: [...SITE, 'project_manager'],
    label: ['Günlük kayıt', 'Tageserfassung', 'Daily log'],
    href: '/daily_work.php?pid={pid}&area=site',
    icon: 'pen',
  },
  {
    for: ['fabrication_lead'],
    label: ['Yapılan iş', 'Ausgeführte Arbeiten', 'Work done'],
    href: '/work_done.php?pid={pid}&area=shop',
    icon: 'pen',
  },
  {
    for: ['fabrication_lead'],
    label: ['Puantaj', 'Stundenzettel', 'Timesheet'],
    href: '/puantaj.php?pid={pid}&area=shop',
    icon: 'clock',
  },
  {
    for: ['fabrication_lead'],
    label: ['Sevkiyat', 'Versand', 'Shipping'],
    href: '/sevkiyat.php?pid={pid}',
    icon: 'truck',
  },
  {
    for: ['site_manager'],
    label: ['Engel bildir', 'Behinderung melden', 'Report a hindrance'],
    href: '/engel.php?pid={pid}&area=site&new=1',
    icon: 'flag',
  },
  {
    for: [...SITE, 'hse_officer'],
    label: ['Fotoğraflar', 'Fotos', 'Photos'],
    href: '/fotograflar.php?pid={pid}',
    icon: 'camera',
  },
  {
    for: ['project_manager'],
    label: ['İlerleme raporu', 'Fortschrittsbericht', 'Progress report'],
    href: '/ilerleme_raporu.php?pid={pid}',
    icon: 'report',
  },
  {
    for: ['quality_manager'],
    label: ['NCR aç', 'NCR anlegen', 'Create NCR'],
    href: '/ncr.php?pid={pid}&new=1',
    icon: 'ncr',
  },
  {
    for: ['purchasing'],
    label: ['Yeni satın alma talebi', 'Neue Anforderung', 'New purchase request'],
    href: '/purchasing.php?new=1',
    icon: 'order',
  },
  {
    for: ['purchasing'],
    label: ['Mal kabul', 'Wareneingang', 'Goods receipt'],
    href: '/gelen_malzemeler.php',
    icon: 'truck',
  },
  {
    for: ['management', 'admin'],
    label: ['Yönetim panosu', 'Dashboard der Geschäftsleitung', 'Management dashboard'],
    href: '/management.php',
    icon: 'trend',
  },
  {
    for: ['management', 'admin'],
    label: ['Satın alma', 'Einkauf', 'Purchasing'],
    href: '/purchasing.php',
    icon: 'order',
  },
];
