import { useData } from '@/core/data/useData';
import { today } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { SpeedRow } from '@/features/dashboard/records';
import { NoteBox } from '@/kit/notices';
import { PdfButton } from '@/kit/PdfButton';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { AreaPanel } from './AreaPanel';
import { ComparisonPanel, PiecesPanel } from './ComparedPanels';
import { readComparison, readSpeed } from './records';
import { AREAS, speedSeries } from './series';
import { TargetSheet } from './TargetSheet';
import { TypesPanel } from './TypesPanel';
import { WeeklyPanel } from './WeeklyPanel';

/** How much steel an hour of work brings in a project, in the workshop and on site. */
export default function Speed() {
  const { pid } = useHere();
  const dict = useWebDict('sp.', 'common.');
  const query = useData(() => api(`/api/speed.php?a=get&pid=${pid}`).then(readSpeed), [pid], {
    focus: true,
    offline: `speed page|${pid}`,
  });
  const others = useData(() => api(`/api/speed.php?a=compare&pid=${pid}`).then(readComparison), [pid]);
  const [opened, open, close] = usePageSheet<SpeedRow>(`speed ${pid}`);
  return (
    <DataPage
      q={query}
      dict={dict}
      onRefresh={() => Promise.all([query.refresh(), others.refresh()])}
      head={
        <PageHead
          pid={pid}
          title={wt('sp.title') || ' '}
          sub={wt('sp.lead')}
          right={<PdfButton sm disabled={!query.data} onPress={() => openSite(`/speed.php?pid=${pid}`)} />}
        />
      }
    >
      {record => {
        const series = speedSeries(record, today());
        const byHand = sum(record.manual, ({ h }) => toNumber(h));
        return (
          <>
            {AREAS.map(area => (
              <AreaPanel key={area} {...{ area, record, series }} />
            ))}
            {byHand > 0 && <NoteBox>{wt('sp.manual', { h: numberText(byHand, 1) })}</NoteBox>}
            <WeeklyPanel {...{ record, series }} />
            <TypesPanel record={record} onTarget={open} />
            <PiecesPanel pieces={record.pieces} />
            <ComparisonPanel pid={pid} comparison={others.data} isLoading={others.loading} />
            {opened && (
              <TargetSheet
                {...{ pid, query }}
                row={opened}
                name={record.type_names[opened.type] || opened.type}
                onClose={close}
              />
            )}
          </>
        );
      }}
    </DataPage>
  );
}
