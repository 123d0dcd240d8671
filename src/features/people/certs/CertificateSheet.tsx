import { useRef, useState } from 'react';
import { today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { n0 } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { mergeAs } from '@/core/mergeAs';
import { foldTr } from '@/core/order';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { lang, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { postFiles } from '@/shared/forms/postFiles';
import { CertFields } from '../pool/sheets/CertFields';
import { certBody, certForm, checkDates, newCert, untilOf } from '../pool/sheets/certForm';
import type { RegisterDesk } from './desk';
import type { CertType, HeldCertificate, Holder } from './records';
import { heldIn, missingCodes, shortType } from './rules';

const NEW_TYPE = ' new';

const formOf = ({ cert_code, cert_no, issued_on, valid_until, note, state }: HeldCertificate) => ({
  ...certForm({ code: cert_code, no: cert_no, from: issued_on, until: valid_until, state: state as 'ok' }),
  note: note ?? '',
});

type Props = {
  desk: RegisterDesk;
  holder: Holder;
  /** Empty for a new one. */
  code: string;
  onClose: () => void;
};

export function CertificateSheet({ desk, holder, code: edited, onClose }: Props) {
  const { register, look, send, tell } = desk;
  const { cert_types, can } = register;
  const held = edited ? heldIn(register, holder.id, edited) : undefined;
  const needed = missingCodes(holder);
  const types = [...cert_types].sort((a, b) => Number(needed.includes(b.code)) - Number(needed.includes(a.code)));
  // Someone has one of a type at most. What is typed belongs to this one, also once somebody has stored it.
  const [first] = useState(() => {
    const free = types.filter(({ code }) => !holder.certs.some(cert => cert.cert_code === code));
    return (free.find(({ code }) => code === needed[0]) ?? free[0])?.code ?? '';
  });
  const draft = useDraft(
    `register certificate ${holder.id} ${edited || 'new'}`,
    held ? formOf(held) : { ...newCert(edited || first), note: '' },
  );
  const { values, newer, isDirty, edit, drop, save, saveOver, leave } = draft;
  const { code, note, files } = values;
  const months = n0(cert_types.find(type => type.code === code)?.validity_months);
  const [newType, setNewType] = useState<{ name: string; months: string } | null>(null);
  /** The type that has been stored from here: only its document may be missing. */
  const stored = useRef('');

  const bodyOf = (form: typeof values) => ({ ...certBody(form, months), note: form.note.trim() });
  const post = (form: typeof values) => send('save', path => api(path, { person_id: holder.id, ...bodyOf(form) }));
  const sendFile = () =>
    files.length > 0 &&
    send('upload', path =>
      postFiles(`${path}&person_id=${holder.id}&cert_code=${encodeURIComponent(code)}`, {}, files),
    );

  async function update() {
    await saveOver({
      look,
      read(now) {
        const cert = heldIn(now, holder.id, edited);
        return cert && formOf(cert);
      },
      fields: ['no', 'from', 'until', 'note'],
      merge: {
        no: mergeAs((no: string) => no.trim()),
        until: mergeAs((until: string | null) => untilOf({ ...values, until }, months)),
      },
      // Whoever only adds a document leaves the rest alone, and with it that it was verified.
      send: async (record, changes) => (Object.keys(changes).length ? post(record) : changes),
    });
    await save(
      async changes => {
        await sendFile();
        return changes;
      },
      ['files'],
    );
    return true;
  }

  const create = () =>
    save(async () => {
      const now = heldIn(await look(), holder.id, code);
      if (!now || !isSame(bodyOf(formOf(now)), bodyOf(values))) {
        const question = t('{n} için bu türde bir belge var. Yerine bu mu geçsin?', { n: holder.name });
        const isReplaced = !!now && stored.current !== code;
        if (isReplaced && !(await confirm(shortType(cert_types, code), question, t('Değiştir'), true)))
          return undefined;
        await post(values);
        stored.current = code;
      }
      await sendFile();
      return values;
    });

  async function store() {
    if (!code) throw new Error(wt('pl.cert_type_h'));
    if (isDirty || !edited) {
      // A document alone changes nothing about the certificate.
      const isKept = !!held && isSame(bodyOf(values), bodyOf(formOf(held)));
      if (!isKept) checkDates(values, months);
      if (!(await (edited ? update() : create()))) return;
      tell(wt(can?.verify || (isKept && held.verified) ? 'cr.saved' : 'cr.saved_pend'));
    }
    onClose();
  }

  async function addType() {
    const name = newType?.name.trim();
    if (!name) throw new Error(wt('people.cert_type_new_q'));
    const isIt = (type: CertType) => foldTr(type.name) === foldTr(name);
    // Somebody may have added it, or an answer that got lost.
    const known = (await look()).cert_types.find(isIt);
    const added =
      known ??
      (await api<{ cert_types: CertType[]; code: string }>('/api/people.php?a=cert_type_add', {
        ...{ [`name_${lang()}`]: name, name_tr: lang() === 'tr' ? name : '' },
        validity_months: Number(newType?.months) || '',
      }));
    if ('cert_types' in added) desk.setTypes(added.cert_types);
    edit({ code: added.code });
    setNewType(null);
  }

  return (
    <Sheet
      visible
      title={edited ? shortType(cert_types, edited) : wt('cr.add')}
      sub={holder.name}
      onClose={() => leave(onClose)}
      actions={
        newType
          ? [
              { label: wt('common.cancel'), kind: 'ghost', onPress: () => setNewType(null) },
              { label: wt('common.add'), primary: true, onPress: addType },
            ]
          : [{ label: wt('cr.save'), primary: true, onPress: store }]
      }
    >
      {!edited && !newType && (
        <Select
          label={`${wt('cr.type')} *`}
          value={code}
          options={[
            ...types.map(
              type =>
                [type.code, needed.includes(type.code) ? `${type.name} — ${wt('cr.req_need')}` : type.name] as const,
            ),
            ...(can?.verify ? [[NEW_TYPE, wt('people.cert_type_new')] as const] : []),
          ]}
          onChange={next => (next === NEW_TYPE ? setNewType({ name: '', months: '' }) : edit({ code: next }))}
        />
      )}
      {newType ? (
        <>
          <TextField
            label={wt('people.cert_type_new_q')}
            maxLength={120}
            value={newType.name}
            onChangeText={name => setNewType({ ...newType, name })}
          />
          <TextField
            label={wt('people.cert_type_months_q')}
            maxLength={3}
            keyboardType="number-pad"
            value={newType.months}
            onChangeText={text => setNewType({ ...newType, months: text.replace(/\D/g, '') })}
          />
        </>
      ) : (
        <>
          <CertFields draft={draft} months={months} today={today()} />
          <TextField
            multiline
            label={wt('cr.note')}
            maxLength={255}
            value={note}
            onChangeText={next => edit({ note: next })}
          />
          <NewerNote text={newer.note} onDrop={() => drop(['note'])} />
        </>
      )}
    </Sheet>
  );
}
