import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { Pager } from '@/kit/Pager';
import { Panel } from '@/kit/Panel';
import { Entry } from './Entry';
import type { WorkLogReply } from './records';

type Props = { log: WorkLogReply; isFiltered: boolean; onPage: (page: number) => void };

/** A page of the log, and the way to the others above and below it. */
export function Entries({ log, isFiltered, onPage }: Props) {
  const { rows, total, page, pages } = log;
  const pager = (
    <Pager
      {...{ page, pages, onPage }}
      count={wt('hg.wl_count', { n: numberText(total) })}
      names={[wt('hg.wl_prev'), wt('hg.wl_next')]}
    />
  );
  return (
    <>
      {pager}
      {rows.map(entry => (
        <Entry key={entry.id} entry={entry} />
      ))}
      {!rows.length && (
        <Panel>
          <EmptyList none={wt('hg.wl_empty')} noMatch={wt('common.empty_filter')} done={null} hasAny={!!isFiltered} />
        </Panel>
      )}
      {pages > 1 && pager}
    </>
  );
}
