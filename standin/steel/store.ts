import type { Steel } from './records';
import { sampleSteel } from './sample/project';

/** The steel of each project by its id, made when it is first asked for. `positions` is the size of the hall. */
export function steelStore(positions?: number) {
  const made = new Map<number, Steel>();
  return (pid: number) => {
    const steel = made.get(pid) ?? sampleSteel(pid, positions);
    made.set(pid, steel);
    return steel;
  };
}
