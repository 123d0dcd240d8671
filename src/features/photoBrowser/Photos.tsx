import { useState } from 'react';
import { useWebDict } from '@/core/server/webDict';
import { useHere } from '@/shell/nav/route';
import { ProjectList } from './ProjectList';
import { ProjectPhotos } from './ProjectPhotos';

/** The photos of a project; without one, the projects to choose from. */
export default function Photos() {
  const [pid, setPid] = useState(useHere().pid);
  const dict = useWebDict('fo.', 'ncr.st.', 'hg.ck_t.');
  return pid ? <ProjectPhotos pid={pid} dict={dict} /> : <ProjectList dict={dict} onChoose={setPid} />;
}
