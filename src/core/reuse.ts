type Fields = Record<string, unknown>;

/**
 * The newer of two values, in which all that reads as before is the same object as before: only what has changed is drawn
 * again. It puts the old parts into `now`, and is quick enough for thousands of rows.
 */
export function reuse<T>(before: T, now: T): T {
  if (before === now || !isObject(before) || !isObject(now)) return now;
  const isList = Array.isArray(now);
  if (isList !== Array.isArray(before) || !(isList || isPlain(now))) return now;
  return (isList ? reuseRows(before as never, now as never) : reuseFields(before, now)) as T;
}

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** Not a map, a file or a date. */
const isPlain = (value: object) => Object.getPrototypeOf(Object.getPrototypeOf(value)) === null;

function reuseFields(before: Fields, now: Fields): Fields {
  // What the app has built from a reply, such as a project's steel, knows its records in more than one way.
  for (const name in now) if (typeof now[name] === 'function') return now;
  let isNews = false;
  let more = 0;
  for (const name in now) {
    more++;
    const was = before[name];
    const is = now[name];
    if (was === is) continue;
    if (isObject(is) && reuse(was, is) === was) now[name] = was;
    else isNews = true;
  }
  for (const _ in before) more--;
  return isNews || more ? now : before;
}

const nameOf = (row: unknown) => (isObject(row) ? (row.key ?? row.id) : undefined);

/** Rows are known by their key or id, where they have one: one that goes moves all that follow. */
function reuseRows(before: unknown[], now: unknown[]): unknown[] {
  let isNews = before.length !== now.length;
  let byName: Map<unknown, unknown> | undefined;
  for (let place = 0; place < now.length; place++) {
    const row = now[place];
    const name = nameOf(row);
    let was = before[place];
    if (name !== undefined && name !== nameOf(was)) {
      byName ??= new Map(before.map(each => [nameOf(each), each]));
      was = byName.get(name);
    }
    now[place] = reuse(was, row);
    isNews ||= now[place] !== before[place];
  }
  return isNews ? now : before;
}
