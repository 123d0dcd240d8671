import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import type { SeriesHost } from '../base/host';
import { requestHost } from './host';
import { RequestBoard } from './RequestBoard';
import { RequestDetail } from './RequestDetail';
import { isOpen, stateText } from './rules';
import { ShopDeeds } from './ShopDeeds';

/** What has been asked for from a series: the workshop plans, packs and sends it. */
export function Requests({ host: series }: { host: SeriesHost }) {
  const { data: boot, params, openSheet } = series;
  const host = requestHost(series);
  const isManager = boot.view === 'mgr';
  const isShop = boot.view === 'shop';
  return (
    <RequestBoard
      host={host}
      first={Number(params.r) || 0}
      filters={[
        { name: 'open', label: wt('p5.ser.open'), has: isOpen },
        { name: 'done', label: wt('p5.ser.done'), has: ({ st }) => st === 'teslim' },
        ...(isManager ? [{ name: 'all', label: wt('p5.ser.history'), has: () => true }] : []),
      ]}
      firstFilter={() => (isManager ? 'all' : 'open')}
      byLabel={wt('p5.buy.c.by')}
      tagText={stateText}
      extra={
        isManager &&
        boot.can_request && (
          <Button kind="pri" icon="plus" title={wt('p5.ser.req_open')} onPress={() => openSheet({ k: 'new' })} />
        )
      }
      detail={(request, isWanted) => (
        <RequestDetail
          {...{ host, request, isShop, isWanted }}
          deeds={
            <>
              {isShop && <ShopDeeds host={series} request={request} />}
              {isManager && request.st === 'yolda' && (
                <Button title={wt('p5.buy.recv_btn')} onPress={() => openSheet({ k: 'recv', request })} />
              )}
            </>
          }
        />
      )}
    />
  );
}
