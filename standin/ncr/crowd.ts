import type { State } from '../state';
import { keyOf, type Ncr, ncrs, nextCode } from './ncrs';
import { rename } from './records';
import { paperParts } from './sampleParts';

/** For measurements: a record about that many parts. Gives its key. */
export function manyParts(state: State, pid: number, count: number) {
  const [most] = [...ncrs(state, pid)].sort((a, b) => b.parts.length - a.parts.length);
  const ncr = Object.assign(most as Ncr, paperParts(state.steel(pid), count));
  rename(ncr);
  return ncr.key;
}

/** For measurements: fills the register up to that many records. */
export function manyNcrs(state: State, pid: number, count: number) {
  const all = ncrs(state, pid);
  const sample = all.filter(({ parts }) => !parts.length);
  for (let i = 0; all.length < count; i++) {
    const code = nextCode(i ? all.slice(-1) : all);
    all.push({ ...structuredClone(sample[i % sample.length] as Ncr), code, key: keyOf(pid, code) });
  }
}
