import { useState } from 'react';
import { upper } from '@/core/order';
import { refusalText } from '@/core/server/refusals';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { idFrom } from '../rules/places';
import { Deleted } from './Deleted';
import { RequestView } from './RequestView';
import { usePurchase } from './usePurchase';

/** One purchase request, and every decision about it. */
export default function PurchaseDetail() {
  const { id, open, ctx } = useRoute().params;
  const request = idFrom(id) || idFrom(open);
  return <DetailPage key={request} id={request} context={idFrom(ctx)} />;
}

function DetailPage({ id, context }: { id: number; context: number }) {
  const dict = useWebDict('p5.', 'late.', 'common.');
  const purchase = usePurchase(id, context);
  const [news, tell] = useNews();
  const [isDeleted, setDeleted] = useState(false);
  const { query } = purchase;
  const row = dict.ready ? query.data?.record.row : undefined;
  const details = wt('p5.buy.details');
  const head = (
    <PageHead
      pid={row?.pid}
      title={row ? dotted(row.no, row.title) : `${upper(details.slice(0, 1))}${details.slice(1)}` || ' '}
      sub={row && dotted(row.project, row.project_name)}
    />
  );
  if (row && isDeleted) return <Deleted head={head} place={row} />;
  return (
    <>
      <DataPage q={{ ...query, err: refusalText(query.err) }} dict={dict} head={head}>
        {shown => <RequestView shown={shown} purchase={purchase} tell={tell} onDeleted={() => setDeleted(true)} />}
      </DataPage>
      {news}
    </>
  );
}
