/** SEED=561 SCHEDULES=1 plays one again, SCHEDULES=5000 looks for rare faults. */
const { SEED = 1, SCHEDULES = 200 } = process.env;

export type Random = (limit: number) => number;

/** Whole numbers below a limit, the same ones for the same seed. */
export function seeded(seed: number): Random {
  let state = seed;
  return limit => {
    state = (state + 0x6d2b79f5) | 0;
    let x = Math.imul(state ^ (state >>> 15), 1 | state);
    x = (x + Math.imul(x ^ (x >>> 7), 61 | x)) ^ x;
    return ((x ^ (x >>> 14)) >>> 0) % limit;
  };
}

export async function ticks(count: number) {
  for (let i = 0; i < count; i++) await new Promise(resolve => setImmediate(resolve));
}

/** `faultsOf` plays the schedule of a seed and gives everything that must not happen, with what it happened to. */
export function testSchedules(promise: string, faultsOf: (seed: number) => Promise<Record<string, unknown[]>>) {
  test(
    promise,
    async () => {
      jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
      for (let seed = Number(SEED); seed < Number(SEED) + Number(SCHEDULES); seed++) {
        const faults = Object.entries(await faultsOf(seed)).filter(([, examples]) => examples.length);
        expect({ seed, faults }).toEqual({ seed, faults: [] });
      }
    },
    10_000 + Number(SCHEDULES) * 300,
  );
}
