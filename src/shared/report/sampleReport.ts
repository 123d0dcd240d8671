import { formatNumber } from '@/core/numbers';
import type { ReportModel } from './records';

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
  const number = (value: number) => formatNumber(value, { minimumFractionDigits: 1 }, lang);
  const rows = Array.from({ length: parts }, (_, i) => {
    const progress = (i * 37) % 101;
    const look = progress === 0 ? 'pc0' : progress === 100 ? 'pcf' : 'pcp';
    const group = i % 12 ? '' : `<tr class="grp"><td colspan="5">${text.group} ${i / 12 + 1}</td></tr>`;
    return `${group}<tr><td>HT-${101 + i}</td><td>${text.part}</td><td>${text.steps[i % 3]}</td>
      <td class="n">${number(840 + i * 7.5)}</td>
      <td class="c"><span class="pc ${look}">${progress}</span><div class="bar"><i style="width:${progress}%"></i></div></td></tr>`;
  });
  const cells = (list: string[], markup: (word: string, i: number) => string) => list.map(markup).join('');
  return {
    title: text.title,
    sub: text.sub,
    badge: text.badge,
    meta: text.meta.map((label, i) => [label, VALUES[i]]),
    html: `
      <div class="tkdoc-kpis">${cells(text.kpis, (word, i) => `<div class="tkdoc-kpi${i === 3 ? ' bad' : ''}"><div class="k">${word}</div><div class="v">${number(42.5 - i * 9)} t</div><div class="s">${23 * (4 - i)} %</div></div>`)}</div>
      <h2>${text.parts}</h2>
      <table class="t"><thead><tr>${cells(text.columns, (word, i) => `<th class="${['', '', '', 'n', 'c'][i]}">${word}</th>`)}</tr></thead>
        <tbody>${rows.join('')}</tbody>
        <tfoot><tr><td colspan="3">${text.sum}</td><td class="n">${number(184230)}</td><td></td></tr></tfoot></table>
      <h2>${text.photos}</h2><p>${text.note}</p>
      <div class="tkdoc-photos">${Array.from({ length: photos }, (_, i) => `<img src="${photo(i)}" alt="">`).join('')}</div>`,
    sign: text.sign,
    land,
    lang,
    foot: '2030-014',
    now: new Date('2030-05-12T14:05:00Z'),
  };
}

/** A drawn beam before the sky, every third one upright. */
function photo(i: number): string {
  const [width, height] = i % 3 === 2 ? [300, 400] : [400, 300];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="hsl(${200 + i * 5} 35% 72%)"/><path d="M0 ${height * 0.6}L${width} ${height * 0.45}v30L0 ${height * 0.6 + 30}z" fill="#7A3B2E"/></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
