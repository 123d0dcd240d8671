import { pause } from './twoPeople';

type Place = {
  /** The user sees the record. */
  open(): Promise<unknown>;
  /** He closes what he was told, decides again, and says yes where he is asked. */
  decide(): Promise<unknown>;
  /** The record as the server has it. */
  stored(): object | undefined;
  isDone(): boolean;
  /** Fields that the screen never gets. */
  hidden?: readonly string[];
};

/** A colleague changes one field after the other: each time the user is held back first, and in the end it is done. */
export function seenWhole(name: string, { open, decide, stored, isDone, hidden = [] }: Place) {
  test(`${name}: no field changes unseen`, async () => {
    await open();
    await pause();
    const others = Object.entries(stored() ?? {}).flatMap(([field, value]) => {
      const next = hidden.includes(field) ? undefined : otherThan(value);
      return next === undefined ? [] : [{ [field]: next }];
    });
    expect(others.length).toBeGreaterThan(2);
    for (const change of others) {
      Object.assign(stored() ?? {}, change);
      await decide();
      if (isDone()) throw new Error(`Done although a colleague has just written ${JSON.stringify(change)}`);
    }
    await decide();
    expect(isDone()).toBe(true);
  });
}

/** Another value of the same kind; codes and keys have none. */
function otherThan(value: unknown) {
  if (typeof value === 'number') return value + 1;
  if (typeof value !== 'string') return undefined;
  if (/^\d{4}-\d\d-\d\d/.test(value)) return `2031${value.slice(4)}`;
  return / /.test(value) ? `${value}!` : undefined;
}
