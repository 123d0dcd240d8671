import { useEffect } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { RowLink } from '@/shared/rich/RowLink';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { readSeriesList, type SeriesRow } from './base/records';
import { NewSeries } from './NewSeries';

const FIRST_VIEWS: Record<string, string> = { mgr: 'cost', shop: 'req' };

/** All series that the user may see. */
export function SeriesRegister({ isNew }: { isNew: boolean }) {
  const dict = useWebDict('p5.', 'common.', 'err.');
  const query = useData(() => api('/api/serial.php?a=list').then(readSeriesList), [], {
    focus: true,
    offline: 'series',
  });
  const [opened, open, close] = usePageSheet('new series');
  const isNewDue = useLinkRef(isNew);
  useEffect(() => {
    if (isNewDue.current) open({});
    isNewDue.current = false;
  }, []);
  const canOpen = !!query.data?.can_open;
  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          title={wt('p5.ser.list') || ' '}
          right={
            dict.ready &&
            canOpen && <Button kind="pri" icon="plus" title={wt('p5.ser.open_btn')} onPress={() => open({})} />
          }
        />
      }
    >
      {list => (
        <>
          <TrText style={WT.note}>{wt('p5.ser.list_lead')}</TrText>
          <Panel>
            {list.rows.map((series, place) => (
              <Row key={series.id} series={series} isFirst={!place} />
            ))}
            {!list.rows.length && <EmptyList none={wt('p5.ser.list_empty')} noMatch={null} done={null} />}
          </Panel>
          {opened && canOpen && <NewSeries {...{ list, query }} onClose={close} />}
        </>
      )}
    </DataPage>
  );
}

function Row({ series, isFirst }: { series: SeriesRow; isFirst: boolean }) {
  const { id, no, name, description, location_name, status, view } = series;
  return (
    <RowLink
      isFirst={isFirst}
      title={dotted(no, name)}
      sub={dotted(location_name, description)}
      subLines={3}
      href={`/seri_uretim.php?id=${id}&v=${FIRST_VIEWS[view ?? ''] ?? 'pub'}`}
      right={status === 'closed' && <Tag tone="soon" text={wt('p5.ser.closed')} />}
    />
  );
}
