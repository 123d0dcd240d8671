import { onDataCleared } from '@/core/data/cache';
import { today } from '@/core/dates';
import { reuse } from '@/core/reuse';
import { api } from '@/core/server/client';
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

/** Runs work that pauses, so that the screen can answer meanwhile. */
export async function unhurried<T>(work: Generator<void, T>): Promise<T> {
  for (;;) {
    const { done, value } = work.next();
    if (done) return value;
    await new Promise(resolve => setTimeout(resolve));
  }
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
  const before: Partial<SteelBaseReply> = held?.raw ?? {};
  // What is late depends on the day.
  let isNews = !held || today(new Date(held.at)) !== today();
  for (const name of new Set([...Object.keys(before), ...Object.keys(reply)]) as Set<keyof SteelBaseReply>) {
    if (isNews) break;
    isNews = reuse<unknown>(before[name], reply[name]) !== before[name];
    if (Object.keys(reply[name] ?? {}).length > 1000) yield;
  }
  return held && !isNews ? held : yield* building(reply);
}
