import { api } from '@/core/server/client';
import type { NewAccount } from '@/shared/forms/AccountSheet';
import type { Attachment } from '@/shared/forms/attachments';
import { postFiles } from '@/shared/forms/postFiles';
import { type PoolList, readPoolList } from '../model/records';

/** Someone who may be the same as the one to be saved. */
export type Namesake = { id: number; name: string; company?: string; trade?: string; active?: boolean | number };

/** A change answers with the parts of the list that it touched, and some with more. */
export type PoolReply = Partial<PoolList> & {
  id?: number;
  /** Of a new trade. */
  code?: string;
  /** In place of saving. */
  dup?: Namesake[];
  created?: NewAccount;
};

export const poolPath = (action: string) => `/api/pool.php?a=${action}`;

export const loadPool = () => api(poolPath('list')).then(readPoolList);

const PARTS = ['people', 'companies', 'trades', 'cert_types', 'cert_types_off', 'requests', 'can', 'today'] as const;

export function mergePool(list: PoolList, reply: PoolReply): PoolList {
  const read = readPoolList(reply);
  return { ...list, ...Object.fromEntries(PARTS.filter(part => reply[part]).map(part => [part, read[part]])) };
}

/** Sends the document of a certificate, or a certificate together with its document. */
export const poolUpload = (action: string, fields: Record<string, string>, file?: Attachment): Promise<PoolReply> =>
  postFiles(poolPath(action), fields, file ? [file] : [], { part: 'file', name: 'document.jpg' });
