import { type Figure, optional, reader } from '@/core/data/reader';

/** A product that is made for stock. Its quantities, costs and hours are those of one `unit`. */
export type SerialProduct = {
  id: number;
  code: string;
  name?: string | null;
  worktype?: string | null;
  worktype_name?: string | null;
  /** Empty for pieces ("adet"). */
  unit?: string | null;
  unit_l?: string | null;
  /** How much of the unit one piece holds. */
  per_piece?: Figure;
  unit_kg?: Figure;
  /** In euros. Missing for whoever sees no prices. */
  mat_cost?: Figure;
  coat_cost?: Figure;
  target_h?: Figure;
  stock?: Figure;
  /** What open requests still ask for. */
  demand?: Figure;
  made?: Figure;
};

export type RequestState = 'yeni' | 'plan' | 'hazir' | 'yolda' | 'teslim' | 'iptal';

/** From the request to the receipt. A cancelled one ("iptal") stands outside. */
export const REQUEST_STATES: RequestState[] = ['yeni', 'plan', 'hazir', 'yolda', 'teslim'];

/** What somebody wants from the stock. */
export type StockRequest = {
  id: number;
  no: string;
  serial_id: number;
  st: RequestState;
  by: string;
  /** The number of the project that asks. */
  pno?: string | null;
  need: string;
  /** The day it will be ready. */
  plan?: string | null;
  /** The day it will arrive. */
  eta?: string | null;
  /** The number of the package. */
  pk?: string | null;
  place: string;
  place_address?: string | null;
  note?: string | null;
  lines: RequestLine[];
  cm: { by_name: string; at: string; text: string }[];
  hist: { text: string; at: string }[];
};

/** `got` is what arrived; null until the receipt. */
export type RequestLine = { product_id: number | string; qty: number; got?: number | null };

export type Place = { id: number; name: string };

type Series = {
  id: number;
  code: string;
  number?: string | null;
  /** How numbers of its place look, such as "S-00". */
  std?: string | null;
  name: string;
  description?: string | null;
  location: string;
  location_name?: string | null;
  status: 'active' | 'closed';
};

/** The views of a series, in the words of its links. */
export type ViewKey = 'pub' | 'req' | 'work' | 'puantaj' | 'hours' | 'setup' | 'cost';

export type Named = { code: string; name: string };

export type Worker = { id: number; name: string; trade?: string | null; sub?: boolean | null };

export type HourRow = { product_id: number; person_id: number; hours: Figure };

/** What was made of a product in a week or month, and the hours that went into it. */
export type Made = { n?: Figure; h?: Figure };

/** By week ("2030-W07") or month ("2030-02"), then by product. */
export type Periods = Record<string, Record<string, Made>>;

export type ClosedMonth = {
  ym: string;
  product_id: number | string;
  made?: Figure;
  hours?: Figure;
  rate?: Figure;
  mat_cost?: Figure;
  coat_cost?: Figure;
};

export type RespRole = 'shop' | 'pm' | 'ka';

export type SeriesSetup = {
  /** "w" may change it. */
  level: string;
  mgr?: boolean | null;
  locations: Named[];
  /** Who is responsible. */
  resp: Record<string, { user_id: number; name: string; company?: string | null; active?: boolean | null }[]>;
  /** Who may become it. */
  people: Record<string, { id: number; name: string; company?: string | null; role_l?: string | null }[]>;
  shop_manual?: boolean | null;
  log: { text: string; by: string; at: string }[];
  open_req?: Figure;
};

/** `/api/serial.php?a=boot`: a series, and what the view asked for needs. Members of other views are missing. */
export type SeriesBoot = {
  sp: Series;
  /** "mgr" manages it, "shop" makes it, all others ask for its products. */
  view: string;
  home?: ViewKey | null;
  me: { role?: string | null };
  menu: { k: string; label: string; href?: string | null }[];
  can_request?: boolean | null;
  products: SerialProduct[];
  requests: StockRequest[];
  open_req: StockRequest[];
  types: Named[];
  units: Named[];
  /** By work type. */
  unit_def: Record<string, string>;
  places: Place[];
  workers: Worker[];
  day?: { qty: Record<string, Figure>; hours: Record<string, Figure> } | null;
  date?: string | null;
  days_later: string[];
  hours: HourRow[];
  hist?: { w: Periods; m: Periods } | null;
  months?: ClosedMonth[] | null;
  rate?: Figure;
  rate_own?: Figure;
  setup?: SeriesSetup | null;
};

export const readRequest = reader<StockRequest>({ lines: [], cm: [], hist: [] });

export const readBoot = reader<SeriesBoot>(
  {
    menu: [],
    products: [],
    requests: [readRequest],
    open_req: [readRequest],
    types: [],
    units: [],
    unit_def: {},
    places: [],
    workers: [],
    days_later: [],
    hours: [],
    day: reader<NonNullable<SeriesBoot['day']>>({ qty: {}, hours: {} }),
    hist: reader<NonNullable<SeriesBoot['hist']>>({ w: { each: {} }, m: { each: {} } }),
    // The cost view is there only where they are.
    months: optional([]),
    setup: reader<SeriesSetup>({ locations: [], resp: { each: [] }, people: { each: [] }, log: [] }),
  },
  'sp',
);

/** `/api/serial.php?a=list` */
export type SeriesList = {
  rows: SeriesRow[];
  can_open?: boolean | null;
  locations: Named[];
  /** The next number at each place. */
  sug: Record<string, string>;
};

export type SeriesRow = {
  id: number;
  no?: string | null;
  name: string;
  description?: string | null;
  location_name?: string | null;
  status?: string | null;
  view?: string | null;
};

export const readSeriesList = reader<SeriesList>({ rows: [], locations: [], sug: {} });
