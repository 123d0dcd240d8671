import type { Phase, WorkStep } from '@/steel/records';

type Row = [key: string, phase: Phase, weight: number, tr: string, de: string, en: string];

/** The usual steps of workshop and site; a key like "kes_del" is a sub-step of "kes". */
const USUAL: Row[] = [
  ['sip', 'satinalma', 2, 'Malzeme siparişi', 'Materialbestellung', 'Material order'],
  ['tes', 'satinalma', 3, 'Malzeme teslimi', 'Materiallieferung', 'Material delivery'],
  ['mrk', 'imalat', 0, 'Markalama', 'Kennzeichnung', 'Marking'],
  ['kes', 'imalat', 12, 'Kesim ve delik', 'Zuschnitt und Bohren', 'Cutting and drilling'],
  ['kes_tes', 'imalat', 50, 'Testere kesimi', 'Sägen', 'Sawing'],
  ['kes_sac', 'imalat', 20, 'Sac kesimi', 'Bleche brennen', 'Plate cutting'],
  ['kes_del', 'imalat', 30, 'Delik delme', 'Bohren', 'Drilling'],
  ['cat', 'imalat', 12, 'Çatım', 'Zusammenbau', 'Fit-up'],
  ['kay', 'imalat', 18, 'Kaynak', 'Schweißen', 'Welding'],
  ['kay_ana', 'imalat', 70, 'Ana kaynak', 'Hauptnähte', 'Main welds'],
  ['kay_tas', 'imalat', 30, 'Taşlama ve düzeltme', 'Schleifen und Richten', 'Grinding and straightening'],
  ['kal', 'imalat', 4, 'Kalite kontrol tamamlandı', 'Qualitätskontrolle abgeschlossen', 'Quality check done'],
  ['kgn', 'kaplama', 1, 'Kaplamaya gönderildi', 'Zur Beschichtung versandt', 'Sent to coating'],
  ['kap', 'kaplama', 12, 'Kaplama', 'Beschichtung', 'Coating'],
  ['kap_kum', 'kaplama', 40, 'Kumlama', 'Strahlen', 'Blasting'],
  ['kap_ast', 'kaplama', 30, 'Astar', 'Grundierung', 'Primer'],
  ['kap_son', 'kaplama', 30, 'Son kat', 'Deckbeschichtung', 'Top coat'],
  ['sah', 'imalat', 3, 'Şantiyeye sevk edildi', 'Zur Baustelle versandt', 'Shipped to site'],
  ['mon', 'saha', 24, 'Montaj', 'Montage', 'Erection'],
  ['mon_kal', 'saha', 60, 'Kaldırma ve yerleştirme', 'Heben und Stellen', 'Lifting and placing'],
  ['mon_civ', 'saha', 25, 'Cıvata sıkma', 'Verschrauben', 'Bolting'],
  ['mon_hiz', 'saha', 15, 'Hizalama', 'Ausrichten', 'Alignment'],
  ['skk', 'saha', 4, 'Saha kaynağı', 'Baustellenschweißen', 'Site welding'],
  ['rot', 'saha', 3, 'Rötuş boya', 'Farbausbesserung', 'Paint touch-up'],
  ['kab', 'saha', 2, 'Müşteri kabulü', 'Abnahme durch den Kunden', 'Client acceptance'],
];

/** What the customer Rozuve tracks in its own spreadsheet. */
const ROZUVE: Row[] = [
  ['iso_lief', 'satinalma', 10, 'Teslimat', 'Lieferung', 'Delivery'],
  ['iso_pruef_gel', 'imalat', 5, 'Kontrol: ölçüler', 'Prüfung Maße', 'Check: dimensions'],
  ['iso_pruef_sn', 'imalat', 5, 'Kontrol: kaynaklar', 'Prüfung Schweißnähte', 'Check: welds'],
  ['iso_pruef_fr', 'imalat', 5, 'Kontrol: boya', 'Prüfung Farbe', 'Check: paint'],
  ['iso_nach_fr', 'imalat', 5, 'Düzeltme: boya', 'Nacharbeit Farbe', 'Rework: paint'],
  ['iso_nach_as', 'imalat', 5, 'Düzeltme: bağlantılar', 'Nacharbeit Anschlüsse', 'Rework: connections'],
  ['iso_nach_sw', 'imalat', 5, 'Düzeltme: kaynaklar', 'Nacharbeit Schweißnähte', 'Rework: welds'],
  ['iso_nach_tu', 'imalat', 5, 'Düzeltme: toleranslar', 'Nacharbeit Toleranzen', 'Rework: tolerances'],
  ['iso_frei', 'imalat', 5, 'Montaja hazır', 'Freigabe zur Montage', 'Released for erection'],
  ['iso_mont_st', 'saha', 20, 'Yerine kondu', 'Gestellt', 'Placed'],
  ['iso_mont_fe', 'saha', 15, 'Montaj bitti', 'Montage fertig', 'Erected'],
  ['iso_mont_nz', 'saha', 5, 'Cıvatalar sıkıldı', 'Schrauben nachgezogen', 'Bolts tightened'],
  ['iso_test_vk', 'saha', 3, 'Ön kontrol', 'Vorkontrolle', 'Preliminary check'],
  ['iso_test_dk', 'saha', 3, 'Ayrıntılı kontrol', 'Detailkontrolle', 'Detailed check'],
  ['iso_test_ka', 'saha', 4, 'Müşteri kabulü', 'Kundenabnahme', 'Client acceptance'],
];

const COLOURS = ['#9aa7b8', '#6a7585', '#f59e0b', '#d98b1f', '#c2541b', '#7c3aed', '#0891b2', '#2e6fb0', '#1f8a5b'];

function stepsOf(rows: Row[], parentOf: (key: string) => string | null): WorkStep[] {
  const tops = rows.filter(([key]) => !parentOf(key)).map(([key]) => key);
  return rows.map(([step_key, phase, weight_pct, name_tr, name_de, name_en]) => {
    const parent_key = parentOf(step_key);
    const color = COLOURS[tops.indexOf(parent_key ?? step_key) % COLOURS.length];
    const is_active = step_key === 'mrk' ? 0 : 1;
    return { step_key, parent_key, phase, name_tr, name_de, name_en, weight_pct, is_active, scope_default: 1, color };
  });
}

export const usualSteps = () => stepsOf(USUAL, key => (key.includes('_') ? key.slice(0, 3) : null));
export const rozuveSteps = () => stepsOf(ROZUVE, () => null);
