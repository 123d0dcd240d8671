import { useState } from 'react';
import { useWebDict } from '@/core/server/webDict';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { Loading } from '@/shell/kit/notices';
import { useHere } from '@/shell/nav/route';
import { ProjectList } from './ProjectList';
import { ProjectPhotos } from './ProjectPhotos';

/** The photos of a project; without one, the projects to choose from. */
export default function Photos() {
  const [pid, setPid] = useState(useHere().pid);
  const { ready } = useWebDict('fo.', 'ncr.st.', 'hg.ck_t.');
  if (!ready) {
    return (
      <Page>
        <PageHead title="" />
        <Loading />
      </Page>
    );
  }
  return pid ? <ProjectPhotos pid={pid} /> : <ProjectList onChoose={setPid} />;
}
