import { useRef } from 'react';
import { type PageHost, usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { PdfButton } from '@/kit/PdfButton';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { useFinanceRights } from '../useFinanceRights';
import { Centres } from './Centres';
import { Head } from './Head';
import { Hours } from './Hours';
import type { PnlHost } from './host';
import { CostItems, Revenue } from './Items';
import { Ledger } from './Ledger';
import { type PnlModel, pnlFrom, pnlLedger, pnlSums, targetsOf } from './model';
import { readPnl } from './records';
import { type OpenPnl, Sheets } from './Sheets';
import { moneyText } from './words';

/** What a project brings in, what it has cost, and what is left for the work still to be done. */
export default function Pnl() {
  const { pid } = useHere();
  return <PnlPage key={pid} pid={pid} />;
}

function PnlPage({ pid }: { pid: number }) {
  const path = (action: string) => `/api.php?action=${action}&pid=${pid}`;
  const hadTargets = useRef(false);
  const query = useData(load, [pid], { focus: true, offline: `profit and loss|${pid}` });
  const { canWrite, reload } = useFinanceRights(pid);
  const [open, show, close] = usePageSheet<OpenPnl>(`profit and loss ${pid}`);
  const [banner, tell] = useNews();

  async function load() {
    const reply = readPnl(await api(path('pnl_load')));
    const model = pnlFrom(reply, hadTargets.current);
    hadTargets.current ||= targetsOf(model.meta).length > 0;
    return model;
  }

  const page = usePageHost(query, { tell, post: (action, body) => api<object>(path(action), body) });
  const host = page && hostOf(page);

  function hostOf({ data, ...page }: PageHost<PnlModel>): PnlHost {
    const sums = pnlSums(data);
    const ledger = pnlLedger(data, sums);
    return { ...page, pid, data, sums, ledger, canEdit: canWrite, money: value => moneyText(data, value) };
  }

  return (
    <>
      <DataPage
        q={query}
        onRefresh={() => Promise.all([query.refresh(), reload()])}
        head={
          <PageHead
            pid={pid}
            title={t('Kâr / Zarar')}
            right={query.data && <PdfButton onPress={() => openSite(`/project.php?id=${pid}&tab=pnl`)} />}
          />
        }
      >
        {() =>
          host && (
            <>
              <Head host={host} show={show} />
              <Centres host={host} show={show} />
              <Ledger host={host} />
              <Revenue host={host} show={show} />
              <CostItems host={host} show={show} />
              <Hours host={host} show={show} />
            </>
          )
        }
      </DataPage>
      {banner}
      {host && open && <Sheets host={host} open={open} onClose={close} />}
    </>
  );
}
