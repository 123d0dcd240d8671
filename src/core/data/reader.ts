import { t } from '../texts';

/** The server sends figures as numbers or as text: read them with `toNumber` of `core/figures`. */
export type Figure = number | string | null;

/** Makes an answer, or a part of it, what its type promises. Null and undefined stay what they are. */
export type Reader<T> = (reply: unknown) => T;

/**
 * The server leaves lists and maps out or sends null, sends an empty map as `[]`, and a list with gaps as an object. The
 * reader of a record mends the fields that it names, and no others: hours by worker are no list, whatever their keys.
 *
 *     const readTeam = reader<Team>({ tasks: [], members: [readMember], companies: {}, leader: readMember });
 *
 * `[]` is a list, `{}` a map, `{ each: [] }` a map of lists. The compiler asks for every field that is one or holds one.
 * Records that are null are left out.
 * Ids and counts that may come as text are read by `toNumber`. Whatever needs no mending stays the same object.
 *
 * For a whole reply, `key` names the field without which it is none: `{"ok":true}` in its place is a failure.
 */
export function reader<T>(fields: Fields<T>, key?: keyof T): Reader<T> {
  const shapes = Object.entries<AnyShape>(fields);
  return reply => {
    if (key !== undefined && ((reply as T | null | undefined)?.[key] ?? null) === null) throw unexpectedReply();
    return (isHolder(reply) ? mended(Array.isArray(reply) ? { ...reply } : reply, shapes) : reply) as T;
  };
}

/** For an answer that isn't what was asked for: the user may try again. */
const unexpectedReply = () =>
  new Error(t('Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.', { s: 200 }));

/** For a list or map whose absence has a meaning of its own: null stays null. */
export const optional =
  <V>(shape: Shape<NonNullable<V>>): Reader<V> =>
  reply =>
    (isHolder(reply) ? readAs(shape, reply) : reply) as V;

/** For a list of records in which each has its place, such as one for each piece: null stays there. */
export const byPlace = <V>(reply: unknown) => (Array.isArray(reply) ? reply : []) as V;

/** For an object of known fields that its screens always read, such as hours by area: null is one that holds nothing. */
export const orEmpty = <V>(reply: unknown) => (reply ?? {}) as V;

/** For a text that its screens always read. */
export const orBlank = (reply: unknown) => String(reply ?? '');

type Fields<T> = { [Name in ListNames<T>]: Shape<NonNullable<T[Name]>> | Reader<T[Name]> } & {
  [Name in Exclude<keyof T, ListNames<T>>]?: Reader<T[Name]>;
};

type Shape<V> = [V] extends [readonly (infer Item)[]]
  ? true extends HasLists<Item>
    ? readonly [Shape<Item>]
    : readonly [] | readonly [Reader<Item>]
  : string extends keyof V
    ? { each?: Shape<NonNullable<V[keyof V]>> }
    : Reader<V>;

type ListNames<T> = { [Name in keyof T]-?: true extends HasLists<NonNullable<T[Name]>> ? Name : never }[keyof T];

/** Is a list or a map, or holds one. A tuple is no list. */
type HasLists<V> = V extends readonly unknown[]
  ? number extends V['length']
    ? true
    : false
  : V extends object
    ? string extends keyof V
      ? true
      : [ListNames<V>] extends [never]
        ? false
        : true
    : false;

type AnyShape = readonly AnyShape[] | { each?: AnyShape } | Reader<unknown>;

type Holder = Record<string, unknown>;

const isHolder = (value: unknown): value is Holder => typeof value === 'object' && value !== null;

function readAs(shape: AnyShape, value: unknown): unknown {
  if (typeof shape === 'function') return shape(value);
  const [holder, each] = 'length' in shape ? [asList(value), shape[0]] : [asMap(value), shape.each];
  return each
    ? mended(
        holder,
        Object.keys(holder).map(name => [name, each]),
      )
    : holder;
}

/** Among records null is a fault: no screen can show it. Among figures and texts it is one that nobody knows. */
function asList(value: unknown): unknown[] {
  const list = Array.isArray(value) ? value : isHolder(value) ? Object.values(value) : [];
  return list.includes(null) && list.some(isHolder) ? list.filter(each => each !== null) : list;
}

const asMap = (value: unknown) => (isHolder(value) && !(Array.isArray(value) && !value.length) ? value : {});

function mended(holder: Holder | unknown[], shapes: [name: string, shape: AnyShape][]): unknown {
  const values = holder as Holder;
  const changes = shapes.flatMap(([name, shape]) => {
    const value = readAs(shape, values[name]);
    return value === values[name] ? [] : [[name, value]];
  });
  if (!changes.length) return holder;
  return Object.assign(Array.isArray(holder) ? [...holder] : { ...holder }, Object.fromEntries(changes));
}
