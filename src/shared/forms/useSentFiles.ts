import { useEffect, useMemo } from 'react';
import { ownWork } from '@/core/session/ownWork';
import type { SentFiles } from './attachments';

/** Without a file once the phone has lost it. */
type Sent = { file?: { uri: string }; id: string };

const sentFiles = ownWork<readonly Sent[]>([], 'sent');

/**
 * The files of a form that have gone up, for `sendEach`. They live as long as what is typed: also while it waits in its
 * closed sheet, and when the app has ended meanwhile.
 */
export function useSentFiles(form: string, isTyped: boolean): SentFiles {
  const own = sentFiles(form);
  useEffect(() => {
    if (!isTyped) own.write([]);
  }, [own, isTyped]);
  return useMemo(
    () => ({
      get: uri => own.read().find(({ file }) => file?.uri === uri)?.id,
      set: (uri, id) => own.write([...own.read(), { file: { uri }, id }]),
    }),
    [own],
  );
}
