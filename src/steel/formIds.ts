import { newId } from '@/core/newId';
import { ownWork } from '@/core/session/ownWork';

const ids = ownWork('', 'id');

/** The id of the record that a form makes. While something is typed it stays: sent once more, it is no second one. */
export function idOfForm(form: string, isTyped: boolean) {
  const own = ids(form);
  if (!isTyped || !own.read()) own.write(newId('s'));
  return own.read();
}

const rowIds = ownWork<Record<string, string>>({}, 'ids');

/** The same for a form that makes many: each keeps its id by its name, whatever becomes of those around it. */
export function idsOfForm(form: string, isTyped: boolean) {
  const own = rowIds(form);
  if (!isTyped) own.write({});
  return {
    /** Those that were made before; empty for the others. */
    known: (names: readonly string[]) => numbered(names).map(name => own.read()[name] ?? ''),
    make(names: readonly string[]) {
      const all = numbered(names);
      own.write({ ...Object.fromEntries(all.map(name => [name, newId('s')])), ...own.read() });
      return all.map(name => own.read()[name] as string);
    },
  };
}

/** Tells the first of several with the same name from the second. */
function numbered(names: readonly string[]) {
  const times = new Map<string, number>();
  return names.map(name => {
    const time = (times.get(name) ?? 0) + 1;
    times.set(name, time);
    return `${time} ${name}`;
  });
}
