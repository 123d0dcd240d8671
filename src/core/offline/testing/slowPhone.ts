type Random = (limit: number) => number;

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

export const tick = () => new Promise(resolve => setImmediate(resolve));

const files = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { disk, writeText, move, copy, remove, readText, sizeOf } = files;

/**
 * A phone on which every request and every step of a file operation takes a moment, and on which the app may be stopped
 * at each of them: what was under way then never returns. It needs fake timers and the real `setImmediate`.
 */
export function slowPhone(random: Random) {
  const phone = {
    hasRoom: true,
    isStopped: false,
    /** The app is stopped at the last one. */
    stepsLeft: Number.POSITIVE_INFINITY,
    calm,
    stop,
  };
  let underWay = 0;

  async function step() {
    for (let i = random(3); i > 0; i--) await tick();
    phone.isStopped ||= --phone.stepsLeft <= 0;
    if (phone.isStopped) await new Promise(() => {});
  }

  /** Until the app has nothing more to do, or is stopped. */
  async function calm() {
    for (let quiet = 0; quiet < 5 && !phone.isStopped; quiet = underWay ? 0 : quiet + 1) {
      jest.advanceTimersByTime(1);
      await tick();
    }
  }

  /** The app is gone, the phone ready for its next start. */
  async function stop() {
    phone.isStopped = true;
    for (let i = 0; i < 20; i++) await tick();
    jest.clearAllTimers();
    underWay = 0;
    phone.stepsLeft = Number.POSITIVE_INFINITY;
    phone.isStopped = false;
  }

  const slow =
    <A extends unknown[], T>(job: (...args: A) => Promise<T>) =>
    async (...args: A): Promise<T> => {
      underWay++;
      try {
        await step();
        return await job(...args);
      } finally {
        underWay--;
      }
    };

  /** The file is there before it is whole. */
  async function begin(uri: string) {
    disk.set(uri, Buffer.from('[{"id":'));
    await step();
    if (!phone.hasRoom) throw new Error('No space left on device');
  }

  Object.assign(files, {
    sizeOf: slow(sizeOf),
    readText: slow(readText),
    remove: slow(remove),
    writeText: slow((uri, text) => begin(uri).then(() => writeText(uri, text))),
    copy: slow((from, to) => begin(to).then(() => copy(from, to))),
    move: slow((from, to) => remove(to).then(step).then(() => move(from, to))),
  } satisfies Partial<typeof files>);

  const send = globalThis.fetch;
  globalThis.fetch = slow(async (...request: Parameters<typeof fetch>) => {
    const answer = await send(...request);
    await step();
    return answer;
  });

  return phone;
}
