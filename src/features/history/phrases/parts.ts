import { goesWith, type Phrase } from './phrase';

/** What became of a parts list. */
const partsList = (action: string, turkish: string, german: string, english: string): Phrase => [
  'material_list',
  `stueck/list/${action}`,
  `Stückliste «<any?>»[<revision>] ${turkish}[ (<count> poz)]`,
  `Stückliste «{1}»{2} ${german}[ ({3} Positionen)]`,
  `Parts list «{1}»{2} ${english}[ ({3} positions)]`,
];

const progress = (step: 'step' | 'text'): Phrase => [
  'part_progress',
  'progress/group/update progress/position/update',
  `<text?>: <${step}> %<number> › %<number>`,
  '{1}: {2} {3} % › {4} %',
  '{1}: {2} {3}% › {4}%',
];

export const PARTS: Phrase[] = [
  progress('step'),
  progress('text'),
  [
    'purchase_ordered',
    'purchasing/request/status',
    '<word> sipariş edildi[: <text>]',
    '{1} bestellt[: {2}]',
    '{1} ordered[: {2}]',
  ],
  [
    'tracking_included',
    'tracking/position/update',
    'Kapsama alındı (Yapılan iş): <text>',
    'In den Umfang aufgenommen (Ausgeführte Arbeit): {1}',
    'Included in scope (Work done): {1}',
  ],
  [
    'part_revision',
    'part/revision/create part/revision/update',
    'Müşteri revizyonu <any?> <revisionSaved> — <any>',
    'Kundenrevision {1} {2} — {3}',
    'Client revision {1} {2} — {3}',
    goesWith('create', 2, 'açıldı'),
  ],
  [
    'part_revision',
    'part/revision/create',
    'Müşteri revizyonu açıldı: <any>',
    'Kundenrevision erstellt: {1}',
    'Client revision opened: {1}',
  ],
  [
    'part_revision_approval',
    'part/revision/update',
    'Müşteri revizyonu <text> onaya gönderildi',
    'Kundenrevision {1} zur Freigabe gesendet',
    'Client revision {1} submitted for approval',
  ],
  [
    'part_storage',
    'part/storage/update',
    '<text?> depolandığı alan: <text>',
    '{1} Lagerbereich: {2}',
    '{1} storage area: {2}',
  ],
  partsList('create', 'aktarıldı', 'importiert', 'imported'),
  partsList('update', 'yeni revizyonla güncellendi', 'mit neuer Revision aktualisiert', 'updated with a new revision'),
  partsList('delete', 'silindi', 'gelöscht', 'deleted'),
  [
    'part_revision_applied',
    'part/revision/update',
    'Müşteri revizyonu <text?> · <text> (parçaya işlendi)',
    'Kundenrevision {1} · {2} (auf das Teil angewendet)',
    'Client revision {1} · {2} (applied to part)',
  ],
  [
    'part_revision_approved',
    'part/revision/update',
    'Müşteri revizyonu <text?> onaylandı ve parça listesine uygulandı: <count> kalem (<count> değişti, <count> çıktı, <count> yeni) · tonaj <signedWeight> kg[ · <count> adım yeniden yapılacak][ · hurda <weight> kg]',
    'Kundenrevision {1} freigegeben und auf die Teileliste angewendet: {2} Positionen ({3} geändert, {4} entfernt, {5} neu) · Gewicht {6} kg[ · {7} Schritte zu wiederholen][ · Schrott {8} kg]',
    'Client revision {1} approved and applied to parts list: {2} items ({3} changed, {4} removed, {5} new) · weight {6} kg[ · {7} steps to repeat][ · scrap {8} kg]',
  ],
];
