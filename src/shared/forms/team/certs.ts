import { addDays, addMonths, today } from '@/core/dates';
import { api, type PickedFile, upload } from '@/core/server/client';
import type { Certificate, CertType } from './records';

/** What the user fills in. */
export type CertForm = { cert_code: string; cert_no: string; issued_on: string; valid_until: string; note: string };

export const formOf = (code: string, cert?: Certificate): CertForm => ({
  cert_code: code,
  cert_no: cert?.cert_no ?? '',
  issued_on: cert?.issued_on ?? '',
  valid_until: cert?.valid_until ?? '',
  note: cert?.note ?? '',
});

/** Proposes the last valid day with the day of issue; a date that is already there stays. */
export function issuedOn(form: CertForm, issued_on: string, months: number): CertForm {
  const proposal = issued_on && months > 0 ? addDays(addMonths(issued_on, months), -1) : '';
  return { ...form, issued_on, valid_until: form.valid_until || proposal };
}

/** Certificates are older and last longer than the two years that a calendar reaches by itself. */
export const certDays = () => ({ min: addMonths(today(), -30 * 12), max: addMonths(today(), 20 * 12), start: today() });

/** A certificate of a person, seen from a project or from none. */
export type CertAddress = { person_id: number; cert_code: string; pid?: number };

const query = ({ person_id, cert_code, pid }: CertAddress) =>
  `&person_id=${person_id}&cert_code=${encodeURIComponent(cert_code)}${pid ? `&pid=${pid}` : ''}`;

export const certFile = (cert: CertAddress) => `/api/certs.php?a=file${query(cert)}`;

/** Whoever only adds a document leaves the rest alone, and with it what somebody else has written since. */
export async function saveCert(cert: CertAddress, form: CertForm | null, photo: PickedFile | null) {
  if (form) await api('/api/people.php?a=cert_save', { ...form, ...cert });
  if (photo) await upload(`/api/people.php?a=cert_upload${query(cert)}`, [photo]);
}

export const deleteCert = ({ person_id, cert_code, pid }: CertAddress) =>
  api('/api/people.php?a=cert_delete', { person_id, cert_code, pid });

export const addCertType = (name_tr: string, months: string) =>
  api<{ code: string; cert_types: CertType[] }>('/api/people.php?a=cert_type_add', {
    name_tr,
    validity_months: Number(months) || '',
  });
