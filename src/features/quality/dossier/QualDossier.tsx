import { wt } from '@/core/server/webDict';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Editor } from './Editor';
import { useDossier } from './useDossier';

/** Puts the project's quality dossier together and hands it to the customer. */
export default function QualDossier() {
  const { pid, params } = useHere();
  const { dict, query } = useDossier(pid);
  const { data } = query;
  if (!dict.ready || !data) {
    return <DataPage head={<PageHead pid={pid} title={wt('kp.dossier') || ' '} />} q={query} dict={dict} />;
  }
  return <Editor key={JSON.stringify(params)} pid={pid} params={params} desk={data} query={query} />;
}
