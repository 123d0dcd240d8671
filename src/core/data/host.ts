import { useMemo } from 'react';
import { say } from '../dialogs';
import type { DataQuery, Take } from './useData';

/** What a page gives its parts. An area adds its own fields, always in a `host.ts`. */
export type PageHost<Data, Reply extends object = object> = {
  data: Data;
  /** Loads afresh, shows it and gives it: before a change of what others change too. */
  look: () => Promise<Data>;
  send: Send<Reply>;
  /** Says on the page that something is done. */
  tell: (text: string) => void;
  isBusy: boolean;
};

/** Sends a change and shows what becomes of it: an action of the page's own address, or another request. */
type Send<Reply> = {
  (action: string, body?: object): Promise<Reply | undefined>;
  /** For an action whose reply says more. */
  <R extends object>(deed: string | (() => Promise<R>), body?: object): Promise<R | undefined>;
};

type Ways<Data, Reply> = {
  /** Of `useNews` or `useFlash`; a page that has no place for news says them in a dialog. */
  tell?: (text: string) => void;
  /** To the page's own address. */
  post: (action: string, body?: object) => Promise<Reply>;
  /** What becomes of a reply, as for `change` of `useData`. */
  take?: Take<Data, Reply>;
};

/**
 * The host of a page, once its data are there. It stays the same until they change.
 *
 *     const host = usePageHost(query, { tell, post: (action, body) => api(path(action), body).then(readTeam), take: 'reply' });
 */
export function usePageHost<Data, Reply extends object>(
  { data, look, change, busy: isBusy }: Pick<DataQuery<Data>, 'data' | 'look' | 'change' | 'busy'>,
  { tell = say, post, take }: Ways<Data, Reply>,
): PageHost<Data, Reply> | null {
  return useMemo(() => {
    if (data === null) return null;
    const send = (deed: string | (() => Promise<object>), body?: object) =>
      change(typeof deed === 'string' ? () => post(deed, body) : (deed as () => Promise<Reply>), take);
    return { data, look, send: send as Send<Reply>, tell, isBusy };
  }, [data, isBusy]);
}
