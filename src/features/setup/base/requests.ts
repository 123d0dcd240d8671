import { api } from '@/core/server/client';
import { dropBase } from '@/steel/base';

const address = (pid: number, action: string) => `/api/kurulum.php?a=${action}&pid=${pid}`;

/** The whole record of a project's setup, or a part of it: "types", "konum"; `body` says which one of several. */
export const loadSetup = <T>(pid: number, part = '', body?: object) =>
  api<T>(`${address(pid, 'get')}${part && `&part=${part}`}`, body);

/** Sends a change. What is set up here counts in all figures of the project: they are loaded afresh. */
export const saveSetup = <R extends object>(pid: number, action: string, body: object = {}) =>
  api<R>(address(pid, action), body).finally(() => dropBase(pid));
