import { useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { PdfButton } from '@/kit/PdfButton';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { readLookahead } from './records';
import { lookaheadView, type Span, weekLabel } from './view';
import { Weeks } from './Weeks';

/** What begins and ends in the coming weeks, and what is late. */
export default function Lookahead() {
  const { pid } = useHere();
  const dict = useWebDict('la.', 'common.');
  const load = () => api(`/api/lookahead.php?a=get&pid=${pid}`).then(readLookahead);
  const query = useData(load, [pid], { focus: true, offline: `lookahead|${pid}` });
  const [span, setSpan] = useState<Span>({ offset: 0, count: 4, source: '' });
  const view = useMemo(() => query.data && lookaheadView(query.data, span), [query.data, span]);
  const shown = dict.ready ? view : null;
  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          pid={pid}
          title={wt('la.title') || ' '}
          sub={
            shown
              ? dotted(`${weekLabel(shown.from)} – ${weekLabel(shown.to)}`, `${fmtD(shown.from)} – ${fmtD(shown.to)}`)
              : ''
          }
          right={<PdfButton disabled={!shown} onPress={() => openSite(`/lookahead.php?pid=${pid}`)} />}
        />
      }
    >
      {data => shown && <Weeks pid={pid} data={data} view={shown} query={query} span={span} onSpan={setSpan} />}
    </DataPage>
  );
}
