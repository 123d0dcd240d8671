import { onDataCleared } from '@/core/data/cache';
import { today } from '@/core/dates';
import { reuse } from '@/core/reuse';
import { api } from '@/core/server/client';
import { unhurried } from '@/core/unhurried';
import { building, type SteelBase } from './model';
import { readSteel, type SteelBaseReply } from './records';

type Held = {
  base: SteelBase;
  /** When the server was asked; 0 once a write has made it old: then it only serves to see what is new. */
  askedAt: number;
};

const isOld = ({ askedAt }: Held) => Date.now() - askedAt >= 5 * 60_000;

const bases = new Map<number, Held>();
/** Counts writes and changes of user or language: what was asked for before one is old when it arrives. */
let changes = 0;

onDataCleared(() => {
  changes++;
  bases.clear();
});

/** To be called after every write to a project's steel. */
export function dropBase(pid: number) {
  changes++;
  const held = bases.get(pid);
  if (held) held.askedAt = 0;
}

/**
 * After a write whose outcome is known: puts it into the base that is held, in place of a new load of everything. It
 * gives the new base, or nothing when none is held.
 */
export function patchBase(pid: number, patch: (base: SteelBase) => SteelBase): SteelBase | undefined {
  const held = bases.get(pid);
  const askedAt = held?.askedAt;
  dropBase(pid);
  if (!held || !askedAt) return undefined;
  const base = patch(held.base);
  bases.set(pid, { base, askedAt });
  return base;
}

/** A project's steel, at most five minutes old; `force` asks the server in any case. */
export async function loadBase(pid: number, force = false): Promise<SteelBase> {
  const held = bases.get(pid);
  if (held && !force && !isOld(held)) return held.base;
  const asked = changes;
  const askedAt = Date.now();
  const reply = readSteel(await api(`/api.php?action=steel_get_all&pid=${pid}`));
  const base = await unhurried(renewed(reply, held?.base));
  if (asked === changes) {
    for (const [id, other] of bases) if (isOld(other)) bases.delete(id);
    bases.set(pid, { base, askedAt });
  }
  return base;
}

/** The same base where nothing is new, as before most deeds: then no list of thousands is drawn again. */
function* renewed(reply: SteelBaseReply, held?: SteelBase): Generator<void, SteelBase> {
  // What is late depends on the day.
  const mayStay = held && today(new Date(held.at)) === today();
  return mayStay && !(yield* hasNews(held.raw, reply)) ? held : yield* building(reply);
}

/** `reuse` with pauses, up to the first field that says something new. */
function* hasNews(before: SteelBaseReply, now: SteelBaseReply): Generator<void, boolean> {
  for (const name of new Set([...Object.keys(before), ...Object.keys(now)]) as Set<keyof SteelBaseReply>) {
    const [was, is] = [recordsOf(before[name]), recordsOf(now[name])];
    if (Object.keys(was).length !== Object.keys(is).length) {
      // Records that come or go move all that follow.
      reuse<unknown>(before[name], now[name]);
      return true;
    }
    let isNews = false;
    for (const [count, place] of Object.keys(is).entries()) {
      is[place] = reuse(was[place], is[place]);
      isNews ||= is[place] !== was[place];
      if (count % HANDFUL === 0) yield;
    }
    if (isNews) return true;
  }
  return false;
}

/** Compared at once. */
const HANDFUL = 300;

const recordsOf = (field: unknown) =>
  (typeof field === 'object' && field !== null ? field : { field }) as Record<string, unknown>;
