import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import type { SeriesHost } from '../base/host';
import { seriesDesk } from './desk';
import { RequestBoard } from './RequestBoard';
import { RequestDetail } from './RequestDetail';
import { isOpen, stateText } from './rules';
import { ShopDeeds } from './ShopDeeds';

/** What has been asked for from a series: the workshop plans, packs and sends it. */
export function Requests({ host }: { host: SeriesHost }) {
  const { boot, params, openSheet } = host;
  const desk = seriesDesk(host);
  const isManager = boot.view === 'mgr';
  const isShop = boot.view === 'shop';
  return (
    <RequestBoard
      desk={desk}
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
          {...{ desk, request, isShop, isWanted }}
          deeds={
            <>
              {isShop && <ShopDeeds {...{ host, request }} />}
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
