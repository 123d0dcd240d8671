import type { ReactNode } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { useLeaveScreen } from '@/core/leaving';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { NextStep } from '../project/NextStep';

type Props<T> = {
  pid: number;
  /** The key of the step that the page is for: "types". */
  step: string;
  q: DataQuery<T>;
  /** Prefixes of further texts that the page reads. */
  texts?: readonly string[];
  /** Whether this user may change anything here; else the page says that he may only read. */
  mayEdit?: (data: NonNullable<T>) => boolean;
  /** Under the page, also while it scrolls: its `UnsavedBar`. */
  footer?: ReactNode;
  children: (data: NonNullable<T>) => ReactNode;
};

/** A page for one step of a project's setup, with the way back to all steps. Whoever leaves it unsaved is asked first. */
export function SetupPage<T>({ pid, step, q, texts = [], mayEdit = () => true, footer, children }: Props<T>) {
  const dict = useWebDict('kur.', 'common.', ...texts);
  const leave = useLeaveScreen();
  const toSteps = () => leave(() => push({ pathname: '/projectsetup', params: { pid, step: 'info' } }));
  return (
    <DataPage
      q={q}
      dict={dict}
      footer={footer}
      head={
        <PageHead
          pid={pid}
          title={wt(`kur.s.${step}`) || ' '}
          right={dict.ready && <Button sm icon="list" title={wt('kur.title')} onPress={toSteps} />}
        />
      }
    >
      {data => (
        <>
          {mayEdit(data) ? <NextStep pid={pid} step={step} data={data} /> : <ReadOnlyNote />}
          {children(data)}
        </>
      )}
    </DataPage>
  );
}
