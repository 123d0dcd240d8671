import { type Figure, reader } from '@/core/data/reader';
import { toNumber } from '@/core/figures';

/** The weather at a time of day. */
export type DiaryWeatherSlot = {
  /** "07:00" */
  t: string;
  /** "sunny", "rain" … */
  s: string;
  /** °C */
  c?: Figure;
  /** Wind. */
  w?: Figure;
  /** Millimetres of rain or snow. */
  p?: Figure;
};

export type DiaryWeather = { slots: DiaryWeatherSlot[]; manual?: boolean };

export type DiaryNote = {
  id: number;
  /** "n" is a note, "a" explains the work. */
  kind: 'n' | 'a';
  by: string;
  at: string;
  /** `at` is when it happened, as the author has said. */
  ev?: boolean;
  wrote?: string | null;
  body: string;
  /** The client doesn't read it. */
  internal?: boolean;
  /** The language of the text. */
  src: string;
  /** By language. */
  tr: Record<string, string | null>;
  edited?: boolean;
  can_del?: boolean;
};

export type DiaryPhoto = {
  id: number;
  thumb: string;
  url: string;
  caption?: string | null;
  at: string;
  /** `at` is when it was taken, as somebody has said. */
  ev?: boolean;
  by: string;
  part?: string | null;
  /** It goes into the week's PDF. */
  pdf?: boolean;
};

export type DiaryWork = {
  part: string;
  desc?: string | null;
  step: number;
  qty: Figure;
  unit: string;
  kg: Figure;
};

export type DiaryCrew = { trade: string; on: string[]; off: { n: string; why?: string | null }[] };

/** Somebody on site whom no time record knows. */
export type ExtraPeople = { n: string; c: number };

export type DiaryEvent = {
  id: number;
  code: string;
  kind: string;
  /** "00:00" when nobody knows. */
  at?: string | null;
  status: string;
  desc?: string | null;
};

export type DiaryDay = {
  date: string;
  /** 0 for Monday to 6 for Sunday. */
  dow: number;
  wx?: DiaryWeather | null;
  /** People on site: those of the time records, and others. */
  n: Figure;
  n_ts: Figure;
  n_ex: Figure;
  people: DiaryCrew[];
  extra: ExtraPeople[];
  work: DiaryWork[];
  /** By stage; the third is finished. */
  kg: Figure[];
  mount: Figure;
  /** The week's PDF lists the work. */
  work_print?: boolean;
  notes: DiaryNote[];
  expl: DiaryNote[];
  photos: DiaryPhoto[];
  /** What hinders on that day; `cont` since an earlier one. */
  hind: { id: number; cont?: boolean }[];
  hse: DiaryEvent[];
};

/** What a day shows of a notice of hindrance. */
export type DiaryHind = {
  no: string;
  cat: string;
  status: string;
  resp: string;
  from: string;
  /** Empty while it goes on, as the times are when nobody has said them. */
  to?: string | null;
  tf?: string | null;
  tt?: string | null;
  days?: Figure;
  desc: string;
  /** By language: the work that it holds up. */
  aff: Record<string, string | null>;
  tasks: string[];
};

export type DiaryWeekEntry = { yr: number; kw: number; mon: string; sat: string; cur?: boolean };

/** A week by its number. */
export type WeekChoice = Pick<DiaryWeekEntry, 'yr' | 'kw'>;

export type DiaryReport = {
  id: number | string;
  yr: number;
  kw: number;
  status: string;
  /** "2030-05-03 14:07" */
  at: string;
  to?: string | null;
  lang?: string | null;
  by?: string | null;
  /** Written before there was a diary. */
  legacy?: boolean;
};

/** GET `/api/diary.php?a=week`, and the reply to every change. */
export type DiaryWeek = {
  yr: number;
  kw: number;
  mon: string;
  today: string;
  /** The server's clock: "14:07". */
  now: string;
  days: DiaryDay[];
  /** The latest first. */
  weeks: DiaryWeekEntry[];
  project: { address?: string | null; geo?: boolean; completed?: boolean; chief?: string | null };
  client?: { lang?: string | null } | null;
  can_write?: boolean;
  can_hind?: boolean;
  hse_read?: boolean;
  /** By their id. */
  hind: Record<string, DiaryHind>;
  hind_cats: string[];
  hind_resp: string[];
  reports: DiaryReport[];
};

const readWeather = reader<DiaryWeather>({ slots: [] });
const readNote = reader<DiaryNote>({ tr: {} });
const readDay = reader<DiaryDay>({
  wx: readWeather,
  people: [reader<DiaryCrew>({ on: [], off: [] })],
  extra: [],
  work: [],
  kg: [],
  notes: [readNote],
  expl: [readNote],
  photos: [],
  hind: [],
  hse: [],
});

const WEEK = { yr: toNumber, kw: toNumber };

export const readWeek = reader<DiaryWeek>({
  ...WEEK,
  days: [readDay],
  weeks: [reader<DiaryWeekEntry>(WEEK)],
  hind: { each: reader<DiaryHind>({ aff: {}, tasks: [] }) },
  hind_cats: [],
  hind_resp: [],
  reports: [reader<DiaryReport>(WEEK)],
});

/** The same with `wx=1`: what the weather service says, by day. */
type WeatherReply = { wx: Record<string, DiaryWeather> };

export const readWeatherReply = reader<WeatherReply>({ wx: { each: readWeather } });

/** The same with `trades=1`: the names of the trades, by language. */
export type TradesReply = { trades: Record<string, Partial<Record<string, string | null>>> };

/** `a=parts` */
export type DiaryPart = { p: string | null; d?: string | null };

export const notesIn = ({ days }: Pick<DiaryWeek, 'days'>) => days.flatMap(({ notes, expl }) => [...notes, ...expl]);
