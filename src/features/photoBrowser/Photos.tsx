import { useState } from 'react';
import { useWebDict } from '@/core/server/webDict';
import { LoadFailed } from '@/shell/frame/LoadFailed';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Loading } from '@/ui/Loading';
import { ProjectList } from './ProjectList';
import { ProjectPhotos } from './ProjectPhotos';

/** The photos of a project; without one, the projects to choose from. */
export default function Photos() {
  const [pid, setPid] = useState(useHere().pid);
  const { ready, err, retry } = useWebDict('fo.', 'ncr.st.', 'hg.ck_t.');
  if (!ready) {
    return (
      <Page>
        <PageHead title="" />
        {err ? <LoadFailed err={err} onRetry={retry} /> : <Loading />}
      </Page>
    );
  }
  return pid ? <ProjectPhotos pid={pid} /> : <ProjectList onChoose={setPid} />;
}
