import { useEffect } from 'react';
import { refusalText } from '@/core/server/refusals';
import { useWebDict, wt } from '@/core/server/webDict';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { replace } from '@/shell/links/go';
import { type Route, useRoute } from '@/shell/nav/route';
import { screenFor } from '../rules/listing';
import { placeOf } from '../rules/places';
import { PurchaseList } from './PurchaseList';
import { usePurchases } from './usePurchases';

/** The purchase requests of a project, of a series or of all projects. */
export default function Purchase() {
  const { params } = useRoute();
  const link = JSON.stringify(params);
  const screen = screenFor(params);
  useEffect(() => {
    if (screen) replace(screen);
  }, [link]);
  return screen ? null : <PurchasePage key={link} link={params} />;
}

function PurchasePage({ link }: { link: Route['params'] }) {
  const place = placeOf(link);
  const dict = useWebDict('p5.', 'common.');
  const purchases = usePurchases(place);
  const { query } = purchases;
  if (query.data && dict.ready) {
    return <PurchaseList place={place} link={link} boot={query.data} purchases={purchases} />;
  }
  const head = <PageHead pid={place.pid} title={wt('p5.buy.title') || ' '} />;
  return <DataPage q={{ ...query, err: refusalText(query.err) }} dict={dict} head={head} />;
}
