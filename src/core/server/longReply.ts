import { unhurried } from '../unhurried';

/** So many letters are read at once. */
const PIECE = 200_000;

/** What the server never sends: it stands for records that have been read already. */
const MARK = '\u0000run ';

/**
 * Reads a long reply with pauses, in which the screen can answer: the steel of a large hall has fifteen million letters.
 * Lists and maps are cut between two of their records, and each run of records is read by itself; what isn't just records
 * is read with all that is left over. Undefined for a short reply, and where this can't be done.
 */
export const readInRuns = async <T>(text: string): Promise<T | undefined> =>
  text.length > 5 * PIECE ? unhurried(inRuns<T>(text)).catch(() => undefined) : undefined;

function* inRuns<T>(text: string): Generator<void, T | undefined> {
  const runs: object[] = [];
  const rest: string[] = [];
  let from = 0;
  for (let to = cutIn(text, PIECE); to > 0; to = cutIn(text, from + PIECE)) {
    const piece = text.slice(from, to);
    const run = readRun(piece);
    const mark = run && JSON.stringify(MARK + (runs.push(run) - 1));
    rest.push(!mark ? piece : Array.isArray(run) ? mark : `${mark}:0`);
    from = to + 1;
    yield;
  }
  rest.push(text.slice(from));
  const reply = JSON.parse(rest.join());
  let left = runs.length;
  const runOf = (name: unknown) => {
    const run = typeof name === 'string' && name.startsWith(MARK) ? runs[Number(name.slice(MARK.length))] : undefined;
    if (run) left--;
    return run;
  };
  for (const field in reply) {
    const value = reply[field];
    if (Array.isArray(value)) reply[field] = value.flatMap(row => runOf(row) ?? [row]);
    else if (value && typeof value === 'object') {
      const whole: Record<string, unknown> = {};
      for (const name in value) {
        const run = runOf(name);
        if (run) Object.assign(whole, run);
        else whole[name] = value[name];
      }
      reply[field] = whole;
    }
    yield;
  }
  return left ? undefined : reply;
}

/** The end of a record from there on: in a list if one is near, else in a map. */
function cutIn(text: string, from: number): number {
  const inList = text.slice(from, from + PIECE / 10).indexOf('},{');
  return (inList < 0 ? text.indexOf('},"', from) : from + inList) + 1;
}

function readRun(piece: string): object | undefined {
  try {
    return JSON.parse(piece.startsWith('{') ? `[${piece}]` : `{${piece}}`);
  } catch {
    return undefined;
  }
}
