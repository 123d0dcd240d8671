import { type Random, ticks } from '../../testing/schedules';

const files = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { disk, writeText, move, copy, remove, readText, sizeOf } = files;

const used = () => [...disk.values()].reduce((sum, { byteLength }) => sum + byteLength, 0);

/**
 * A phone on which every request and every step of a file operation takes a moment, and on which the app may be stopped
 * at each of them: what was under way then never returns. It needs fake timers and the real `setImmediate`.
 */
export function slowPhone(random: Random) {
  const phone = { isStopped: false, stepsLeft: Number.POSITIVE_INFINITY };
  let room = Number.POSITIVE_INFINITY;
  let starts = 0;
  let underWay = 0;

  type Step = (duration?: number) => Promise<void>;

  /** Gives the job its steps. None of them ends for an app that is stopped by then. */
  const slow =
    <A extends unknown[], T>(job: (step: Step, ...args: A) => Promise<T>) =>
    async (...args: A): Promise<T> => {
      const start = starts;
      async function step(duration = random(3)) {
        await ticks(duration);
        phone.isStopped ||= --phone.stepsLeft <= 0;
        await stillRunning();
      }
      const stillRunning = () => (phone.isStopped || start !== starts ? new Promise(() => {}) : undefined);
      underWay++;
      await step();
      try {
        return await job(step, ...args);
      } finally {
        await stillRunning();
        underWay--;
      }
    };

  /** A new file is there before it is whole. */
  async function begin(step: Step, uri: string, bytes: number) {
    disk.set(uri, Buffer.from('[{"id":'));
    await step();
    if (used() + bytes > room) throw new Error('No space left on device');
  }

  Object.assign(files, {
    sizeOf: slow((_, uri: string) => sizeOf(uri)),
    readText: slow((_, uri: string) => readText(uri)),
    remove: slow((_, uri: string) => remove(uri)),
    writeText: slow((step, uri: string, text: string) =>
      begin(step, uri, text.length).then(() => writeText(uri, text)),
    ),
    copy: slow((step, from: string, to: string) => begin(step, to, 5).then(() => copy(from, to))),
    move: slow(async (step, from: string, to: string) => {
      await remove(to);
      await step();
      await move(from, to);
    }),
  });

  const send = globalThis.fetch;
  globalThis.fetch = slow(async (step, ...request: Parameters<typeof fetch>) => {
    request[1]?.signal?.throwIfAborted();
    const answer = await send(...request);
    await step(random(8) ? random(3) : 60);
    return answer;
  });

  return Object.assign(phone, {
    wait: slow((step, duration: number) => step(duration)),

    /** Until the app has nothing more to do, or is stopped. */
    async calm() {
      for (let quiet = 0; quiet < 5 && !phone.isStopped; quiet = underWay ? 0 : quiet + 1) {
        jest.advanceTimersByTime(100);
        await ticks(1);
      }
    },

    /** A full phone has room for as much as is deleted. */
    fill(isFull = true) {
      room = isFull ? used() : Number.POSITIVE_INFINITY;
    },

    /** The app is gone, the phone ready for its next start. */
    async stop() {
      phone.isStopped = true;
      await ticks(10);
      jest.clearAllTimers();
      starts++;
      underWay = 0;
      Object.assign(phone, { isStopped: false, stepsLeft: Number.POSITIVE_INFINITY });
    },
  });
}
