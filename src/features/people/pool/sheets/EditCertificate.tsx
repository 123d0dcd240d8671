import { mergeAs } from '@/core/mergeAs';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { poolTypeName, typeMonths } from '../../model/rules';
import { certIn, type Desk } from '../desk';
import { CertFields } from './CertFields';
import { certBody, certForm, checkDates, newCert, untilOf } from './certForm';
import { sendDocument } from './sendDocument';

type Props = { desk: Desk; person: Person; code: string; onClose: () => void };

export function EditCertificate({ desk, person, code, onClose }: Props) {
  const { list } = desk;
  const cert = certIn(list, person.id, code);
  const draft = useDraft(`pool certificate ${person.id} ${code}`, cert ? certForm(cert) : newCert(code));
  const { values, isDirty, save, saveOver, leave } = draft;
  const months = typeMonths(list, code);

  async function store() {
    if (isDirty) {
      checkDates(values, months);
      await saveOver({
        look: desk.look,
        read(now) {
          const stored = certIn(now, person.id, code);
          return stored && certForm(stored);
        },
        fields: ['no', 'from', 'until'],
        merge: {
          no: mergeAs((no: string) => no.trim()),
          until: mergeAs((until: string | null) => untilOf({ ...values, until }, months)),
        },
        // Whoever only adds a document leaves the rest alone, and with it that it was verified.
        async send(record, changes) {
          if (!Object.keys(changes).length) return changes;
          return desk.post('cert_save', { ...certBody(record, months), person_id: person.id });
        },
      });
      await save(
        async changes => {
          await sendDocument(desk, person.id, code, values.files);
          return changes;
        },
        ['files'],
      );
      desk.tell('');
    }
    onClose();
  }

  return (
    <Sheet
      visible
      title={poolTypeName(list, code)}
      sub={person.name}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: store }]}
    >
      <TrText style={WT.r}>{wt('pl.cert_edit_h')}</TrText>
      <CertFields draft={draft} months={months} today={list.today} />
    </Sheet>
  );
}
