import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import type { TabProps } from '../../tab';
import { isReal, phaseName, stageName } from '../names';
import { readMonths } from '../records';
import { peopleLines, splitLines } from './lines';
import { MonthsTable } from './MonthsTable';

/** A year of hours: of everyone, and by stage and phase. */
export function SummaryView({ pid, tabs }: TabProps) {
  const [year, setYear] = useState(0);
  const path = `/api/daily.php?a=months&pid=${pid}${year ? `&yr=${year}` : ''}`;
  const query = useData(() => api(path).then(readMonths), [path]);
  return (
    <DataPage
      q={query}
      head={
        <PageHead title={wt('day.tab_sum')} pid={pid}>
          {tabs}
        </PageHead>
      }
    >
      {data => {
        const { yr, years, months, stages, phases } = data;
        return (
          <>
            <Select
              label={wt('day.sum_year')}
              hint={wt('day.sum_hint')}
              value={String(yr)}
              options={(years.length ? years : [yr]).map(each => [String(each), String(each)])}
              onChange={next => setYear(Number(next))}
            />
            {!months.length && <NoteBox>{wt('day.r_none')}</NoteBox>}
            {months.length > 0 && (
              <MonthsTable
                title={wt('day.sum_people')}
                lead={wt('day.sum_people_hint')}
                months={months}
                lines={peopleLines(data)}
              />
            )}
            {months.length > 0 && stages.some(isReal) && (
              <MonthsTable
                title={wt('day.stg_split')}
                lead={wt('day.stg_hint')}
                months={months}
                lines={splitLines(stages, stageName)}
              />
            )}
            {months.length > 0 && phases.some(isReal) && (
              <MonthsTable
                title={wt('day.ph_split')}
                lead={wt('day.ph_hint')}
                months={months}
                lines={splitLines(phases, phaseName)}
              />
            )}
          </>
        );
      }}
    </DataPage>
  );
}
