import type { ReactNode } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { Err } from './Err';
import { Loading } from './Loading';

/** As `useWebDict` gives them. */
export type TextsQuery = { ready: boolean; err: string; retry(): void };

type Props<T> = {
  q: Pick<DataQuery<T>, 'data' | 'err' | 'reload'>;
  /** The server's texts of the screen: the content waits for them too. */
  dict?: TextsQuery;
  children: (data: NonNullable<T>) => ReactNode;
};

/** Shows the content once its data is there; until then the spinner, or the error with a way to try again. */
export function Gate<T>({ q, dict, children }: Props<T>) {
  function retry() {
    if (dict?.err) dict.retry();
    if (q.err) return q.reload();
  }

  const data = q.data ?? null;
  const err = q.err || dict?.err;
  if (data === null || dict?.ready === false) return err ? <Err text={err} onRetry={retry} /> : <Loading />;
  return (
    <>
      <Err text={q.err} onRetry={q.reload} />
      {children(data)}
    </>
  );
}
