import { addDays, daysBetween, today, workday } from '../days';
import { newSeries } from './newSeries';
import type { LogEntry, Product, Request, Series, StoredHours } from './records';

const product = (id: number, code: string, name: string | null, values: Partial<Product>): Product => ({
  id,
  code,
  name,
  worktype: 'steel',
  unit: 'adet',
  per_piece: null,
  unit_kg: null,
  mat_cost: null,
  coat_cost: null,
  target_h: null,
  stock: 0,
  ...values,
});

const series = (id: number, number: string, code: string, name: string, values: Partial<Series>) =>
  newSeries({ id, number, code, name, ...values });

/** What a worker makes of a product on a usual day. */
type Habit = { product: number; from: number; n: number; people: number[]; hours: number };

/** The working days of the last five months: what was made, and by whom. The work goes a little faster each month. */
function worked(habits: Habit[]): Pick<Series, 'made' | 'hours'> {
  const made: Series['made'] = {};
  const hours: StoredHours[] = [];
  for (let date = workday(today(), -1), i = 0; daysBetween(date, today()) < 150; date = workday(date, -1), i++) {
    for (const { product, from, n, people, hours: each } of habits) {
      if (daysBetween(date, today()) > from || (i + product) % 3 === 0) continue;
      const swing = ((i * 7 + product) % 5) - 2;
      made[date] = { ...made[date], [product]: Math.max(1, Math.round(n * (1 - i / 600) + (swing * n) / 12)) };
      for (const person_id of people) hours.push({ date, product_id: product, person_id, hours: each });
    }
  }
  return { made, hours };
}

const EMRE = { by_id: 3, by: 'Emre Çağlayan', pid: 7, place: 'Halle 3, Tor 2', place_address: 'Osthafenstraße 14' };
const MARKUS = { by_id: 2, by: 'Markus Brandstätter', pid: 12, place: 'Şişli şantiyesi', place_address: '' };
const SHOP = 'Jonas Reuter';

const step = (words: LogEntry['words'], by: string, days: number): LogEntry => ({
  words,
  by,
  at: `${workday(today(), days)} 09:20`,
});

const ASKED = ['Talep açıldı', 'Angefordert', 'Requested'] as const;
const PLANNED = ['Hazır olma günü planlandı', 'Termin geplant', 'Ready day planned'] as const;
const PACKED = ['Paketlendi', 'Verpackt', 'Packed'] as const;
const SENT = ['Yola çıktı', 'Unterwegs', 'On its way'] as const;
const RECEIVED = ['Teslim alındı', 'Angenommen', 'Received'] as const;

const request = (id: number, asked: number, need: number, values: Partial<Request>): Request => {
  const { hist = [], ...rest } = values;
  const by = rest.by ?? EMRE.by;
  return {
    id,
    no: `LA-${String(id).padStart(3, '0')}`,
    ...EMRE,
    st: 'yeni',
    need: workday(today(), need),
    note: '',
    lines: [],
    cm: [],
    ...rest,
    hist: [step(ASKED, by, asked), ...hist],
  };
};

const line = (product_id: number, qty: number, got: number | null = null) => ({ product_id, qty, got });

