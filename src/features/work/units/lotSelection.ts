/** Parts picked for one inspection of them all, by the keys that inspections use. */
export type LotSelection = { pid: number; parts: string[]; area: 'site' };

/** On its way from the list of parts to the inspection: a link would be too long for it. */
let held: LotSelection | null = null;

export function setLotSelection(pid: number, parts: readonly string[]) {
  held = { pid: Number(pid), parts: [...new Set(parts)], area: 'site' };
}

/** What was picked in this project. It stays until it is cleared. */
export const getLotSelection = (pid: number) => (held?.pid === Number(pid) ? held : null);

export function clearLotSelection(pid: number) {
  if (getLotSelection(pid)) held = null;
}
