import { pause } from './twoPeople';

type Place = {
  /** The user sees the record. */
  open(): Promise<unknown>;
  /** He closes what he was told, decides again, and says yes where he is asked. */
  decide(): Promise<unknown>;
  /** The record as the server has it. */
  stored(): object | undefined;
  isDone(): boolean;
  /** He makes such a record himself and sees it; from then on `stored` gives that one. */
  make?(): Promise<unknown>;
  /** Fields that the screen never gets. */
  hidden?: readonly string[];
};

/** With another one it would be another record, or stand elsewhere. */
const KEY = /^by$|(^|_|p)id$/;

/** A colleague changes one field after the other: each time the user is held back first, and in the end it is done. */
export function seenWhole(name: string, { open, decide, stored, isDone, make, hidden = [] }: Place) {
  test(`${name}: no field changes unseen`, async () => {
    await open();
    await pause();
    const others = Object.entries(stored() ?? {}).flatMap(([field, value]) => {
      const next = KEY.test(field) || hidden.includes(field) ? undefined : otherThan(value);
      return next === undefined ? [] : [{ [field]: next }];
    });
    expect(others.length).toBeGreaterThan(1);
    for (const change of others) {
      Object.assign(stored() ?? {}, change);
      await decide();
      if (isDone()) throw new Error(`Done although a colleague has just written ${JSON.stringify(change)}`);
    }
    await decide();
    expect(isDone()).toBe(true);
  });

  if (!make) return;
  test(`${name}: nobody is in the way of what he has just made`, async () => {
    await make();
    await pause();
    expect(stored()).toBeDefined();
    expect(isDone()).toBe(false);
    await decide();
    expect(isDone()).toBe(true);
  });
}

/** Another value of the same kind; codes and keys have none. */
function otherThan(value: unknown) {
  if (typeof value === 'number') return value + 1;
  if (typeof value !== 'string') return undefined;
  if (/^\d{4}-\d\d-\d\d/.test(value)) return `2031${value.slice(4)}`;
  return /[ @]/.test(value) ? `${value}!` : undefined;
}
