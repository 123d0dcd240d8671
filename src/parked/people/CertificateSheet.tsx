import type { DataQuery } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { postFiles } from '@/shared/forms/postFiles';
import { CertSheet } from '@/shared/forms/team/CertSheet';
import { certFile, certForm, certQuery, newCert } from '@/shared/forms/team/certs';
import { addCertType } from '@/shared/forms/team/NewCertType';
import type { CertType } from '@/shared/forms/team/records';
import type { PersonCert } from './records';
import { nameIn } from './rules';

const formOf = ({ cert_code, cert_no, issued_on, valid_until, note }: PersonCert) =>
  certForm({ code: cert_code, no: cert_no, from: issued_on, until: valid_until, note: note ?? '' });

type Shown = { cert_types: CertType[]; can_verify?: boolean };

type Props<Data extends Shown> = {
  /** The page's data, and his certificates in it. */
  data: Data;
  query: Pick<DataQuery<Data>, 'look'> & {
    change: <R extends object>(request: () => Promise<R>) => Promise<R | undefined>;
  };
  certsIn: (data: Data) => readonly PersonCert[] | undefined;
  person: { id: number; name: string };
  pid?: number;
  /** One that he holds, or one that he lacks; missing for any other. */
  code?: string;
  canAddType?: boolean;
  tell: (text: string) => void;
  onClose: () => void;
};

export function CertificateSheet<Data extends Shown>(props: Props<Data>) {
  const { data, query, certsIn, person, pid, code = '', canAddType, tell, onClose } = props;
  const { cert_types, can_verify } = data;
  const certs = certsIn(data) ?? [];
  const holds = (type: string) => certs.some(({ cert_code }) => cert_code === type);
  // Someone has one of a type at most.
  const free = cert_types.filter(type => !holds(type.code));
  const post = (action: string, body: object) =>
    query.change(() => api(`/api/people.php?a=${action}`, { ...body, person_id: person.id, pid }));

  async function addType(type: { name: string; months: string }) {
    const added = await query.change(() => addCertType(query.look, type));
    return added?.code ?? '';
  }

  return (
    <CertSheet
      code={holds(code) ? code : undefined}
      host={{
        page: `older ${pid ?? ''}`,
        person,
        certs: certs.map(formOf),
        look: async () => (certsIn(await query.look()) ?? []).map(formOf),
        fresh: { ...newCert(code || (free[0]?.code ?? '')), note: '' },
        options: free.map((type): Option => [type.code, type.name]),
        typeOf: type => ({
          name: nameIn(cert_types, type),
          months: toNumber(cert_types.find(each => each.code === type)?.validity_months),
        }),
        send: body => post('cert_save', body),
        sendFile: (cert_code, file) =>
          query.change(() =>
            postFiles(`/api/people.php?a=cert_upload${certQuery({ person_id: person.id, cert_code, pid })}`, {}, [
              file,
            ]),
          ),
        addType: canAddType ? addType : undefined,
        document: certs.find(({ cert_code }) => cert_code === code)?.file_id
          ? certFile({ person_id: person.id, cert_code: code, pid })
          : undefined,
        remove: () => post('cert_delete', { cert_code: code }),
        onSaved: isKept => tell(wt(can_verify || isKept ? 'common.saved' : 'people.cert_saved_pend')),
      }}
      onClose={onClose}
    />
  );
}
