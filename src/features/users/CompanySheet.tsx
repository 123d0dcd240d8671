import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { groupCompany } from '@/shared/rich/companies';
import { TrText } from '@/ui/TrText';
import type { Company } from './records';
import type { UserAdmin } from './requests';
import { companyName } from './rules';

type Props = {
  admin: UserAdmin;
  /** Missing for a new one. */
  company?: Company;
  onClose: () => void;
};

const companyForm = (company?: Company) => ({
  name: company?.name ?? '',
  legal_name: company?.legal_name ?? '',
  address: company?.address ?? '',
  sub_of: company?.sub_of ?? '',
});

const FIELDS = [
  ['name', 'users.co_name', 120],
  ['legal_name', 'users.co_legal', 160],
  ['address', 'users.co_addr', 255],
] as const;

export function CompanySheet({ admin, company: opened, onClose }: Props) {
  const { data, send, tell } = admin;
  const form = useRecordForm({
    name: 'company',
    host: admin,
    opened,
    rows: ({ companies }) => companies,
    idOf: ({ code }) => code,
    formOf: companyForm,
    textOf: ({ name }) => name,
    create: values => send('company_add', values),
    change: ({ sub_of, ...values }, { code, kind }) =>
      send('company_save', { code, ...values, ...(kind !== 'internal' && { sub_of }) }),
    onClose,
    onStored: () => tell(wt('common.saved')),
  });
  const { values, record: company, edit } = form;
  const note = newerNotes(form);

  return (
    <Sheet
      visible
      title={company?.name ?? wt('usr.co_add')}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
    >
      {FIELDS.map(([field, label, maxLength]) => (
        <View key={field}>
          <DraftText
            draft={form}
            name={field}
            label={field === 'name' ? `${wt(label)} *` : wt(label)}
            maxLength={maxLength}
          />
        </View>
      ))}
      {company?.kind !== 'internal' && (
        <View>
          <Select
            label={`${wt('usr.co_subof')} *`}
            options={[['', '—'], ...['tavik_tr', 'tavik_de'].map(code => [code, groupCompany(code)] as const)]}
            value={values.sub_of}
            onChange={sub_of => edit({ sub_of })}
          />
          {note('sub_of', code => companyName(data, code))}
        </View>
      )}
      <TrText style={WT.note}>{wt('users.co_hint')}</TrText>
    </Sheet>
  );
}
