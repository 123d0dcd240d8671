import type { RoleKey } from '../sample/roles';
import type { Words } from '../words';

// What the day holds for the people of the hall in Regensburg. `{pid}` in a link is the project's id,
// `{load}` the delivery on its way: without one its row is left out.

type For = { for: RoleKey[] };

type Quick = For & { label: Words; href: string; icon: string };

const SITE: RoleKey[] = ['site_chief', 'field_worker'];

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
    for: ['site_chief'],
    label: ['Engel bildir', 'Behinderung melden', 'Report a hindrance'],
    href: '/engel.php?pid={pid}&new=1',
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
    label: ['Yeni satın alma talebi', 'Neue Bedarfsanforderung', 'New purchase request'],
    href: '/purchasing.php?new=1',
    icon: 'order',
  },
  {
    for: ['purchasing'],
    label: ['Gelen malzemeler', 'Wareneingang', 'Goods receipt'],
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

export type Due = For & { n: number; bad?: boolean; t: Words; ctx?: Words; href: string };

export const TODAY: Due[] = [
  {
    for: ['site_chief'],
    n: 1,
    bad: true,
    t: ['Dünkü şantiye günlüğü eksik', 'Bautagebuch von gestern fehlt', "Yesterday's site diary is missing"],
    href: '/diary.php?pid={pid}',
  },
  {
    for: ['site_chief'],
    n: 1,
    t: ['Bugün gelecek sevkiyat', 'Lieferung kommt heute an', 'Delivery due today'],
    ctx: ['{load}', '{load}', '{load}'],
    href: '/sevkiyat.php?pid={pid}',
  },
  {
    for: ['site_chief', 'project_manager'],
    n: 1,
    t: ['Yanıtsız engel bildirimi', 'Behinderungsanzeige ohne Antwort', 'Obstruction notice without reply'],
    href: '/engel.php?pid={pid}',
  },
  {
    for: ['fabrication_lead'],
    n: 12,
    t: [
      'Parça kaynak denetimini bekliyor',
      'Teile warten auf die Schweißnahtprüfung',
      'Parts waiting for weld inspection',
    ],
    href: '/inspections.php?pid={pid}',
  },
  {
    for: ['project_manager'],
    n: 14,
    t: ['Açık kalan iş', 'Offene Restpunkte', 'Open punch items'],
    href: '/restpunkte.php?pid={pid}',
  },
  {
    for: ['purchasing'],
    n: 1,
    bad: true,
    t: [
      'Sipariş onayı gecikti',
      'Auftragsbestätigung des Lieferanten überfällig',
      'Supplier’s order confirmation overdue',
    ],
    ctx: ['HEB 300, S355J2 · 8,2 t', 'HEB 300, S355J2 · 8,2 t', 'HEB 300, S355J2 · 8.2 t'],
    href: '/purchasing.php?pid={pid}',
  },
  {
    for: ['purchasing'],
    n: 4,
    t: ['Teklif bekleyen talep', 'Bedarfsanforderungen ohne Angebot', 'Purchase requests without a quote'],
    href: '/purchasing.php?pid={pid}',
  },
  {
    for: ['purchasing'],
    n: 2,
    t: ['Bugün beklenen teslimat', 'Wareneingänge heute erwartet', 'Goods expected today'],
    href: '/gelen_malzemeler.php?pid={pid}',
  },
  {
    for: ['quality_inspector', 'quality_manager'],
    n: 2,
    bad: true,
    t: ['Geciken denetim', 'Überfällige Prüfungen', 'Overdue inspections'],
    href: '/inspections.php?mine=1',
  },
  {
    for: ['quality_inspector', 'quality_manager'],
    n: 3,
    t: ['Bugün yapılacak denetim', 'Prüfungen für heute', 'Inspections for today'],
    href: '/inspections.php?mine=1',
  },
  {
    for: ['hse_officer'],
    n: 1,
    t: ['Açık güvenlik eksiği', 'Offener Arbeitsschutzmangel', 'Open safety defect'],
    href: '/hse.php?pid={pid}',
  },
];

export const APPROVALS: Due[] = [
  {
    for: ['project_manager'],
    n: 3,
    t: ['Günlük kayıt', 'Tageserfassungen', 'Daily logs'],
    href: '/daily_work.php?pid={pid}&area=site',
  },
  {
    for: ['project_manager', 'management', 'admin'],
    n: 2,
    t: ['Satın alma talebi', 'Bedarfsanforderungen', 'Purchase requests'],
    ctx: ['Toplam 38.400 €', 'Zusammen 38.400 €', '€38,400 in total'],
    href: '/purchasing.php?pid={pid}',
  },
  {
    for: ['management', 'admin'],
    n: 1,
    t: ['Nachtrag', 'Nachtrag', 'Change order'],
    ctx: ['Ek konsol, aks 9–12', 'Zusätzliche Konsolen, Achse 9–12', 'Additional brackets, axis 9–12'],
    href: '/project_reports.php?pid={pid}',
  },
];

type Alert = For & { t: Words; sub: Words; href: string };

export const ALERTS: Alert[] = [
  {
    for: ['site_chief', 'project_manager', 'hse_officer'],
    t: [
      'Vinç operatörü belgesi 6 gün sonra bitiyor',
      'Kranführer-Nachweis läuft in 6 Tagen ab',
      'Crane operator’s certificate expires in 6 days',
    ],
    sub: ['Çağrı Gündoğdu', 'Çağrı Gündoğdu', 'Çağrı Gündoğdu'],
    href: '/certs.php',
  },
  {
    for: ['project_manager', 'quality_manager', 'management', 'admin'],
    t: [
      'NCR 12 gündür açık, parça sevk edilemiyor',
      'NCR seit 12 Tagen offen, Versand gesperrt',
      'NCR open for 12 days, shipping on hold',
    ],
    sub: ['Kaynak dikişi, aks 9–12', 'Schweißnaht, Achse 9–12', 'Weld, axis 9–12'],
    href: '/ncr.php?pid={pid}',
  },
];

/** The first are late; `due` counts the days from today. */
export const TASKS: { title: Words; due: number }[] = [
  {
    title: [
      'Montaj sırasını vinç firmasıyla netleştir',
      'Montagefolge mit dem Kranverleih abstimmen',
      'Agree the erection sequence with the crane company',
    ],
    due: -3,
  },
  { title: ['Cıvata listesini onayla', 'Schraubenliste freigeben', 'Approve the bolt list'], due: -1 },
  {
    title: ['Ankraj ölçülerini kontrol et', 'Ankermaße nachmessen', 'Check the anchor dimensions'],
    due: 0,
  },
  {
    title: [
      'Korkuluk detayını müşteriye gönder',
      'Geländerdetail zur Freigabe an den Bauherrn schicken',
      'Send the railing detail to the client for approval',
    ],
    due: 2,
  },
  {
    title: [
      'Yangın koruma boyası için teklif al',
      'Angebot für die Brandschutzbeschichtung einholen',
      'Get a quote for the fire protection coating',
    ],
    due: 4,
  },
  { title: ['Haftalık toplantıyı hazırla', 'Wochenbesprechung vorbereiten', 'Prepare the weekly meeting'], due: 5 },
];

export const NEWS = {
  id: 41,
  imp: true,
  title: [
    'Yüksek rüzgârda vinç çalışması',
    'Kranarbeiten bei starkem Wind',
    'Crane work in strong wind',
  ] satisfies Words,
  body: [
    '40 km/sa üzerindeki rüzgârda kaldırma yapılmaz. Karar vinç operatörünündür.',
    'Über 40 km/h wird nicht gehoben. Die Entscheidung trifft der Kranführer.',
    'No lifting above 40 km/h. The crane operator decides.',
  ] satisfies Words,
};
