import type { CostCategory, PurchaseType, Supplier } from '@/features/purchasing/records';
import type { State } from '../state';
import { nextId, store } from '../store';
import { allPurchases } from './purchases';

type Named = Required<Pick<PurchaseType, 'code' | 'tr' | 'de' | 'en' | 'color'>>;

const named = (code: string, color: string, tr: string, de: string, en: string): Named => ({ code, color, tr, de, en });

export const COST_CATS: CostCategory[] = [
  named('material', '#24116B', 'Malzeme', 'Material', 'Material'),
  named('labour', '#B45309', 'İşçilik', 'Lohnkosten', 'Labour'),
  named('equipment', '#0F766E', 'Vinç ve ekipman', 'Kran und Geräte', 'Crane and equipment'),
  named('transport', '#6B7280', 'Nakliye', 'Transport', 'Transport'),
];

export const purchaseTypes = store((): PurchaseType[] => [
  { ...named('steel', '#24116B', 'Çelik', 'Stahl', 'Steel'), cost_cat: 'material' },
  { ...named('fixing', '#7C5CD6', 'Bağlantı elemanları', 'Verbindungsmittel', 'Fixings'), cost_cat: 'material' },
  { ...named('coating', '#2E7D5B', 'Boya ve kaplama', 'Beschichtung', 'Coating'), cost_cat: 'material' },
  { ...named('rent', '#0F766E', 'Kiralık makine', 'Mietgeräte', 'Rented machines'), cost_cat: 'equipment' },
  { ...named('service', '#C2410C', 'Hizmet', 'Dienstleistung', 'Service'), cost_cat: 'equipment' },
  { ...named('freight', 'grey', 'Nakliye', 'Fracht', 'Freight'), cost_cat: 'transport' },
  { ...named('office', '#999', 'Ofis', 'Büro', 'Office'), cost_cat: null, off: 1 },
  { ...named('diger', '#A0A4AA', 'Diğer', 'Sonstiges', 'Other'), cost_cat: 'material' },
]);

const SUPPLIERS: Omit<Supplier, 'id'>[] = [
  {
    name: 'Stahlhandel Oberpfalz GmbH',
    person: 'Herr Wiesinger',
    city: 'Schwandorf',
    phone: '09431 5520-14',
    email: 'wiesinger@stahlhandel-oberpfalz.example',
    country: 'Deutschland',
    address: 'Am Güterbahnhof 7, 92421 Schwandorf',
    tax_no: 'DE 811 204 377',
    pay_terms: '14 Tage 2 %, 30 Tage netto',
    note: 'Anlieferung nur bis 14 Uhr',
  },
  { name: 'Schraubenwerk Gessler GmbH & Co. KG', person: 'Frau Dr. Eichhorn-Baumgartner', contact: 'Ulm · 0731 88 40' },
  { name: 'Schraubenwerk Geßler', active: 0, contact: 'Ulm' },
  {
    name: 'Kran- und Schwerlastlogistik Niederbayern Huber & Söhne GmbH & Co. KG',
    city: 'Plattling',
    phone: '09931 771',
  },
  { name: 'Bühnenverleih Donautal', city: 'Regensburg', phone: '0941 30 77 0' },
  { name: 'Rostbau Straubing', city: 'Straubing' },
  { name: 'Dach + Wand Vertrieb Süd' },
  { name: 'Prüflabor Dr. Aschenbrenner', city: 'Nürnberg', pay_terms: '30 Tage netto' },
  {
    name: 'Anadolu Profil Çelik San. ve Tic. Ltd. Şti.',
    person: 'Gülizar Hanım',
    city: 'Gebze',
    phone: '+90 262 555 01 40',
    country: 'Türkiye',
    tax_no: '063 114 2207',
  },
  { name: 'Marmara Endüstriyel Boya', city: 'Tuzla', country: 'Türkiye' },
  { name: 'Elektro Pfaffinger', person: null, city: null, phone: null },
];

export const suppliers = store((): Supplier[] => SUPPLIERS.map((supplier, i) => ({ id: i + 1, ...supplier })));

/** What says nothing about who a company is. */
const LEGAL = /^(gmbh|co|kg|ag|ohg|se|ltd|sti|san|ve|tic|as|und|inc|dr)$/;

const wordsOf = (name: string) =>
  name
    .toLowerCase()
    .replaceAll('ß', 'ss')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replaceAll('ı', 'i')
    .split(/[^a-z0-9]+/)
    .filter(word => word && !LEGAL.test(word));

/** Those that share a telling word with a name. */
export function similarSuppliers(state: State, name: string, but?: number | null) {
  const words = wordsOf(name).filter(word => word.length > 3);
  return suppliers(state).filter(each => each.id !== but && wordsOf(each.name).some(word => words.includes(word)));
}

/** The supplier of exactly this name, whatever its capitals. */
export const supplierNamed = (state: State, name: string) =>
  suppliers(state).find(each => each.name.toLowerCase() === name.trim().toLowerCase());

export function addSupplier(state: State, fields: Omit<Supplier, 'id'>) {
  const all = suppliers(state);
  all.push({ ...fields, id: nextId(all) });
}

/** Requests know their suppliers by name. */
export function renameSupplier(state: State, from: string, to: string) {
  for (const { quotes, ord } of allPurchases(state)) {
    for (const quote of quotes) if (quote.sup === from) quote.sup = to;
    if (ord?.supplier === from) ord.supplier = to;
  }
}

const GUESSES: [words: RegExp, code: string][] = [
  [/schraub|bolz|dübel|scheibe|anker|cıvata|ankraj|bolt|m\d\d\b/i, 'fixing'],
  [/boya|astar|beschicht|lack|paint/i, 'coating'],
  [/he[abm] |ipe |blech|profil|stahl|rohr|[cs]hs |çelik/i, 'steel'],
  [/fracht|transport|nakliye|lkw/i, 'freight'],
];

/** What kind of purchase it seems to be. */
export function guessType({ title, rent, service }: { title: string; rent?: boolean; service?: boolean }) {
  if (rent) return 'rent';
  if (service) return 'service';
  return GUESSES.find(([words]) => words.test(title))?.[1] ?? 'diger';
}
