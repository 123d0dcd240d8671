import { t } from '@/core/texts';
import type { Attachment } from '@/shared/forms/attachments';
import { formOf, issuedOn } from '@/shared/forms/team/certs';
import type { Certificate } from '../../model/records';

export type CertForm = {
  code: string;
  no: string;
  from: string;
  /** Null while the user leaves it to the type; empty for one that never expires. */
  until: string | null;
  /** Its document, if he has chosen one. */
  files: Attachment[];
};

export const newCert = (code: string, from = ''): CertForm => ({ code, no: '', from, until: null, files: [] });

export const certForm = ({ code, no, from, until }: Certificate): CertForm => ({
  ...{ code, no: no ?? '', from: from ?? '', until: until ?? '', files: [] },
});

/** The last day on which it is valid. */
export const untilOf = ({ from, until }: CertForm, months: number) =>
  until ?? issuedOn(formOf(''), from, months).valid_until;

/** Without any date, what runs out would be valid for ever. */
export function checkDates(form: CertForm, months: number) {
  const { issued_on, valid_until } = certBody(form, months);
  if (months && form.until === null && !issued_on)
    throw new Error(t('Belgenin ne zaman verildiğini ya da ne zamana kadar geçerli olduğunu girin.'));
  if (valid_until && valid_until < issued_on)
    throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
}

export const certBody = (form: CertForm, months: number) => ({
  cert_code: form.code,
  cert_no: form.no.trim(),
  issued_on: form.from,
  valid_until: untilOf(form, months),
});