/** For the railings of a hall, one request of each kind. */
const railingRequests = (): Request[] => [
  request(1, -30, -22, {
    st: 'teslim',
    pk: 'LP-014',
    plan: workday(today(), -24),
    eta: workday(today(), -23),
    lines: [line(101, 60, 58), line(103, 25, 25)],
    hist: [step(PLANNED, SHOP, -29), step(PACKED, SHOP, -24), step(SENT, SHOP, -24), step(RECEIVED, EMRE.by, -23)],
    cm: [
      {
        by_name: EMRE.by,
        at: `${workday(today(), -23)} 15:02`,
        text: 'Zwei Pfosten fehlen, kommen mit dem nächsten Lkw.',
      },
    ],
  }),
  request(2, -9, 1, {
    st: 'yolda',
    pk: 'LP-015',
    plan: workday(today(), -1),
    eta: workday(today(), 1),
    lines: [line(101, 36)],
    hist: [step(PLANNED, SHOP, -8), step(PACKED, SHOP, -1), step(SENT, SHOP, -1)],
  }),
  request(3, -6, 3, {
    ...MARKUS,
    st: 'hazir',
    pk: 'LP-016',
    plan: workday(today(), 0),
    eta: workday(today(), 3),
    lines: [line(101, 20)],
    note: 'Vinç 07:00–09:00 arası boş.',
    hist: [step(PLANNED, SHOP, -5), step(PACKED, SHOP, -1)],
  }),
  request(4, -4, 2, {
    st: 'plan',
    plan: workday(today(), 4),
    lines: [line(101, 180), line(103, 40.5)],
    hist: [step(PLANNED, SHOP, -3)],
    cm: [{ by_name: SHOP, at: `${workday(today(), -3)} 10:41`, text: 'Verzinkerei braucht bis Donnerstag.' }],
  }),
  request(5, -1, 8, { lines: [line(101, 48)], note: 'Bitte in Bunden zu 12 Stück.' }),
  request(6, -12, -2, {
    ...MARKUS,
    st: 'iptal',
    lines: [line(101, 12)],
    hist: [step(['İptal edildi', 'Storniert', 'Cancelled'], SHOP, -10)],
  }),
];

/** Prices and the hourly rate of the months before the last were others. */
const closedMonths = (): Series['closed'] => {
  const month = addDays(`${today().slice(0, 7)}-01`, -40).slice(0, 7);
  const prices = { 101: { mat_cost: 10.9, coat_cost: 3.4 }, 103: { mat_cost: 2.6, coat_cost: null } };
  return { [month]: { rate: 45, prices } };
};

export const sampleSeries = (): Series[] => [
  series(31, 'S-01', 'TG', 'Treppengeländer Typ A', {
    description: 'Pfosten, Handläufe und Kleinteile für Treppen und Bühnen, feuerverzinkt.',
    products: [
      product(
        101,
        'GP-1100',
        'Geländerpfosten 1100 mm, feuerverzinkt, mit angeschweißter Fußplatte und Handlaufaufnahme',
        { unit_kg: 6.8, mat_cost: 11.4, coat_cost: 3.6, target_h: 0.4, stock: 140 },
      ),
      product(103, 'HV-M20-70', 'HV-Schraubengarnitur M20 × 70, Klasse 10.9, tZn', {
        worktype: 'kit',
        unit: 'kg',
        per_piece: 0.42,
        mat_cost: 2.85,
        target_h: 0.02,
        stock: 212.5,
      }),
    ],
    requests: railingRequests().reverse(),
    ...worked([
      { product: 101, from: 150, n: 42, people: [102, 109], hours: 8 },
      { product: 103, from: 90, n: 60, people: [113], hours: 1.5 },
    ]),
    closed: closedMonths(),
    resp: { shop: [], pm: [2], ka: [12] },
    log: [step(['Seri açıldı', 'Serie angelegt', 'Series opened'], 'Selin Aydın', -110)],
  }),
  series(32, 'S-02', 'KK', 'Kablo merdiveni konsolu', {
    location: 'gebze',
    rate: 21.5,
    // His account is closed by now.
    resp: { shop: [14], pm: [], ka: [] },
    shop_manual: true,
    products: [
      product(102, 'KK-300', 'Kablo merdiveni konsolu 300', {
        worktype: 'bent',
        unit_kg: 2.35,
        mat_cost: 3.1,
        coat_cost: 0.9,
        stock: 64,
      }),
      product(104, 'DB-40', null, { worktype: 'kit', unit: 'rulo', stock: 18 }),
    ],
    ...worked([{ product: 102, from: 60, n: 55, people: [110, 111], hours: 7.5 }]),
  }),
  series(33, 'S-03', 'SF', 'Stützenfüße Typ C', {
    status: 'closed',
    products: [product(105, 'SF-240', 'Stützenfuß 240 × 240 × 20', { unit_kg: 11.2, mat_cost: 14.2, target_h: 0.6 })],
  }),
];
