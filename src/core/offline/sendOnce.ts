import { confirm } from '../dialogs';
import { t } from '../texts';
import { triesOf } from './useTries';

/**
 * For a deed that leaves no trace, such as a reminder: after one that nobody has heard of, it asks before the second one
 * goes out. Undefined when the user doesn't want that. `form` names the deed and its record.
 */
export async function sendOnce<Reply>(form: string, send: () => Promise<Reply>): Promise<Reply | undefined> {
  const tries = triesOf<number>(form);
  const question = t('Belki gitti bile. Yine de gönderilsin mi?');
  if (tries.unheard().length && !(await confirm(question, '', t('Gönder')))) return undefined;
  return tries.send(1, send);
}
