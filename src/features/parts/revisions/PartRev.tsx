import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { OpenRevision } from './OpenRevision';
import { RevisionRow } from './RevisionRow';
import { readRevisions } from './records';

/** The customer's drawing changes; with `open` in the address a single one. The phone only shows them. */
export default function PartRev() {
  const { pid, params } = useHere();
  const dict = useWebDict('rv2.', 'kur.');
  const query = useData(() => api(`/api/partrev.php?a=list&v=2&pid=${pid}`).then(readRevisions), [pid], {
    focus: true,
    key: `partrev ${pid}`,
  });
  return (
    <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('rv2.title') || ' '} sub={wt('rv2.lead')} />}>
      {({ revs, can, rate }) => {
        const open = revs.find(({ id }) => Number(id) === Number(params.open));
        if (open) return <OpenRevision pid={pid} revision={open} canEdit={can} rate={rate} />;
        return (
          <Panel flush={revs.length > 0}>
            {revs.map((revision, i) => (
              <RevisionRow
                key={revision.id}
                revision={revision}
                first={!i}
                onPress={() => push({ pathname: '/partrev', params: { pid, open: revision.id } })}
              />
            ))}
            {!revs.length && <TrText style={WT.note}>{wt('rv2.none')}</TrText>}
          </Panel>
        );
      }}
    </DataPage>
  );
}
