import { type RefObject, useRef } from 'react';
import { ofToday } from '@/core/data/ofToday';
import { type DataQuery, useData } from '@/core/data/useData';
import { today } from '@/core/dates';
import { FETCHED } from '@/core/server/download';
import { failureOf } from '@/core/server/failure';
import { userId } from '@/core/session/ownWork';
import { fileIn, namesIn, readText, writeText } from '@/platform/files';

/** The server may take its time before the copy on the phone shows. */
export const PATIENCE_MS = 1_500;

/** The system empties this folder when the phone gets full, and the app when its user signs out. */
const fileOf = (name: string) => fileIn('cache', FETCHED, fileName(name));

const fileName = (name: string) => `kept-${userId()}-${name.replace(/[^\w-]/g, '_')}.json`;

/** `at`: when it was asked for. */
type Answer = { reply: unknown; at: number };

type Copy = Answer | { isUnder: string };

export const keep = (name: string, copy: Copy) => writeText(fileOf(name), JSON.stringify(copy)).catch(() => {});

export async function kept(name: string): Promise<Answer | null> {
  try {
    const copy: Copy = JSON.parse(await readText(fileOf(name)));
    return 'isUnder' in copy ? kept(copy.isUnder) : copy;
  } catch {
    return null;
  }
}

/**
 * The copy of the latest day, of those whose names differ from this one in the date alone. None for a day before it: that
 * isn't new, and would look as if nobody had entered anything.
 */
export async function latestKept(name: string, date: string): Promise<Answer | null> {
  const own = fileName(name);
  const start = own.indexOf(date);
  const dateIn = (file: string) => file.slice(start, start + date.length);
  const files = await namesIn('cache', FETCHED);
  const dates = files.map(dateIn).filter((each, i) => own.replace(date, each) === files[i]);
  const last = dates.sort().at(-1) ?? date;
  return last < date ? kept(name.replace(date, last)) : null;
}

/** `latest` has an answer already when `reload` ends, before the screen shows it. */
type KeptQuery<T> = DataQuery<T> & { latest: RefObject<T | null> };

export type KeptData = {
  /** The name that it was asked for by: until the first answer the data is still that of the last one. */
  of: string;
  /** The phone's copy, while the server hasn't answered. */
  isCopy?: boolean;
};

type Options<T> = {
  ask: () => Promise<unknown>;
  read: (reply: unknown, askedAt: number) => T | Promise<T>;
  /** Where the request leaves something to the server's choice: the name under which the same can be asked for. */
  nameOf?: (data: T) => string;
  /** Without a connection, what stands for an answer that the phone has never had. */
  begin?: () => Promise<Answer | null>;
};

/**
 * `useData` for a reply that is also kept on the phone. The copy shows while the server is slow or out of reach. Other
 * screens change the same records: it is asked for again on return from them.
 */
export function useKept<T extends KeptData>(name: string, { ask, read, nameOf, begin }: Options<T>): KeptQuery<T> {
  const wanted = useRef(name);
  wanted.current = name;
  const latest = useRef<T>(null);

  async function showKept(isCutOff = false) {
    const copy = (await kept(name)) ?? (isCutOff ? await begin?.() : null);
    const data = copy?.reply ? ofToday(await read(copy.reply, copy.at), today()) : null;
    if (!data || wanted.current !== name || latest.current?.of === name) return;
    latest.current = data;
    query.setData({ ...data, isCopy: true });
  }

  async function load(): Promise<T> {
    const timer = setTimeout(showKept, PATIENCE_MS);
    const at = Date.now();
    try {
      const reply = await ask();
      const data = await read(reply, at);
      const own = nameOf?.(data) ?? name;
      keep(own, { reply, at });
      if (own !== name) keep(name, { isUnder: own });
      if (wanted.current === name) latest.current = data;
      return data;
    } catch (error) {
      const { kind, status } = failureOf(error);
      if (status === 403) await keep(name, { reply: null, at });
      if (['net', 'server'].includes(kind)) await showKept(true);
      throw error;
    } finally {
      clearTimeout(timer);
    }
  }

  const query = useData(load, [name], { focus: true });
  return { ...query, latest };
}
