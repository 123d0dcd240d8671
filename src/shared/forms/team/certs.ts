import { addDays, addMonths, today } from '@/core/dates';
import { t } from '@/core/texts';
import type { Attachment } from '../attachments';

/** A certificate as the user fills it in. */
export type CertForm = {
  /** Its type. */
  code: string;
  no: string;
  from: string;
  /** Null while the user leaves it to the type; empty for one that never expires. */
  until: string | null;
  /** Missing on pages that have none. */
  note?: string;
  /** Its document, if he has chosen one. */
  files: Attachment[];
};

export const newCert = (code: string, from = ''): CertForm => ({ code, no: '', from, until: null, files: [] });

type Text = string | null;

type Stored = { code: string; no?: Text; from?: Text; until?: Text; note?: string };

export const certForm = ({ code, no, from, until, note }: Stored): CertForm => ({
  code,
  no: no ?? '',
  from: from ?? '',
  until: until ?? '',
  files: [],
  ...(note !== undefined && { note }),
});

type Dates = Pick<CertForm, 'from' | 'until'>;

/** The last day on which it is valid: what nobody has said follows from its type, which is valid so many months. */
export const untilOf = ({ from, until }: Dates, months: number) =>
  until ?? (from && months > 0 ? addDays(addMonths(from, months), -1) : '');

/** Without any date, what runs out would be valid for ever. */
export function checkDates(form: CertForm, months: number) {
  const { issued_on, valid_until } = certBody(form, months);
  if (months && form.until === null && !issued_on)
    throw new Error(t('Belgenin ne zaman verildiğini ya da ne zamana kadar geçerli olduğunu girin.'));
  if (valid_until && valid_until < issued_on)
    throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
}

export type CertBody = ReturnType<typeof certBody>;

export const certBody = (form: CertForm, months: number) => ({
  cert_code: form.code,
  cert_no: form.no.trim(),
  issued_on: form.from,
  valid_until: untilOf(form, months),
  ...(form.note !== undefined && { note: form.note.trim() }),
});

/** Certificates are older and last longer than the two years that a calendar reaches by itself. */
export const certDays = () => ({ min: addMonths(today(), -30 * 12), max: addMonths(today(), 20 * 12), start: today() });

/** A certificate of a person, seen from a project or from none. */
type CertAddress = { person_id: number; cert_code: string; pid?: number };

export const certQuery = ({ person_id, cert_code, pid }: CertAddress) =>
  `&person_id=${person_id}&cert_code=${encodeURIComponent(cert_code)}${pid ? `&pid=${pid}` : ''}`;

export const certFile = (cert: CertAddress) => `/api/certs.php?a=file${certQuery(cert)}`;
