import { createHash } from 'node:crypto';

/** Opens the loading list of a shipment, also for the driver, who has no account. */
export const tokenOf = (pid: number, id: string) => createHash('md5').update(`${pid} ${id}`).digest('hex');

export const loadingListOf = (pid: number, id: string) => `/ladeliste.php?pid=${pid}&id=${id}&t=${tokenOf(pid, id)}`;
