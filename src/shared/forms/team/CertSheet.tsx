import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { CertFields } from './CertFields';
import { type CertForm, certBody, checkDates } from './certs';
import { NewCertType, NO_TYPE } from './NewCertType';
import { type CertStore, useSaveCert } from './useSaveCert';

/** What a page gives the sheet. */
type CertHost = CertStore & {
  /** What is typed belongs to this page. */
  page: string;
  certs: readonly CertForm[];
  /** The types that a new one can have, and what it begins with. */
  options: readonly Option[];
  fresh: CertForm;
  /** Where the user may add types: gives the code of the new one. */
  addType?: (type: typeof NO_TYPE) => Promise<string>;
  /** Where the document of the one to change lies. */
  document?: string;
  /** Where he deletes them here, and not in the list. */
  remove?: () => Promise<unknown>;
  /** `isKept`: nothing is new but its document. */
  onSaved: (isKept: boolean) => unknown;
};

const NEW_TYPE = ' new';

type Props = {
  host: CertHost;
  /** The type of the one to change; missing for a new one. */
  code?: string;
  onClose: () => void;
};

/** Adds a certificate of somebody, or changes one. */
export function CertSheet({ host, code: edited = '', onClose }: Props) {
  const { page, person, certs, look, typeOf, options, addType, document, remove, onSaved } = host;
  const held = certs.find(cert => cert.code === edited);
  // What is typed belongs to the type that stood here first, also once somebody has stored one of it.
  const [fresh] = useState(host.fresh);
  const key = useFormKey(`${page} certificate ${person.id} ${edited || 'new'}`, !edited);
  const draft = useDraft(key, held ?? fresh, { proposed: !held });
  const { values, isDirty, edit, drop, leave } = draft;
  const { code } = values;
  const { name, months } = typeOf(edited || code);
  const save = useSaveCert(host, draft, edited);
  const [hasNewType, setNewType] = useState(false);
  const type = useDraft('new certificate type', NO_TYPE);

  async function store() {
    if (!code) throw new Error(wt('pl.cert_type_h'));
    if (isDirty || !edited) {
      // A document alone changes nothing about the certificate.
      const isKept = !!held && isSame(certBody(values, months), certBody(held, months));
      if (!isKept) checkDates(values, months);
      if (!(await save())) return;
      onSaved(isKept);
    }
    onClose();
  }

  function dropType() {
    type.drop();
    setNewType(false);
  }

  async function storeType() {
    const typed = { ...type.values, name: type.values.name.trim() };
    if (!typed.name) throw new Error(wt('people.cert_type_new_q'));
    edit({ code: await addType?.(typed) });
    dropType();
  }

  async function removeCert() {
    if (!(await confirm(name, wt('people.cert_del_q'), wt('common.delete'), true))) return;
    const read = (now: readonly CertForm[]) => ({ cert: now.find(cert => cert.code === edited) });
    await asSeen({ shown: certs, look, read, wanted: { cert: undefined }, send: async () => remove?.() });
    drop();
    onSaved(true);
    onClose();
  }

  /** It has a screen of its own, which would open under the sheet. */
  function openDocument() {
    onClose();
    if (document) openSite(document);
  }

  return (
    <Sheet
      visible
      title={edited ? name : wt('pl.cert_add')}
      sub={person.name}
      onClose={() => type.leave(() => leave(onClose))}
      actions={[
        held && remove && { label: wt('common.delete'), kind: 'ghost', onPress: removeCert },
        hasNewType && { label: wt('common.cancel'), kind: 'ghost', onPress: dropType },
        hasNewType
          ? { label: wt('common.add'), primary: true, onPress: storeType }
          : { label: wt('common.save'), primary: true, onPress: store },
      ]}
    >
      {hasNewType ? (
        <NewCertType value={type.values} onChange={type.edit} />
      ) : (
        <>
          {edited ? (
            <TrText style={WT.note}>{wt('pl.cert_edit_h')}</TrText>
          ) : (
            <Select
              label={wt('pl.cert_type')}
              value={code}
              options={[...options, ...(addType ? [[NEW_TYPE, wt('people.cert_type_new')] as const] : [])]}
              onChange={next => (next === NEW_TYPE ? setNewType(true) : edit({ code: next }))}
            />
          )}
          <CertFields draft={draft} months={months} today={today()} />
          {!!document && (
            <Button
              icon="clip"
              title={wt('people.cert_open')}
              onPress={() => leave(openDocument)}
              style={styles.left}
            />
          )}
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({ left: { alignSelf: 'flex-start' } });
