import { useRef } from 'react';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { typeMonths } from '../../model/rules';
import { certIn, type Desk } from '../desk';
import { CertFields } from './CertFields';
import { certBody, certForm, checkDates, newCert } from './certForm';
import { sendDocument } from './sendDocument';

type Props = { desk: Desk; person: Person; onClose: () => void };

export function NewCertificate({ desk, person, onClose }: Props) {
  const { cert_types, today } = desk.list;
  // Someone has one of a type at most.
  const free = cert_types.find(({ code }) => !person.certs.some(cert => cert.code === code));
  const draft = useDraft(`pool certificate ${person.id}`, newCert(free?.code ?? ''));
  const { values, edit, save, leave } = draft;
  const { code, files } = values;
  const type = cert_types.find(each => each.code === code);
  const months = typeMonths(desk.list, code);
  /** The type that has been stored from here: only its document may be missing. */
  const stored = useRef('');

  async function store() {
    if (!type) throw new Error(wt('pl.cert_type_h'));
    checkDates(values, months);
    const body = certBody(values, months);
    const reply = await save(async () => {
      const now = certIn(await desk.look(), person.id, code);
      if (!now || !isSame(certBody(certForm(now), months), body)) {
        const question = t('{n} için bu türde bir belge var. Yerine bu mu geçsin?', { n: person.name });
        if (now && stored.current !== code && !(await confirm(type.name, question, t('Değiştir'), true)))
          return undefined;
        await desk.post('cert_save', { ...body, person_id: person.id });
        stored.current = code;
      }
      await sendDocument(desk, person.id, code, files);
      return body;
    });
    if (!reply) return;
    onClose();
    desk.tell('');
  }

  return (
    <Sheet
      visible
      title={wt('pl.cert_add')}
      sub={person.name}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: store }]}
    >
      <TrText style={WT.r}>{wt('pl.cert_type_h')}</TrText>
      <Select
        label={wt('pl.cert_type')}
        value={code}
        options={cert_types.map(each => [each.code, each.name] as const)}
        onChange={next => edit({ code: next })}
      />
      <CertFields draft={draft} months={months} today={today} />
    </Sheet>
  );
}
