// Figures as server records hold them: as text, empty, or not at all.

/** A figure of a server record as a number; 0 for whatever is none. */
export const toNumber = (value: unknown) => Number(value) || 0;

/** A record's value as a number; null when it is missing or no number. */
export function asNumber(value: unknown): number | null {
  if (value === null || value === undefined || (typeof value === 'string' && !value.trim())) return null;
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

/** A field that the server has filled, be it with a 0. */
export const isSet = (value: unknown) => value !== undefined && value !== null && value !== '';

/** Switched on: by true, or by a 1 as number or text. */
export const isYes = (flag: unknown) => Number(flag) > 0;

/** Rights and the like, each switched on or not. */
export const flags = <Flags extends object>(reply: unknown) =>
  Object.fromEntries(Object.entries(reply ?? {}).map(([name, flag]) => [name, isYes(flag)])) as Flags;

/** Switched off by a 0; what the server has left empty stays on. */
export const isOff = (value: unknown) => isSet(value) && Number(value) === 0;

export const sum = <T>(items: readonly T[], of: (item: T) => number) => items.reduce((all, item) => all + of(item), 0);
