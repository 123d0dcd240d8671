import { type Figure, type Reader, reader } from '@/core/data/reader';

/** What the view is asked for, in the server's words: its tab, its filters. */
export type ViewQuery = Record<string, string>;

/** Leads to another state of the view, or elsewhere. */
export type BlockLink = { text?: string | null; q?: ViewQuery | null; href?: string | null };

/** The level of a tag: "y" and "r" are bad, "o" and "w" a warning, "g" good, "n" and "k" neither. */
export type Level = string | null;

export type Badge = { n: string | number; c?: Level };
export type Chip = { text: string; c?: Level };
export type Pill = { text: string; lv?: Level; a?: string | null };

/** The tone of a text. */
export type Tone = 'bad' | 'ok' | string | null;

/** The reply of `/api/yonetim_view.php`. */
export type ManagementView = { blocks: Block[]; js: ViewState };

type Tagged = { title?: string | null; sub?: string | null; pills?: Pill[] | null };

export type Block =
  | { t: 'head'; title: string; sub?: string | null; report?: boolean | null }
  | { t: 'kpis'; items: { label: string; value: string; tone?: Tone; sub?: string | null }[] }
  | { t: 'tabs'; items: (BlockLink & { label: string; on?: boolean | null; badge?: Badge | null })[] }
  | { t: 'panel' | 'area'; kids: Block[] }
  | { t: 'filters'; items: Filter[] }
  | {
      t: 'cats';
      items: (BlockLink & { label: string; sub?: string | null; on?: boolean | null; badge?: Badge | null })[];
    }
  | {
      t: 'group';
      title: string;
      sub?: string | null;
      badge?: Badge | null;
      c?: Level;
      open?: boolean | null;
      link?: BlockLink | null;
      kids: Block[];
    }
  | ({ t: 'row'; n?: string | number | null; badge?: Badge | null } & BlockLink & Tagged)
  | { t: 'table'; head: string[]; rows: TableRow[] }
  | {
      t: 'h';
      lvl?: number | null;
      text: string;
      badge?: Badge | null;
      pill?: Pill | null;
      sub?: string | null;
    }
  | { t: 'note'; text: string; tone?: Tone; links?: BlockLink[] | null }
  | { t: 'actions'; items: (BlockLink & { k: string })[] }
  | ({ t: 'title' } & Tagged)
  | Warning
  | { t: 'norisk'; title: string; sub?: string | null; items: (string | null)[][] }
  | {
      t: 'kbars';
      items: { label: string; w: Partial<Record<Series, Figure>>; tone?: Tone; sub?: string | null }[];
      legend?: Legend | null;
    }
  | {
      t: 'bars';
      items: { label: string; value: string; pct?: Figure; over?: boolean | null; sub?: string | null }[];
    }
  | { t: 'cap'; title: string; sub?: string | null; weeks: CapacityWeek[] }
  | { t: 'check'; tone?: Tone; title: string; sub?: string | null; link?: BlockLink | null }
  | { t: 'follow'; items: { pid: number; label: string; on?: boolean | null }[] }
  | { t: 'legend'; items: Legend }
  | { t: 'dl'; items: { k: string; v: string; chip?: Chip | null }[] }
  | ({ t: 'link' } & BlockLink);

export type BlockOf<Type extends Block['t']> = Extract<Block, { t: Type }>;

type Series = 'g' | 'c' | 'f' | 'need' | 'have';

/** A series and what it is called. */
export type Legend = [key: Series | string, label: string][];

type CapacityWeek = {
  kw: string | number;
  d: string;
  short?: boolean | null;
  h: Record<string, Figure>;
};

export type Filter =
  | { k: 'hidden'; name: string; value: string }
  | { k: 'title'; text: string; sub?: string | null }
  | { k: 'select'; name: string; value: string; options: [value: string, label: string][] }
  | { k: 'search'; name: string; value: string; ph?: string | null }
  | { k: 'check'; name: string; value: string; label: string; on?: boolean | null }
  | ({ k: 'link' } & BlockLink)
  | { k: 'rules'; text: string }
  | ({ k: 'seg'; on?: boolean | null } & BlockLink);

export type TableRow = BlockLink & { cells: Cell[]; tot?: boolean | null };

