import { onDataCleared } from '@/core/data/cache';
import { api } from '@/core/server/client';
import { building, type SteelBase } from './model';
import { readSteel } from './records';

const isOld = (at: number) => Date.now() - at >= 5 * 60_000;

const bases = new Map<number, SteelBase>();
/** Counts writes and changes of user or language: what was asked for before one is old when it arrives. */
let changes = 0;

onDataCleared(() => {
  changes++;
  bases.clear();
});

/** To be called after every write to a project's steel. */
export function dropBase(pid: number) {
  changes++;
  bases.delete(pid);
}

/**
 * After a write whose outcome is known: puts it into the base that is held, in place of a new load of everything. It
 * gives the new base, or nothing when none is held.
 */
export function patchBase(pid: number, patch: (base: SteelBase) => SteelBase): SteelBase | undefined {
  const held = bases.get(pid);
  dropBase(pid);
  if (!held) return undefined;
  const base = patch(held);
  bases.set(pid, base);
  return base;
}

async function unhurried<T>(work: Generator<void, T>): Promise<T> {
  for (;;) {
    const { done, value } = work.next();
    if (done) return value;
    await new Promise(resolve => setTimeout(resolve));
  }
}

/** A project's steel, at most five minutes old; `force` asks the server in any case. */
export async function loadBase(pid: number, force = false): Promise<SteelBase> {
  const cached = bases.get(pid);
  if (cached && !force && !isOld(cached.at)) return cached;
  const asked = changes;
  const base = await unhurried(building(readSteel(await api(`/api.php?action=steel_get_all&pid=${pid}`))));
  if (asked === changes) {
    for (const [id, { at }] of bases) if (isOld(at)) bases.delete(id);
    bases.set(pid, base);
  }
  return base;
}
