import { confirm } from '@/core/dialogs';
import { triesOf } from '@/core/offline/useTries';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';

export type CertRequestBody = {
  person_id: number;
  cert_code: string;
  needed_by: string;
  note: string;
  area?: 'shop' | 'site';
  /** Who gets it, where the user has chosen. */
  from?: 'sub' | 'tavik';
  birth_place?: string;
  birth_date?: string;
};

/** `seq` is the number of the purchase; with `sub` his employer gets it, and nothing is bought. */
export type CertRequested = { sub?: boolean; seq?: number | string | null };

/**
 * Asks for a certificate that somebody needs for a project. Each request becomes a purchase: look first whether there is
 * one by now.
 */
export const requestCert = (pid: number, request: CertRequestBody) =>
  api<CertRequested>(`/api/certs.php?a=request&pid=${pid}${request.area ? `&area=${request.area}` : ''}`, request);

/**
 * The same from a page that doesn't know of requests: after a lost answer it asks before it sends a second one. Undefined:
 * the user doesn't want that.
 */
export async function requestCertUnseen(pid: number, request: CertRequestBody): Promise<CertRequested | undefined> {
  const { person_id, cert_code } = request;
  const tries = triesOf<object>(`certificate request ${pid} ${person_id} ${cert_code}`);
  const question = t('Bağlantı koptu, belge istenmiş olabilir. Yeniden istensin mi?');
  if (tries.unheard().length && !(await confirm(t('İkinci kez istensin mi?'), question, t('Yine de iste')))) return;
  return tries.send({}, () => requestCert(pid, request));
}
