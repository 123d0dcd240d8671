import { createHash } from 'node:crypto';

/** Tells a link that the server gave from one that somebody made up. */
export const tokenOf = (pid: number, id: string) => createHash('md5').update(`${pid} ${id}`).digest('hex');

export const loadingListOf = (pid: number, id: string) => `/ladeliste.php?pid=${pid}&id=${id}&t=${tokenOf(pid, id)}`;
