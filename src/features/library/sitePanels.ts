import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { plain, type RefPanel, type RefTable } from './panels';
import { SECTIONS, STEEL_DENSITY } from './sections';

/** Rounded from the exact value: the formatter alone would make 212,0 of 211.95, which lies just below that. */
const one = (value: number) => numberText(value.toFixed(1), 1);

/** The plain series: neither IPE A nor IPE O. */
const weightsOf = (family: string): RefTable => ({
  head: [family, 'kg/m'],
  num: [1],
  widths: [100, 60],
  rows: (SECTIONS.find(({ key }) => key === family)?.sizes ?? [])
    .filter(({ name }) => /^\w+ \d+$/.test(name))
    .map(({ name, kg }) => [name, one(kg)]),
});

const profkg = () => ({
  key: 'profkg',
  chip: t('Profil ağırlıkları'),
  title: t('Profil ağırlıkları (kg/m)'),
  lead: t('IPE, HEA, HEB — EN 10365 nominal değerler; ayrıntı ve kesit çizimi Ağırlık hesabında.'),
  tables: ['IPE', 'HEA', 'HEB'].map(weightsOf),
});

const THICKNESSES = [2, 3, 4, 5, 6, 8, 10, 12, 15, 20, 25, 30, 40, 50];

const sac = () => ({
  key: 'sac',
  chip: t('Sac ağırlığı'),
  title: t('Sac ağırlığı'),
  lead: t('1 m² sac = 7,85 × kalınlık (mm) kg — çelik yoğunluğu 7,85 kg/dm³'),
  tables: [
    {
      head: [t('Kalınlık (mm)'), 'kg/m²', t('1 × 2 m levha (kg)'), t('1,5 × 3 m levha (kg)')],
      num: [1, 2, 3],
      widths: [60, 64, 76, 80],
      rows: THICKNESSES.map(mm => [String(mm), ...[1, 2, 4.5].map(area => one(STEEL_DENSITY * mm * area))]),
    },
  ],
  notes: [
    [
      t(
        'Gözyaşı (baklava) desenli sacta yaklaşık 0,3–0,5 kg/m² fazladır. Paslanmaz çelikte yoğunluk 7,9–8,0 kg/dm³, alüminyumda 2,7 kg/dm³ alınır.',
      ),
    ],
  ],
});

const galv = () => ({
  key: 'galv',
  chip: t('Galvaniz'),
  title: t('Sıcak daldırma galvaniz kalınlığı'),
  lead: t('EN ISO 1461, santrifüjlenmemiş parçalar — en az kaplama kalınlığı'),
  tables: [
    {
      head: [t('Malzeme kalınlığı'), t('Yerel en az (µm)'), t('Ortalama en az (µm)'), t('Ortalama en az (g/m²)')],
      num: [1, 2, 3],
      widths: [94, 62, 62, 62],
      rows: [
        ['> 6 mm', '70', '85', '610'],
        ['> 3 mm – ≤ 6 mm', '55', '70', '505'],
        [t('≥ 1,5 mm – ≤ 3 mm'), '45', '55', '395'],
        [t('< 1,5 mm'), '35', '45', '325'],
      ],
    },
  ],
  notes: [
    [
      t(
        'Ölçüm manyetik kalınlık ölçerle, her referans alanda en az 5 nokta. Santrifüjlenen küçük parçalarda (cıvata, somun) değerler daha düşüktür (ör. ≥ 6 mm: 40 / 50 µm). Galvaniz üstü boyada (dupleks) yüzey hazırlığı ayrıca belirlenir.',
      ),
    ],
  ],
});

const sling = () => ({
  key: 'sling',
  chip: t('Sapanlar'),
  title: t('Sapan açı faktörleri'),
  lead: t('EN 13414-1 (çelik halat sapan), EN 818-4 (zincir), EN 1492-1 (tekstil) — çalışma yük sınırı (WLL) çarpanı'),
  tables: [
    {
      head: [t('Bağlama'), t('Açı β (düşeyle)'), t('Faktör × tek kol WLL')],
      num: [1, 2],
      widths: [100, 88, 80],
      rows: [
        [t('Tek kol, düz'), '—', numberText(1, 1)],
        [t('Tek kol, boğma'), '—', numberText(0.8, 1)],
        [t('Sepet (paralel kollar)'), '0°', numberText(2, 1)],
        [t('2 kollu'), '0° – 45°', numberText(1.4, 1)],
        [t('2 kollu'), '45° – 60°', numberText(1, 1)],
        [t('3 ve 4 kollu'), '0° – 45°', numberText(2.1, 1)],
        [t('3 ve 4 kollu'), '45° – 60°', numberText(1.5, 1)],
      ],
    },
    {
      head: [t('Kollar arası açı'), '0°', '30°', '60°', '90°', '120°'],
      num: [1, 2, 3, 4, 5],
      widths: [88, 42, 42, 42, 42, 42],
      rows: [[t('Bir kola düşen kuvvet (yükün ×)'), ...[0.5, 0.52, 0.58, 0.71, 1].map(share => numberText(share, 2))]],
    },
  ],
  notes: [
    [
      t(
        "β 60°'yi (kollar arası 120°) geçmez. 4 kollu sapanda yük her zaman üç kola dağılıyormuş gibi hesaplanır. Keskin kenarda koruyucu kullanılır; sapan etiketi okunmuyorsa kullanılmaz.",
      ),
    ],
  ],
});

const bolt = () => ({
  key: 'bolt',
  chip: t('Cıvata sınıfları'),
  title: t('Cıvata kalite sınıfları'),
  lead: t('EN ISO 898-1 / EN 1993-1-8 Tablo 3.1 — anma değerleri'),
  tables: [
    {
      head: [t('Sınıf'), t('Çekme dayanımı fub (N/mm²)'), t('Akma fyb (N/mm²)'), t('Tipik kullanım')],
      num: [1, 2],
      widths: [46, 80, 80, 102],
      rows: [
        ['4.6', '400', '240', t('Hafif bağlantılar, korkuluk, ızgara tespiti')],
        ['5.6', '500', '300', t('Önyüklemesiz genel bağlantılar')],
        ['8.8', '800', '640', t('Taşıyıcı bağlantıların çoğu (önyüklemesiz ya da önyüklemeli)')],
        ['10.9', '1000', '900', t('Önyüklemeli HV bağlantılar (EN 14399)')],
      ],
    },
  ],
  notes: [
    [
      t(
        'Sınıf adının ilk sayısı × 100 = fub, ikinci sayı × 10 = akma oranı (8.8: 800 × 0,8 = 640). Somun sınıfı en az cıvatanınki kadar olmalı (8.8 için 8, 10.9 için 10).',
      ),
    ],
  ],
});

/** Found by every word that they show. */
export const sitePanels = (): RefPanel[] =>
  [profkg(), sac(), galv(), sling(), bolt()].map((panel: Omit<RefPanel, 'search'>) => {
    const { lead, notes = [], tables = [] } = panel;
    const shown = [lead, ...notes.flat(), ...tables.flatMap(({ head, rows }) => [...head, ...rows.flat()])];
    return { ...panel, search: shown.map(run => plain(run ?? '')).join(' ') };
  });
