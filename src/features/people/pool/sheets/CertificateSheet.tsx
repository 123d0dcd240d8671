import type { Option } from '@/kit/choices';
import { CertSheet } from '@/shared/forms/team/CertSheet';
import { certFile, certForm, certQuery, newCert } from '@/shared/forms/team/certs';
import type { Person, PoolList } from '../../model/records';
import { poolTypeName, typeMonths } from '../../model/rules';
import { type PoolHost, personIn } from '../host';
import { poolUpload } from '../requests';

type Props = { host: PoolHost; person: Person; code?: string; onClose: () => void };

export function CertificateSheet({ host, person, code, onClose }: Props) {
  const { data: list, look, send, tell } = host;
  const { id: person_id, certs } = person;
  const certsIn = (pool: PoolList) => personIn(pool, person_id)?.certs.map(certForm) ?? [];
  // Someone has one of a type at most.
  const free = list.cert_types.find(type => !certs.some(cert => cert.code === type.code));
  return (
    <CertSheet
      code={code}
      host={{
        page: 'pool',
        person,
        certs: certsIn(list),
        look: async () => certsIn(await look()),
        fresh: newCert(free?.code ?? ''),
        options: list.cert_types.map((type): Option => [type.code, type.name]),
        typeOf: type => ({ name: poolTypeName(list, type), months: typeMonths(list, type) }),
        send: body => send('cert_save', { ...body, person_id }),
        // Without fields: they would undo what somebody else has written since.
        sendFile: (cert_code, file) =>
          send(() => poolUpload(`cert_upload${certQuery({ person_id, cert_code })}`, {}, file)),
        document:
          code && certs.find(cert => cert.code === code)?.file ? certFile({ person_id, cert_code: code }) : undefined,
        onSaved: () => tell(''),
      }}
      onClose={onClose}
    />
  );
}
