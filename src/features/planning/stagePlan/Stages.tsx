import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Tag } from '@/kit/Tag';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Plan } from './Plan';
import { useStagePlan } from './useStagePlan';

export default function Stages() {
  const { pid } = useHere();
  return <StagesOf key={pid} pid={pid} />;
}

function StagesOf({ pid }: { pid: number }) {
  const query = useStagePlan(pid);
  const [news, tell] = useNews();
  const { steel, refresh } = query;
  const tag = steel.data && <Tag text={t('{n} aşama', { n: numberText(steel.data.stages.length) })} />;
  return (
    <>
      <DataPage q={steel} onRefresh={refresh} head={<PageHead title={t('Zaman çizelgesi ve ekipler')} right={tag} />}>
        {base => <Plan base={base} query={query} tell={tell} />}
      </DataPage>
      {news}
    </>
  );
}
