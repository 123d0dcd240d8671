import { useRef } from 'react';
import { mayBeDone } from './rules';

/**
 * Creates a record that only the server can name, and no second one: after a failure that leaves open whether it was
 * stored, the next try looks for it first. `known` are the ids that there were before; `find` answers as `send` would have.
 */
export function useCreateOnce<Id, Reply>() {
  const before = useRef<Set<Id> | null>(null);

  return async function create(
    known: readonly Id[],
    send: () => Promise<Reply>,
    find: (isNew: (id: Id) => boolean) => Promise<Reply | undefined>,
  ): Promise<Reply> {
    const { current } = before;
    const stored = current && (await find(id => !current.has(id)));
    before.current = null;
    if (stored) return stored;
    try {
      return await send();
    } catch (error) {
      if (mayBeDone(error)) before.current = current ?? new Set(known);
      throw error;
    }
  };
}
