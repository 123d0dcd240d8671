import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/kit/notices';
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
      count={wt('hg.wl_count', { n: num(total) })}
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
          <EmptyText>{wt(isFiltered ? 'common.empty_filter' : 'hg.wl_empty')}</EmptyText>
        </Panel>
      )}
      {pages > 1 && pager}
    </>
  );
}
