import { fmtD, isDay } from '../dates';
import { ask } from '../dialogs';
import { isSame } from '../isSame';
import { keysOf, recordOf } from '../keys';
import { dotted, t } from '../texts';
import { forgetAlike, triesOf, useTries } from './useTries';

type Create<Id, Reply, Body extends object = object> = {
  /** The ids that there are already. */
  known: readonly Id[];
  /** All that the user has typed. He knows the new record by one of the texts in it: `text`, where several may wait. */
  body: Body;
  send: () => Promise<Reply>;
  /** Looks afresh for what an earlier try may have stored: `sent` are their bodies. */
  find: (isMine: (id: Id, text?: string | null) => boolean, sent: readonly Body[]) => Promise<Found<Reply> | undefined>;
};

type Found<Reply> = {
  /** As `send` would have answered. */
  reply: Reply;
  /** Puts into the found record what he has changed since. Without it, that waits in the form. */
  amend?: () => Promise<Reply>;
  /** What he has to see before that, by `wordsReplaced`. */
  replaced?: readonly string[];
};

/**
 * Creates a record that only the server can name, and no second one unasked: after a try that may have worked, the next one
 * looks for it first, also by what the user had typed then. Undefined: it is there, but not as he has typed it by now.
 *
 * `send` and `find` each go through `query.change` or `query.look`; the whole never stands within a change, where its
 * question would hold up all others.
 */
export function useCreateOnce<Id, Reply>(form: string, isTyped: boolean) {
  useTries(form, isTyped);
  return <Body extends object>(create: Create<Id, Reply, Body>) => createOnce(form, create);
}

/** The same for what has no form of its own, such as each of several files. */
export async function createOnce<Id, Reply, Body extends object = object>(
  form: string,
  { known, body, send, find }: Create<Id, Reply, Body>,
): Promise<Reply | undefined> {
  const tries = triesOf<Pick<Create<Id, Reply, Body>, 'known' | 'body'> & { seen?: readonly string[] }>(form);
  if ('text' in body) forgetAlike(form, String(body.text));
  const sent = tries.unheard();
  const last = sent.at(-1);
  const before = last?.known ?? known;
  const mine: { id: Id; text: string }[] = [];
  const bodies = sent.map(each => each.body);
  // A keyboard puts a blank behind a word, which the server doesn't keep.
  const typed = bodies.flatMap(Object.values).map(value => typeof value === 'string' && value.trim());
  function isMine(id: Id, text?: string | null) {
    if (!text?.trim() || before.includes(id) || !typed.includes(text.trim())) return false;
    mine.push({ id, text });
    return true;
  }

  const found = last && (await find(isMine, bodies));
  if (!found) return tries.send({ known: before, body }, send);
  const { amend, replaced = [] } = found;
  const isAsSent = isSame(last.body, body) && replaced.every(words => last.seen?.includes(words));
  const wanted = isAsSent ? 'first' : await askForSecond(mine.at(-1)?.text, !!amend, replaced);
  if (!wanted) return undefined;
  const takeFirst = amend ?? (async () => found.reply);
  if (wanted === 'first') return tries.send({ known: before, body, seen: replaced }, takeFirst);
  return tries.send({ known: [...before, ...mine.map(({ id }) => id)], body }, send);
}

/** For `amend`: the fields that don't hold what was sent each time. In the others a colleague may have written since. */
export function changedSince<Form extends object>(sent: readonly Partial<Form>[], form: Form): Partial<Form> {
  const names = keysOf(form).filter(name => sent.some(each => !isSame(each[name], form[name])));
  return recordOf(names, name => form[name]) as Partial<Form>;
}

/**
 * What others have written since in the fields that `amend` replaces. Only words and days: a figure, a code, an id or a list
 * says nothing without its field.
 */
export function wordsReplaced<Form extends object>(sent: readonly Partial<Form>[], form: Form, stored: Partial<Form>) {
  return keysOf(changedSince(sent, form)).flatMap(name => {
    const own = [...sent, form].map(each => textIn(each[name]));
    const now = textIn(stored[name]);
    if (!now || own.includes(now)) return [];
    if (isDay(now)) return fmtD(now);
    return [now, ...own].some(isWords) ? now : [];
  });
}

const textIn = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Codes are one word in small letters or in capitals. */
const isWords = (text: string) => /\S\s+\S|^\p{Lu}\p{Ll}/u.test(text);

/**
 * Asks what becomes of a form that was changed after its first content had been stored unheard: true for a second record,
 * "first" for a change of that one, false for nothing yet.
 */
export const askForSecond = (stored = '', canAmend = false, replaced: readonly string[] = []) =>
  ask<boolean | 'first'>({
    title: t('Bu kayıt zaten var'),
    msg: [
      t('Bağlantı koptu, ama kaydedilmiş: {d}. Değiştirdiğiniz hâli ikinci bir kayıt olsun mu?', { d: stored }),
      replaced.length > 0 && t('İlkini değiştirirseniz orada şimdi yazan silinir: {d}', { d: dotted(...replaced) }),
    ]
      .filter(Boolean)
      .join('\n\n'),
    buttons: [
      { text: t('Vazgeç'), value: false, kind: 'secondary' },
      ...(canAmend ? [{ text: t('İlkini değiştir'), value: 'first' as const, kind: 'secondary' as const }] : []),
      { text: t('İkincisini ekle'), value: true, kind: 'primary' },
    ],
  });
