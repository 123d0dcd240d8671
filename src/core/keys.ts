/** `Object.keys` of a record that has no other fields than its type names. */
export const keysOf = <T extends object>(record: T) => Object.keys(record) as (keyof T & string)[];

/** A record with a value for each of these names. */
export const recordOf = <Name extends string, Value>(names: readonly Name[], of: (name: Name) => Value) =>
  Object.fromEntries(names.map(name => [name, of(name)])) as Record<Name, Value>;
