import type { NcrScope } from '../records';

/** The address of a request; `more` follows as it is: "&id=7". */
export const ncrPath = ({ pid, area }: NcrScope, action: string, more = '') =>
  `/api/ncr.php?a=${action}${pid ? `&pid=${pid}` : ''}${area && `&area=${area}`}${more}`;

export const keyQuery = (key: string) => `&key=${encodeURIComponent(key)}`;
