import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { postFiles } from '@/shared/forms/postFiles';
import { CertSheet } from '@/shared/forms/team/CertSheet';
import { certFile, certForm, certQuery, newCert } from '@/shared/forms/team/certs';
import { addCertType } from '@/shared/forms/team/NewCertType';
import type { RegisterHost } from './host';
import { type HeldCertificate, type Holder, type Register, readRegister } from './records';
import { heldIn, holderIn, missingCodes, shortType } from './rules';

const formOf = ({ cert_code, cert_no, issued_on, valid_until, note }: HeldCertificate) =>
  certForm({ code: cert_code, no: cert_no, from: issued_on, until: valid_until, note: note ?? '' });

type Props = {
  host: RegisterHost;
  holder: Holder;
  /** Empty for a new one. */
  code: string;
  onClose: () => void;
};

export function CertificateSheet({ host, holder, code, onClose }: Props) {
  const { data: register, look, send, tell, setTypes, pathTo, pid } = host;
  const { cert_types, can } = register;
  const { id: person_id } = holder;
  const held = heldIn(register, person_id, code);
  const certsIn = (now: Register) => holderIn(now, person_id)?.certs.map(formOf) ?? [];
  const needed = missingCodes(holder);
  const types = [...cert_types].sort((a, b) => Number(needed.includes(b.code)) - Number(needed.includes(a.code)));
  // Someone has one of a type at most.
  const free = types.filter(type => !holder.certs.some(cert => cert.cert_code === type.code));
  const first = free.find(type => type.code === needed[0]) ?? free[0];

  async function addType(type: { name: string; months: string }) {
    const added = await addCertType(look, type);
    if (added.cert_types) setTypes(added.cert_types);
    return added.code;
  }

  return (
    <CertSheet
      code={code}
      host={{
        page: 'register',
        person: holder,
        certs: certsIn(register),
        look: async () => certsIn(await look()),
        fresh: { ...newCert(first?.code ?? ''), note: '' },
        options: types.map((type): Option => {
          return [type.code, needed.includes(type.code) ? `${type.name} — ${wt('cr.req_need')}` : type.name];
        }),
        typeOf: type => ({
          name: shortType(cert_types, type),
          months: toNumber(cert_types.find(each => each.code === type)?.validity_months),
        }),
        send: body => send('save', { person_id, ...body }),
        sendFile: (cert_code, file) =>
          send(() => postFiles(pathTo('upload') + certQuery({ person_id, cert_code }), {}, [file]).then(readRegister)),
        document: held?.file ? certFile({ person_id, cert_code: code, pid: pid || undefined }) : undefined,
        addType: can?.verify ? addType : undefined,
        onSaved(isKept) {
          const isVerified = isKept && held?.verified;
          tell(wt(can?.verify || isVerified ? 'cr.saved' : 'cr.saved_pend'));
        },
      }}
      onClose={onClose}
    />
  );
}
