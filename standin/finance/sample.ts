import { addDays, today, workday } from '../days';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import type { CostItem, Finances } from './records';

const CONTRACTS: Record<number, number> = { [HALL]: 1_868_000, 12: 412_500, 3: 286_400 };

const RATES = { 'tavik_de:shop': 52, 'tavik_de:site': 56, 'tavik_tr:shop': 42, 'tavik_tr:site': 48 };

type Row = [kind: CostItem['kind'], category: string, title: string, amount: number, days: number, supplier?: string];

/** In days from today. */
const ITEMS: Record<number, Row[]> = {
  [HALL]: [
    ['actual', 'material', 'Walzstahl aus dem Rahmenvertrag, 1. Abruf', 214_600, -318, 'Stahlhandel Oberpfalz GmbH'],
    ['actual', 'material', 'Walzstahl aus dem Rahmenvertrag, 2. Abruf', 187_350, -204, 'Stahlhandel Oberpfalz GmbH'],
    ['actual', 'subcontract', 'Trapezdach, 1. Abschlag', 68_000, -47, 'Dach + Wand Vertrieb Süd'],
    ['expected', 'subcontract', 'Trapezdach, Schlussrechnung', 61_500, 40, 'Dach + Wand Vertrieb Süd'],
    ['actual', 'other', 'Prüfstatik und Schweißüberwachung', 12_480, -122],
    ['revenue', 'extra', 'Zuschlag für Nachtarbeit an der Bahnseite', 9_200, -30],
    ['actual', 'equipment', 'Gutschrift Hebebühne, zu viel berechnet', -850, -9],
  ],
  12: [['actual', 'material', 'Kutu profil, ilk parti', 48_900, -58, 'Anadolu Profil Çelik San. ve Tic. Ltd. Şti.']],
  3: [['actual', 'material', 'Brückenträger, Grobblech und Zuschnitt', 88_400, -460, 'Stahlhandel Oberpfalz GmbH']],
};

/** The second has replaced the first. */
const BOOKS: [amount: number, days: number][] = [
  [41_300, -117],
  [57_240, -26],
];

export function sampleFinances(state: State, pid: number): Finances {
  const isKnown = pid in CONTRACTS;
  const arrived = isKnown ? state.steel(pid).packlists.filter(({ status }) => status === 'teslim') : [];
  return {
    contract: CONTRACTS[pid] ?? null,
    share: null,
    budgets: pid === HALL ? { equipment: 75_000 } : {},
    rates: isKnown ? { ...RATES } : {},
    rate: null,
    items: (ITEMS[pid] ?? []).map(([kind, category, title, amount, days, supplier = ''], i) => ({
      id: i + 1,
      kind,
      category,
      title,
      amount,
      supplier,
      date: workday(addDays(today(), days), 0),
      note: '',
    })),
    erp: (pid === HALL ? BOOKS : []).map(([amount, days], i) => ({
      id: i + 1,
      category: 'equipment',
      amount,
      as_of: addDays(today(), days),
      note: 'Kran und Bühnen laut Buchhaltung',
      created_by: 'Markus Brandstätter',
    })),
    trucks: Object.fromEntries(arrived.map(({ id }, i) => [id, 1_180 + 95 * (i % 4)])),
  };
}
