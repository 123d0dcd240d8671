import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { CloseOut } from './CloseOut';
import { readCloseOut } from './records';
import { StateTag } from './StateTag';

/** Closes a project out: what must be done first, the completion itself, and what remains after it. */
export default function Finish() {
  const { pid } = useHere();
  const dict = useWebDict('kp.', 'common.');
  const query = useData(() => api(`/api/kapanis.php?a=checks&pid=${pid}`).then(readCloseOut), [pid], {
    focus: true,
    offline: `finish|${pid}`,
  });
  const shown = dict.ready ? query.data : null;
  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          pid={pid}
          title={wt('kp.finish_title') || ' '}
          sub={shown ? wt('kp.finish_lead') : ''}
          right={shown && <StateTag {...shown} end={shown.completed_at} />}
        />
      }
    >
      {project => <CloseOut pid={pid} project={project} query={query} />}
    </DataPage>
  );
}
