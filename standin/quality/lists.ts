import type { InspectionItem, InspectionType, StandardChecklist } from '@/features/quality/records';
import { store } from '../store';
import { textIn } from '../texts/serverTexts';
import { say, type Words } from '../words';
import { itemsFrom } from './items';

const LISTS: Record<string, Words[]> = {
  shop: [
    ['Ölçüler çizime uygun', 'Maße wie gezeichnet', 'Dimensions as drawn'],
    ['Delik ve bağlantı yerleri doğru', 'Bohrungen und Anschlüsse richtig', 'Holes and connections correct'],
    ['Kaynaklar düzgün (görsel)', 'Schweißnähte einwandfrei (Sichtprüfung)', 'Welds sound (visual)'],
    ['Malzeme / profil doğru', 'Werkstoff und Profil richtig', 'Material and section correct'],
    ['Poz numarası işaretli', 'Positionsnummer angebracht', 'Position number marked'],
  ],
  site: [
    ['Aks ve kot doğru', 'Achse und Höhe richtig', 'Grid line and level correct'],
    ['Cıvatalar tam ve sıkılmış', 'Schrauben vollständig und angezogen', 'Bolts complete and tightened'],
    ['Montaj çizime uygun', 'Montage wie gezeichnet', 'Erected as drawn'],
    ['Kaplama hasarsız', 'Beschichtung unbeschädigt', 'Coating undamaged'],
    ['Emniyet önlemleri yerinde', 'Absturzsicherung vorhanden', 'Safety measures in place'],
  ],
  atolye_denetimi: [
    ['Düzen ve temizlik', 'Ordnung und Sauberkeit', 'Housekeeping'],
    ['Kaynak makineleri ve kablolar', 'Schweißgeräte und Kabel', 'Welding machines and cables'],
    ['Vinç / kaldırma ekipmanı ve sapanlar', 'Kran, Hebezeuge und Anschlagmittel', 'Crane, lifting gear and slings'],
    ['KKD kullanımı', 'Schutzausrüstung wird getragen', 'Protective gear worn'],
    ['Malzeme depolama ve istif', 'Lagerung und Stapel', 'Storage and stacking'],
    ['Ölçü aletleri kalibrasyonu', 'Messmittel kalibriert', 'Instruments calibrated'],
    ['Yangın söndürücü / acil çıkış', 'Feuerlöscher und Notausgänge', 'Fire extinguishers and exits'],
    ['Elektrik panoları', 'Elektroverteiler', 'Electrical panels'],
    ['Makine korumaları', 'Schutzvorrichtungen an Maschinen', 'Machine guards'],
  ],
  isg_denetimi: [
    [
      'KKD (baret, gözlük, eldiven, ayakkabı, yelek)',
      'PSA (Helm, Brille, Handschuhe, Schuhe, Weste)',
      'Protective gear',
    ],
    [
      'İskele / yüksekte çalışma ve emniyet kemeri',
      'Gerüst, Höhenarbeit und Gurte',
      'Scaffolds, work at height, harnesses',
    ],
    ['Kaldırma operasyonu ve işaretçi', 'Kranarbeit und Einweiser', 'Lifting and banksman'],
    ['Elektrik', 'Baustrom', 'Electricity'],
    ['Sıcak iş izni', 'Erlaubnis für Heißarbeiten', 'Hot work permit'],
    ['Düzen ve temizlik', 'Ordnung und Sauberkeit', 'Housekeeping'],
    ['Yangın / acil durum', 'Brandschutz und Notfall', 'Fire and emergency'],
    ['İlk yardım dolabı', 'Verbandkasten', 'First-aid box'],
    ['Çevre / atık', 'Umwelt und Abfall', 'Environment and waste'],
    ['Çalışma izinleri ve eğitim kayıtları', 'Arbeitserlaubnisse und Unterweisungen', 'Permits and training records'],
  ],
};

const itemIn = ([text, text_de, text_en]: Words): InspectionItem => ({ text, text_de, text_en, ok: null, photos: [] });

/** What audits and checks without a stage go through, by its code. */
export const checklists = store(
  () => new Map(Object.entries(LISTS).map(([code, items]) => [code, items.map(itemIn)] as const)),
);

export type Checklists = ReturnType<typeof checklists>;

export const listCode = (type: InspectionType, area: string) =>
  ({ hse: 'isg_denetimi', workshop_audit: 'atolye_denetimi', quality: area === 'site' ? 'site' : 'shop' })[type];

/** In the words of who asks. */
export const shownLists = (lists: Checklists, lang?: string): StandardChecklist[] =>
  [...lists].map(([code, items]) => ({
    code,
    name: textIn(lang, `in.cl.${code}`),
    items_json: JSON.stringify(
      items.map(({ text, text_de, text_en }) => say(lang, [text, text_de || text, text_en || text])),
    ),
  }));

/** Lines as they were typed; those that any list knows keep their translations. */
export const typedItems = (lists: Checklists, lines: string[], more: InspectionItem[] = []) =>
  itemsFrom(lines, [...more, ...[...lists.values()].flat()]);
