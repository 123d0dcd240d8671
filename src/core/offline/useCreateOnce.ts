import { useTries } from './useTries';

/**
 * Creates a record that only the server can name, and no second one: after a try that may have worked, the next one looks
 * for it first. `known` are the ids that there were before; `find` answers as `send` would have.
 */
export function useCreateOnce<Id, Reply>(form: string, isTyped: boolean) {
  const { unheard, send: sendNew } = useTries<{ known: readonly Id[] }>(form, isTyped);

  return async function create(
    known: readonly Id[],
    send: () => Promise<Reply>,
    find: (isNew: (id: Id) => boolean) => Promise<Reply | undefined>,
  ): Promise<Reply> {
    const [first] = unheard();
    const stored = first && (await find(id => !first.known.includes(id)));
    return sendNew(first ?? { known }, async () => stored ?? send());
  };
}
