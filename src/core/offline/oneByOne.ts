/** Runs jobs one after the other, in the order in which they were given. */
export function oneByOne() {
  let last: Promise<unknown> = Promise.resolve();
  return <T>(job: () => Promise<T>): Promise<T> => {
    const run = last.then(job);
    last = run.catch(() => {});
    return run;
  };
}

/**
 * The same, but whoever still stands in the line after `patience` milliseconds takes his way out, if he has one. Nobody
 * leaves before those ahead of him: where a way out is closed (it gives nothing), all behind it stand on too.
 */
export function line(patience: number) {
  const inTurn = oneByOne();
  const outInTurn = oneByOne();
  return <T>(job: () => Promise<T>, wayOut?: () => Promise<T> | undefined): Promise<T> => {
    if (!wayOut) return inTurn(job);
    let begun: Promise<T> | undefined;
    let timer: ReturnType<typeof setTimeout>;
    const leave = async () => {
      begun ??= wayOut();
      return begun ?? turn;
    };
    const out = new Promise<T>(resolve => {
      timer = setTimeout(() => resolve(outInTurn(leave)), patience);
    });
    const turn = inTurn(() => {
      clearTimeout(timer);
      begun ??= job();
      return begun;
    });
    return Promise.race([turn, out]);
  };
}
