import { type PageHost, usePageHost } from '@/core/data/host';
import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { type ClaimsData, readClaims } from './model/records';
import { claimsPath } from './model/request';

/** What a register of claims gives its sheets. */
export type ClaimsHost = PageHost<ClaimsData, ClaimsData> & { pid: number };

export function useClaimsHost(pid: number, query: DataQuery<ClaimsData>, tell: ClaimsHost['tell']): ClaimsHost | null {
  const page = usePageHost(query, {
    tell,
    async post(action, body) {
      const reply = await api<ClaimsData>(claimsPath(pid, action), body);
      // A question, such as one about duplicates, comes without them.
      return reply.me_id ? readClaims(reply) : reply;
    },
    take: (shown, reply) => (reply.me_id ? reply : shown),
  });
  return page && { ...page, pid };
}
