/** So long a pause may wait: less than half a frame. */
const STRETCH_MS = 8;

/** Runs work that offers pauses, so that the screen can answer meanwhile. */
export async function unhurried<T>(work: Generator<void, T>): Promise<T> {
  for (let begun = Date.now(); ; ) {
    const { done, value } = work.next();
    if (done) return value;
    if (Date.now() - begun < STRETCH_MS) continue;
    await new Promise(resolve => setTimeout(resolve));
    begun = Date.now();
  }
}
