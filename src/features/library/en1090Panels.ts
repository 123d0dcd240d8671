import { t } from '@/core/texts';
import { holes, snug, torque, wrench } from './boltPanels';
import type { RefPanel } from './panels';

const exc = (): RefPanel => ({
  key: 'exc',
  chip: t('EXC sınıfları'),
  search: 'EXC1 EXC2 EXC3 EXC4 EN ISO 5817 VT',
  title: t('Uygulama sınıfları (EXC) ve kaynak kalite seviyesi'),
  tables: [
    {
      head: [t('Sınıf'), t('Tipik kullanım'), t('Kaynak kalitesi (EN ISO 5817)')],
      widths: [46, 136, 114],
      rows: [
        ['EXC1', t('Basit, düşük riskli yapılar (tarım binaları, merdiven / korkuluk bazı durumlarda)'), 'D'],
        ['EXC2', t('Çoğu bina ve endüstri yapısı (hol, platform, çatı)'), t('C (genel)')],
        ['EXC3', t('Yüksek riskli yapılar: stadyum tribünü, köprü, yorulma etkili yapılar'), 'B'],
        ['EXC4', t('Çok yüksek risk: ana karayolu / demiryolu köprüleri vb.'), 'B+'],
      ],
    },
  ],
  notes: [
    [
      t(
        "Sınıfı proje şartnamesi belirler. Tüm sınıflarda kaynakların %100 gözle kontrolü (VT) yapılır; ek tahribatsız muayene oranı sınıfa ve kaynak türüne göre EN 1090-2'de verilir.",
      ),
    ],
  ],
});

const weld = (): RefPanel => ({
  key: 'weld',
  chip: t('Kaynak dikişi a / z'),
  search: 'a z a5 z7 √2',
  title: t('Köşe kaynağı: a ölçüsü ve z (bacak) ölçüsü'),
  text: [
    t('Eşit bacaklı köşe kaynağında'),
    ' ',
    { bold: 'z = a × √2 ≈ 1,41 × a' },
    ', ',
    { bold: 'a = z / √2 ≈ 0,71 × z' },
    '.',
  ],
  notes: [[t('Çizimdeki "a5" boğaz kalınlığıdır; şantiyede bacak ölçüsü (z) ile kontrol edilir: a5 ≈ z7.')]],
});

const steel = (): RefPanel => ({
  key: 'steel',
  chip: t('Çelik kaliteleri'),
  search: 'S235 S275 S355 fy fu EN 10025-2 3.1',
  title: t('Yapı çeliği kaliteleri'),
  lead: t('EN 10025-2, kalınlık ≤ 16 mm akma, 3–100 mm çekme'),
  tables: [
    {
      head: [t('Kalite (çelik)'), t('Akma fy (N/mm²)'), t('Çekme fu (N/mm²)')],
      num: [1, 2],
      widths: [60, 90, 90],
      rows: [
        ['S235', '235', '360–510'],
        ['S275', '275', '410–560'],
        ['S355', '355', '470–630'],
      ],
    },
  ],
  notes: [
    [
      t(
        'Kalın malzemede akma değeri düşer (ör. S355, 16–40 mm: 345). Malzemenin 3.1 sertifikası parçanın döküm (şarj) numarasıyla eşleşmelidir.',
      ),
    ],
  ],
});

const corr = (): RefPanel => ({
  key: 'corr',
  chip: t('Korozyon sınıfları'),
  search: 'C1 C2 C3 C4 C5 CX EN ISO 12944 Sa 2½',
  title: t('Korozyon sınıfları ve boya ömrü'),
  lead: 'EN ISO 12944',
  tables: [
    {
      head: [t('Ortam'), t('Örnek')],
      widths: [90, 140],
      rows: [
        [`C1 ${t('çok düşük')}`, t('Isıtılan iç mekân (ofis, okul)')],
        [`C2 ${t('düşük')}`, t('Isıtılmayan iç mekân, kırsal dış ortam')],
        [`C3 ${t('orta')}`, t('Şehir / hafif endüstri dış ortamı, nemli iç mekân')],
        [`C4 ${t('yüksek')}`, t('Endüstri bölgesi, kıyıya yakın, kimya tesisi')],
        [`C5 ${t('çok yüksek')}`, t('Ağır endüstri, yüksek nem, deniz kıyısı')],
        [`CX ${t('aşırı')}`, t('Açık deniz, aşırı endüstri')],
      ],
    },
  ],
  notes: [
    [
      t(
        'Boya sisteminin ömrü: L 7 yıla kadar · M 7–15 yıl · H 15–25 yıl · VH 25 yıldan fazla. Yüzey hazırlığı çoğunlukla Sa 2½.',
      ),
    ],
  ],
});

export const en1090Panels = (): RefPanel[] => [torque(), wrench(), snug(), holes(), exc(), weld(), steel(), corr()];
