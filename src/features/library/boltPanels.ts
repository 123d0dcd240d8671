import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import type { RefPanel } from './panels';

// By the bolt's diameter in mm.

/** mm² */
const HV_STRESS_AREA: Record<number, number> = {
  12: 84.3,
  16: 157,
  20: 245,
  22: 303,
  24: 353,
  27: 459,
  30: 561,
  36: 817,
};

const HV_SW: Record<number, number> = { 12: 22, 16: 27, 20: 32, 22: 36, 24: 41, 27: 46, 30: 50, 36: 60 };

/** Preload in kN and torque in Nm by the modified torque method. */
const HV_MODIFIED: Record<number, [preload: number, torque: number]> = {
  12: [50, 100],
  16: [100, 250],
  20: [160, 450],
  24: [220, 800],
};

const BOLT_SW: Record<number, number> = {
  6: 10,
  8: 13,
  10: 16,
  12: 18,
  14: 21,
  16: 24,
  20: 30,
  22: 34,
  24: 36,
  27: 41,
  30: 46,
  36: 55,
};

const diameters = (values: Record<number, unknown>) => Object.keys(values).map(Number);

export const torque = (): RefPanel => ({
  key: 'torque',
  chip: t('HV civata torku'),
  search: 'HV 10.9 M12 M16 M20 M22 M24 M27 M30 M36 Fp,C MA tork torque Drehmoment SW EN 14399 DASt 024',
  title: t('HV 10.9 civata — ön yükleme ve tork'),
  lead: t('EN 14399-4 garnitür (civata + somun + 2 pul)'),
  tables: [
    {
      head: [
        t('Civata'),
        t('Anahtar (SW)'),
        t('Fp,C tam ön yükleme (kN)'),
        t('Fp,C* modifiye (kN)'),
        t('Sıkma torku MA (Nm)'),
      ],
      num: [1, 2, 3, 4],
      widths: [57, 55, 82, 66, 102],
      rows: diameters(HV_STRESS_AREA).map(d => {
        const [preload, moment] = HV_MODIFIED[d] ?? [];
        return [
          `M${d}`,
          String(HV_SW[d]),
          numberText(Math.round(0.7 * (HV_STRESS_AREA[d] ?? 0))),
          String(preload ?? '—'),
          moment ? { bold: String(moment) } : t('üretici belgesi'),
        ];
      }),
    },
  ],
  notes: [
    [
      { bold: t('Modifiye tork yöntemi') },
      ' ',
      t(
        '(Almanya: DASt-Richtlinie 024, DIN EN 1993-1-8/NA): somun tork anahtarıyla MA değerine kadar sıkılır, ön yükleme Fp,C* olur. Değerler sıcak daldırma galvaniz, somunu MoS2 yağlı garnitür içindir; başka yağlama ya da k-sınıfında üreticinin değeri kullanılır.',
      ),
    ],
    [
      { bold: t('Kombine yöntem') },
      ' ',
      t(
        "(EN 1090-2): 1. adım üreticinin verdiği ön sıkma torku (yaklaşık 0,75 × Mr,1), 2. adım somun açıyla döndürülür. Sıkılan paket kalınlığı Σt'ye göre: Σt < 2d: 60° · 2d ≤ Σt < 6d: 90° · 6d ≤ Σt ≤ 10d: 120°. Örnek M24: Σt < 48 mm 60°, 48–144 mm 90°.",
      ),
    ],
    [
      t(
        'Her zaman somun döndürülür, civata başı tutulur. Pul pahı civata başına ve somuna bakar. Fp,C = 0,7 × fub × As (fub = 1000 N/mm²).',
      ),
    ],
  ],
});

export const wrench = (): RefPanel => ({
  key: 'wrench',
  chip: t('Anahtar ölçüleri'),
  search: 'SW M6 M8 M10 M12 M14 M16 M20 M22 M24 M27 M30 M36 ISO 4017 4032 EN 14399-4 DIN 931 933',
  title: t('Anahtar / lokma ölçüleri'),
  lead: t('HV civatanın başı ve somunu normal civatadan büyüktür'),
  tables: [
    {
      head: [t('Civata'), t('Normal 8.8 / 10.9 (ISO 4017, 4032)'), t('HV 10.9 (EN 14399-4)')],
      num: [1, 2],
      widths: [62, 110, 90],
      rows: diameters(BOLT_SW).map(d => [`M${d}`, `${BOLT_SW[d]} mm`, HV_SW[d] ? `${HV_SW[d]} mm` : '—']),
    },
  ],
  notes: [[t("Eski DIN 931 / 933 civatalarda M10 = 17, M12 = 19, M14 = 22, M22 = 32 mm'dir.")]],
});

export const snug = (): RefPanel => ({
  key: 'snug',
  chip: t('Önyüklemesiz civata'),
  search: '8.8 10.9 snug-tight',
  title: t('Önyüklemesiz civata (8.8 ve 10.9)'),
  text: [
    t(
      'EN 1090-2\'ye göre önyüklemesiz civata "elle sıkı" (snug-tight) sıkılır: bir kişinin normal boy anahtarla, uzatma kullanmadan sıkabildiği kadar ya da darbeli anahtarın vurmaya başladığı noktaya kadar. Ayrıca bir tork değeri istenmez; proje şartnamesi istiyorsa o uygulanır.',
    ),
  ],
  notes: [[t('Civata somundan en az bir tam diş taşmalıdır. Sıkılan parçalar birbirine tam oturmalıdır.')]],
});

/** Bolt, clearance of a normal round hole, and of an oversize one. */
const HOLES = [
  [12, 1, 3],
  [14, 1, 4],
  [16, 2, 4],
  [20, 2, 4],
  [22, 2, 4],
  [24, 2, 6],
  [27, 3, 8],
  [30, 3, 8],
  [36, 3, 8],
] as const;

export const holes = (): RefPanel => ({
  key: 'holes',
  chip: t('Delik boşlukları'),
  search: 'M12 M14 M16 M20 M22 M24 M27 M30 M36 oversize Ø',
  title: t('Delik boşlukları'),
  lead: t('EN 1090-2, delik çapı − civata çapı (mm)'),
  tables: [
    {
      head: [t('Civata'), t('Normal yuvarlak delik'), t('Büyük delik (oversize)')],
      num: [1, 2],
      widths: [62, 90, 90],
      rows: HOLES.map(([d, ...clearances]) => [`M${d}`, ...clearances.map(c => `${c} (Ø ${d + c})`)]),
    },
  ],
  notes: [[t('Büyük ve oval delikler ancak projede öngörülmüşse kullanılır.')]],
});
