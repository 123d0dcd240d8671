import { formatNumber } from '@/core/written';
import type { ReportModel } from './records';
import { reportFigures, reportPhotos, reportTable } from './reportBody';

/** A report with everything that can go wrong on paper: for looking at printed pages, and for their test. */

const TEXTS = {
  tr: {
    title: 'Haftalık üretim raporu – Çelik çatı ve ışıklık taşıyıcıları',
    sub: 'KW 19 · 6.–12. Mayıs 2030 · Atölye İstanbul ve şantiye Köln',
    badge: 'Onay bekliyor',
    meta: ['Proje', 'Şantiye şefi', 'Müşteri', 'Sözleşme', 'Toplam ağırlık', 'Hazırlayan'],
    kpis: ['Üretilen', 'Sevk edilen', 'Montaj', 'Geciken'],
    parts: 'Parça listesi',
    columns: ['Parça', 'Açıklama', 'Adım', 'Ağırlık (kg)', 'İlerleme'],
    group: 'Ana taşıyıcılar, aks',
    part: 'Ana kiriş, galvanizli, başlık levhası ile',
    steps: ['Kesim', 'Kaynak', 'Kaplama'],
    sum: 'Toplam',
    photos: 'Fotoğraflar',
    note: 'Kaynak dikişleri gözle kontrol edildi. Işıklık çevresindeki üç parça yeniden boyanacak; yağmur yüzünden iki gün kayıp var.',
    sign: ['Şantiye şefi', 'Kalite sorumlusu', 'Müşteri temsilcisi'],
  },
  de: {
    title: 'Wochenbericht Fertigung – Stahldach und Lichtbandträger Halle 3',
    sub: 'KW 19 · 6.–12. Mai 2030 · Werkstatt Istanbul und Baustelle Köln',
    badge: 'Freigabe ausstehend',
    meta: ['Projekt', 'Bauleitung', 'Auftraggeber', 'Vertragsgrundlage', 'Gesamtgewicht', 'Aufgestellt von'],
    kpis: ['Gefertigt', 'Versendet', 'Montiert', 'Im Verzug'],
    parts: 'Stückliste',
    columns: ['Position', 'Bezeichnung', 'Arbeitsschritt', 'Gewicht (kg)', 'Fortschritt'],
    group: 'Haupttragwerk, Achse',
    part: 'Hauptträger, feuerverzinkt, mit Kopfplattenanschluss',
    steps: ['Zuschnitt', 'Schweißen', 'Korrosionsschutzbeschichtung'],
    sum: 'Summe',
    photos: 'Fotos',
    note: 'Sichtprüfung der Schweißnähte ohne Befund. Drei Bauteile am Lichtband werden nachbeschichtet; zwei Tage Verzug durch Regen.',
    sign: ['Bauleitung', 'Qualitätsbeauftragter', 'Vertreter des Auftraggebers'],
  },
  en: {
    title: 'Weekly production report – steel roof and skylight beams, hall 3',
    sub: 'Week 19 · 6–12 May 2030 · Istanbul workshop and Cologne site',
    badge: 'Awaiting approval',
    meta: ['Project', 'Site manager', 'Client', 'Contract', 'Total weight', 'Prepared by'],
    kpis: ['Produced', 'Shipped', 'Erected', 'Late'],
    parts: 'Parts list',
    columns: ['Part', 'Description', 'Step', 'Weight (kg)', 'Progress'],
    group: 'Main frame, axis',
    part: 'Main beam, galvanised, with end plate',
    steps: ['Cutting', 'Welding', 'Coating'],
    sum: 'Total',
    photos: 'Photos',
    note: 'Visual check of the welds without findings. Three parts at the skylight will be recoated; two days lost to rain.',
    sign: ['Site manager', 'Quality officer', 'Client’s representative'],
  },
};

const VALUES = [
  '2030-014 Logistikzentrum Köln-Niehl',
  'Ayşe Yıldırım',
  'Müller & Söhne',
  'VOB/B',
  '184.230 kg',
  'İ. Öz',
];

type Options = { lang: keyof typeof TEXTS; land?: boolean; parts: number; photos: number };

export function sampleReport({ lang, land, parts, photos }: Options): ReportModel {
  const text = TEXTS[lang];
  const number = (value: number) => formatNumber(value, 1, 3, lang);
  const rows = Array.from({ length: parts }, (_, i) => {
    const progress = (i * 37) % 101;
    const look = progress === 0 ? 'pc0' : progress === 100 ? 'pcf' : 'pcp';
    const bar = `<span class="pc ${look}">${progress}</span><div class="bar"><i style="width:${progress}%"></i></div>`;
    const part = [`HT-${101 + i}`, text.part, text.steps[i % 3], number(840 + i * 7.5), { html: bar }];
    return i % 12 ? [part] : [{ group: `${text.group} ${i / 12 + 1}` }, part];
  });
  return {
    title: text.title,
    sub: text.sub,
    badge: text.badge,
    meta: text.meta.map((label, i) => [label, VALUES[i]]),
    html: [
      reportFigures(
        text.kpis.map((label, i) => ({
          label,
          value: `${number(42.5 - i * 9)} t`,
          note: `${23 * (4 - i)} %`,
          isBad: i === 3,
        })),
      ),
      `<h2>${text.parts}</h2>`,
      reportTable({
        columns: text.columns.map((head, i) => ({ head, look: LOOKS[i] })),
        rows: rows.flat(),
        total: [text.sum, number(184230), ''],
      }),
      `<h2>${text.photos}</h2><p>${text.note}</p>`,
      reportPhotos(
        Array.from({ length: photos }, (_, i) => ({ src: samplePhoto(i % 3 === 2), caption: `HT-${101 + i}` })),
      ),
    ].join(''),
    sign: text.sign,
    land,
    lang,
    foot: '2030-014',
    now: new Date('2030-05-12T14:05:00Z'),
  };
}

const LOOKS = [undefined, undefined, undefined, 'n', 'c'] as const;

/** A grey-blue photo of 1600 × 1200 dots, or upright. */
export const samplePhoto = (isUpright: boolean) =>
  `data:image/webp;base64,UklGRh4AAABXRUJQVlA4TBEAAAAv${isUpright ? 'r8SP' : 'P8Yr'}AQfQ1D72t/+BiOh/AAA=`;
