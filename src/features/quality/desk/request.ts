/** What a screen asks for may arrive once the user has gone on to something else. Only the latest turn is current. */
export function createQualityRequest() {
  let latest = 0;
  const current = (turn: number) => turn === latest;
  return {
    begin: () => ++latest,
    cancel() {
      latest++;
    },
    current,
    /** Null when the answer, or the failure, is of no interest any more. */
    async wait<T>(turn: number, call: () => Promise<T>): Promise<T | null> {
      try {
        const reply = await call();
        return current(turn) ? reply : null;
      } catch (error) {
        if (current(turn)) throw error;
        return null;
      }
    },
  };
}