export type Cell = {
  text?: string | null;
  tone?: Tone;
  subs?: string[] | null;
  chip?: Chip | null;
  pill?: Pill | null;
  badge?: Badge | null;
  btns?: { act: string; key: string | number; text: string }[] | null;
  links?: BlockLink[] | null;
};

/** A risk of a project, and what can be done about it. */
export type Warning = {
  t: 'warn';
  lv?: Level;
  lvt: string;
  title: string;
  data?: string | null;
  measure?: string | null;
  note?: string | null;
  /** What the user thinks of the warning: `v` is his answer so far. */
  fb?: { key: string; v?: string | null; q: string; opts: [value: string, label: string][] } | null;
  acts?: (BlockLink & { k: string; key?: string | null })[] | null;
};

/** What the sheets and deeds of the view work with. */
export type ViewState = {
  tab?: string;
  /** The language in which the user writes numbers. */
  lang?: string;
  /** The signed-in user, as the texts of a mail name him. */
  user?: string;
  risk?: ProjectRisk | null;
  /** Each project's contract. */
  kar?: { id: number; bed?: number | null; pay?: number | null; tur: string }[] | null;
  th?: Threshold[] | null;
  gen?: Record<string, number> | null;
  ton?: number[] | null;
  /** Whether he may change the rules. */
  w?: boolean | null;
  /** The project whose summary can be printed. */
  ozet?: { id: number; money?: boolean | null } | null;
};

/** The project whose risks the view shows. */
export type ProjectRisk = {
  pid: number;
  label: string;
  name: string;
  /** By the key of the warning. */
  w: Record<string, ProjectWarning>;
  to: { id: number; name: string; role: string; role_l?: string | null; email?: string | null }[];
  meets: { d: string; t?: string | null; no: string }[];
};

export type ProjectWarning = {
  /** The rule that it comes from. */
  k: string;
  /** The area of work. */
  a: string;
  lv: string;
  t: string;
  v?: string | number | null;
  o?: string | number | null;
  /** Whom the measures go to at first. */
  def: number[];
  mno?: string | null;
  md?: string | null;
};

/** From which figures on a warning is orange, and from which red. */
export type Threshold = {
  k: string;
  a: string;
  u: string;
  /** Higher is worse. */
  up?: boolean | null;
  /** The orange and the red one. */
  v: (number | null)[];
  fb: { d: number; y: number };
};

type Item = { options: unknown[]; w: Record<string, unknown> };

const readMaps = reader<Item>({ options: [], w: {} });

/** The items of some blocks are lists themselves. */
const readItem = (reply: unknown) => (Array.isArray(reply) ? (reply as unknown as Item) : readMaps(reply ?? {}));

type Row = { cells: { subs: string[]; btns: unknown[]; links: unknown[] }[] };

const readCell = reader<Row['cells'][number]>({ subs: [], btns: [], links: [] });

type Lists = Record<'pills' | 'links' | 'acts' | 'legend' | 'head', unknown[]> & {
  kids: Block[];
  items: Item[];
  rows: Row[];
  weeks: CapacityWeek[];
  fb?: { opts: unknown[] } | null;
};

const readLists = reader<Lists>({
  pills: [],
  links: [],
  acts: [],
  legend: [],
  head: [],
  kids: [reply => readBlock(reply)],
  items: [readItem],
  rows: [reader<Row>({ cells: [reply => readCell(reply ?? {})] })],
  weeks: [reader<CapacityWeek>({ h: {} })],
  fb: reader<{ opts: unknown[] }>({ opts: [] }),
});

/** Every block has every list, so that none has to be looked for. */
const readBlock: Reader<Block> = reply => readLists(reply ?? {}) as unknown as Block;

/** Nobody has judged a new rule yet. */
const readThreshold = (reply: unknown) => {
  const rule = reply as Threshold;
  return { ...rule, v: rule.v ?? [null, null], fb: Object.assign({ d: 0, y: 0 }, rule.fb) };
};

const readState = reader<ViewState>({
  risk: reader<ProjectRisk>({ w: { each: reader<ProjectWarning>({ def: [] }) }, to: [], meets: [] }),
  kar: [],
  th: [readThreshold],
  gen: {},
  ton: [],
});

const readReply = reader<ManagementView>({ blocks: [readBlock], js: reply => readState(reply ?? {}) });

export const readView = (reply: unknown) => readReply(reply ?? {});
