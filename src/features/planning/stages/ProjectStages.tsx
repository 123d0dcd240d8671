import { useWebDict, wt } from '@/core/server/webDict';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { AssignBar } from './AssignBar';
import type { Stage } from './records';
import { StageSheet } from './StageSheet';
import { StagesView } from './StagesView';
import { usePartChoice } from './usePartChoice';
import { useStages } from './useStages';

/** Divides a project into stages, and its parts among them. */
export default function ProjectStages() {
  const { pid } = useHere();
  return <StagesPage key={pid} pid={pid} />;
}

function StagesPage({ pid }: { pid: number }) {
  const dict = useWebDict('asm.', 'common.');
  const [news, tell] = useNews();
  const stages = useStages(pid, tell);
  const { query } = stages;
  const [sheet, open, close] = usePageSheet<{ stage?: Stage }>(`stages ${pid}`);
  const choice = usePartChoice(query.data);
  const isChoosing = dict.ready && choice.tab === 'parts' && choice.chosen.length > 0;
  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={<PageHead pid={pid} title={wt('asm.title') || ' '} sub={choice.tab === 'list' ? wt('asm.lead') : ''} />}
        footer={isChoosing && <AssignBar stages={stages} choice={choice} onNew={() => open({})} />}
      >
        {data => (
          <StagesView pid={pid} data={data} stages={stages} choice={choice} onSheet={stage => open({ stage })} />
        )}
      </DataPage>
      {news}
      {sheet && query.data && (
        <StageSheet
          pid={pid}
          opened={sheet.stage}
          data={query.data}
          stages={stages}
          onMoved={choice.follow}
          onClose={close}
        />
      )}
    </>
  );
}
