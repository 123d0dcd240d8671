import { api } from '@/core/server/client';

export const AM = '/api/app_modules.php';

/** Make and change packing lists, record a receipt on site, or all of it: `any` also opens the parts list and the files. */
export type PackRights = { pack?: boolean; receive?: boolean; any?: boolean };

export const askCan = (pid: number) =>
  api<{ can?: PackRights }>(`${AM}?a=shipping&pid=${pid}`).then(reply => reply.can ?? {});
