import { api } from '@/core/server/client';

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
export type CertRequested = { sub?: boolean; seq?: number | null };

/**
 * Asks for a certificate that somebody needs for a project. Each request becomes a purchase: look first whether there is
 * one by now.
 */
export const requestCert = (pid: number, request: CertRequestBody) =>
  api<CertRequested>(`/api/certs.php?a=request&pid=${pid}`, request);
