import { useTries } from './useTries';

type Create<Id, Reply> = {
  /** The ids that there are already, and the texts by which the user knows the new record. */
  known: readonly Id[];
  texts: readonly string[];
  send: () => Promise<Reply>;
  /** Looks for what an earlier try may have stored, and answers as `send` would have; undefined: create it. */
  find: (isMine: (id: Id, text?: string | null) => boolean) => Promise<Reply | undefined>;
};

/**
 * Creates a record that only the server can name, and no second one: after a try that may have worked, the next one looks
 * for it first, also by what the user had typed then.
 */
export function useCreateOnce<Id, Reply>(form: string, isTyped: boolean) {
  const tries = useTries<Pick<Create<Id, Reply>, 'known' | 'texts'>>(form, isTyped);

  return async function create({ known, texts, send, find }: Create<Id, Reply>): Promise<Reply> {
    const sent = tries.unheard();
    const before = sent[0]?.known ?? known;
    const isMine = (id: Id, text?: string | null) =>
      !!text && !before.includes(id) && sent.some(({ texts }) => texts.includes(text));
    const stored = sent.length ? await find(isMine) : undefined;
    return tries.send({ known: before, texts }, async () => stored ?? send());
  };
}
