import { useState } from 'react';
import { useWebDict, wt } from '@/core/server/webDict';
import { Counters } from '@/kit/Counters';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import type { InspScope } from '../host';
import { Actions } from './Actions';
import { InspectionCards } from './InspectionCards';
import { COUNTED, type Counted, countsOf, hasSamples, shownStatus } from './rules';
import { SelectionBar } from './SelectionBar';
import { Sheets } from './Sheets';
import { Stats } from './Stats';
import { SamplePanel } from './sampling/SamplePanel';
import { useHasSelected } from './selection';
import { useInspections } from './useInspections';

/** What is to be inspected and what came of it, of one project or of all. */
export default function Inspections() {
  const { pid, params } = useHere();
  const isMine = !!params.mine;
  const area = pid && (params.area === 'shop' || params.area === 'site') ? params.area : '';
  return <ListPage key={`${pid} ${isMine} ${area}`} asked={{ pid, isMine, area }} isSampling={params.iq === 'smp'} />;
}

function ListPage({ asked, isSampling: startsSampling }: { asked: InspScope; isSampling: boolean }) {
  const dict = useWebDict('in.', 'role.', 'common.');
  const [news, tell] = useNews();
  const { query, host: loaded, open, selection, deeds } = useInspections(asked, tell);
  const host = dict.ready ? loaded : null;
  const [wantedStatus, setStatus] = useState<Counted | ''>();
  const [wantsSamples, setWantsSamples] = useState(startsSampling);

  const isSampling = !!host && wantsSamples && hasSamples(host);
  const status = host ? shownStatus(host.data, wantedStatus) : '';
  const inspections = host?.data.inspections ?? [];
  const counts = countsOf(inspections);
  const hasSelected = useHasSelected(selection, inspections);
  const counters = host && !isSampling && (
    <Counters
      items={COUNTED.map(key => [key, counts[key], wt(`in.cnt.${key}`), key === 'failed'] as const)}
      value={status}
      onChange={key => setStatus(key === status ? '' : key)}
    />
  );
  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={<PageHead pid={asked.pid} title={wt((host ?? asked).isMine ? 'in.title_mine' : 'in.title') || ' '} />}
        footer={
          host && hasSelected && <SelectionBar list={inspections} selection={selection} openSheet={host.openSheet} />
        }
      >
        {() =>
          host && (
            <>
              {counters}
              <Actions host={host} isSampling={isSampling} onSampling={setWantsSamples} />
              {isSampling ? (
                <SamplePanel host={host} />
              ) : (
                <>
                  <InspectionCards list={host.data} status={status} selection={selection} deeds={deeds} />
                  <Stats stats={host.data.stats} />
                </>
              )}
            </>
          )
        }
      </DataPage>
      {host && open && <Sheets host={host} open={open} />}
      {news}
    </>
  );
}
