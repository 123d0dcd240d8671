import { View } from 'react-native';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { groupCompany } from '@/shared/rich/companies';
import { TrText } from '@/ui/TrText';
import type { Company, UserAdminData } from './records';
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

export function CompanySheet({ admin, company, onClose }: Props) {
  const { data, look, post, tell } = admin;
  const draftName = `company ${company?.code ?? 'new'}`;
  const draft = useDraft(draftName, companyForm(company));
  const { values, isDirty, edit, save, saveOver, leave } = draft;
  const createOnce = useCreateOnce<string, UserAdminData | undefined>(draftName, isDirty);
  const note = newerNotes(draft);
  const isInternal = company?.kind === 'internal';

  const put = (code: string, { sub_of, ...form }: typeof values) =>
    post('company_save', { code, ...form, ...(!isInternal && { sub_of }) });

  const create = () =>
    createOnce({
      known: data.companies.map(({ code }) => code),
      body: values,
      send: () => post('company_add', values),
      async find(isMine) {
        const now = await look();
        const stored = now.companies.find(({ code, name }) => isMine(code, name));
        return stored && { reply: now, amend: () => put(stored.code, values) };
      },
    });

  const update = ({ code }: Company) =>
    saveOver({
      look,
      read(now) {
        const stored = now.companies.find(each => each.code === code);
        return stored && companyForm(stored);
      },
      send: latest => put(code, latest),
    });

  async function store() {
    if (isDirty || !company) {
      if (!(await (company ? update(company) : save(create)))) return;
      tell(wt('common.saved'));
    }
    onClose();
  }

  return (
    <Sheet
      visible
      title={company?.name ?? wt('usr.co_add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: store }]}
    >
      {FIELDS.map(([field, label, maxLength]) => (
        <View key={field}>
          <DraftText
            draft={draft}
            name={field}
            label={field === 'name' ? `${wt(label)} *` : wt(label)}
            maxLength={maxLength}
          />
        </View>
      ))}
      {!isInternal && (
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
