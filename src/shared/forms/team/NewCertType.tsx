import { foldTr } from '@/core/order';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { TextField } from '@/kit/TextField';
import type { CertType } from './records';

export const NO_TYPE = { name: '', months: '' };

type Props = { value: typeof NO_TYPE; onChange: (change: Partial<typeof NO_TYPE>) => void };

export const NewCertType = ({ value: { name, months }, onChange }: Props) => (
  <>
    <TextField
      label={wt('people.cert_type_new_q')}
      maxLength={120}
      value={name}
      onChangeText={typed => onChange({ name: typed })}
    />
    <TextField
      label={wt('people.cert_type_months_q')}
      maxLength={3}
      keyboardType="number-pad"
      value={months}
      onChangeText={text => onChange({ months: text.replace(/\D/g, '') })}
    />
  </>
);

/** Adds a type, unless somebody has done so by now, or an earlier try whose answer got lost. */
export async function addCertType(
  look: () => Promise<{ cert_types: readonly CertType[] }>,
  { name, months }: typeof NO_TYPE,
): Promise<{ code: string; cert_types?: CertType[] }> {
  const known = (await look()).cert_types.find(type => foldTr(type.name) === foldTr(name));
  if (known) return { code: known.code };
  return api('/api/people.php?a=cert_type_add', {
    [`name_${lang()}`]: name,
    name_tr: lang() === 'tr' ? name : '',
    validity_months: Number(months) || '',
  });
}
