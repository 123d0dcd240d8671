import { useEffect, useState } from 'react';
import { useData } from '@/core/data/useData';
import { PlaceCtx } from '@/core/frontPage';
import { useLeaveScreen } from '@/core/leaving';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { clearLotSelection, getLotSelection } from '@/features/work/units/lotSelection';
import { NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Lot } from './Lot';
import { loadList } from './useSaveLot';

/** One inspection of many parts. */
export default function LotInsp() {
  const { pid, params } = useHere();
  return <LotPage key={pid} pid={pid} area={params.area ?? ''} />;
}

function LotPage({ pid, area }: { pid: number; area: string }) {
  const dict = useWebDict('in.', 'common.');
  const list = useData(() => loadList(pid), [], { offline: `lots|${pid}` });
  const [chosen, choose] = useState(0);
  const leave = useLeaveScreen();

  const [picked, setPicked] = useState(() => getLotSelection(pid));
  useEffect(() => clearLotSelection(pid), []);

  const { projects = [], can_self, can_assign } = list.data ?? {};
  const project = pid || chosen || (projects[0]?.id ?? 0);
  const head = (
    <PageHead pid={pid || null} title={wt('in.qx_lot') || ' '} sub={wt('in.qx_lot_hint') || undefined}>
      {!pid && projects.length > 0 && (
        <Select
          label={wt('in.project')}
          value={project}
          options={projects.map(({ id, number, name }) => [id, dotted(number, name)] as const)}
          onChange={next => leave(() => choose(next))}
          style={{ marginTop: 12 }}
        />
      )}
    </PageHead>
  );
  if (list.data && dict.ready && (can_self || can_assign)) {
    const goOn = () => setPicked(null);
    return (
      <PlaceCtx value={`/inspections.php?iq=lot&pid=${project}`}>
        <Lot key={project} {...{ pid, project, area, picked, head }} list={list.data} onGoOn={goOn} />
      </PlaceCtx>
    );
  }
  return (
    <DataPage q={list} dict={dict} head={head}>
      {() => (
        <NoteBox>{t('Kendi denetiminizi başlatma yetkiniz yok. Size atanan denetimler “Denetimlerim”de.')}</NoteBox>
      )}
    </DataPage>
  );
}
