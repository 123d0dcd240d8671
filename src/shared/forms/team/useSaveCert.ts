import { useRef } from 'react';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { mergeAs } from '@/core/mergeAs';
import { t } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import type { Attachment } from '../attachments';
import { type CertBody, type CertForm, certBody, untilOf } from './certs';

/** How a page stores somebody's certificates. */
export type CertStore = {
  person: { id: number; name: string };
  /** All that he has by now. */
  look: () => Promise<readonly CertForm[]>;
  /** Of a type, also of one that is no longer in use; it is valid for 0 months when it never expires. */
  typeOf: (code: string) => { name: string; months: number };
  send: (body: CertBody) => Promise<object | undefined>;
  sendFile: (code: string, file: Attachment) => Promise<unknown>;
};

/**
 * Stores a certificate, or with `edited` what has changed of one: fields that the user hasn't touched stay as others have
 * left them, and a document goes alone. Undefined: he doesn't want to replace the one that is there.
 */
export function useSaveCert(
  { person, look, typeOf, send, sendFile }: CertStore,
  draft: Draft<CertForm>,
  edited: string,
) {
  const { values, save, saveOver } = draft;
  const { code, files } = values;
  const { name, months } = typeOf(code);
  /** The type that has been stored from here: only its document may be missing. */
  const stored = useRef('');
  const inList = (certs: readonly CertForm[], which: string) => certs.find(cert => cert.code === which);
  const sendDocument = async ([file] = files) => file && sendFile(code, file);

  async function update() {
    await saveOver({
      look,
      read: certs => inList(certs, edited),
      fields: ['no', 'from', 'until', 'note'],
      merge: { until: mergeAs((until: string | null) => untilOf({ ...values, until }, months)) },
      // Whoever only adds a document leaves the rest alone, and with it that it was verified.
      send: async (record, changes) => (Object.keys(changes).length ? send(certBody(record, months)) : changes),
    });
    return save(
      async changes => {
        await sendDocument();
        return changes;
      },
      ['files'],
    );
  }

  const create = () =>
    save(async () => {
      const now = inList(await look(), code);
      if (!now || !isSame(certBody(now, months), certBody(values, months))) {
        const question = t('{n} için bu türde bir belge var. Yerine bu mu geçsin?', { n: person.name });
        const isReplaced = !!now && stored.current !== code;
        if (isReplaced && !(await confirm(name, question, t('Değiştir'), true))) return undefined;
        await send(certBody(values, months));
        stored.current = code;
      }
      await sendDocument();
      return values;
    });

  return edited ? update : create;
}
