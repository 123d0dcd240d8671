import { decide } from '@/core/decide';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import type { SeriesHost } from '../base/host';
import type { StockRequest } from '../base/records';
import { stateText } from './rules';

const wordsOf = (request: StockRequest) => [stateText(request), request.note, request.cm.at(-1)?.text];

/**
 * Takes a request on as the user has seen it: none is packed twice, nor past what its project has written. `wanted` says how
 * it reads afterwards. Gives the request as it is by then, as far as the page knows it.
 */
export async function changeRequest(
  host: SeriesHost,
  request: StockRequest,
  deed: 'ship' | 'send' | 'cancel',
  body: object,
  wanted: Partial<Pick<StockRequest, 'st' | 'eta'>>,
): Promise<Pick<StockRequest, 'pk'>> {
  const find = (requests: StockRequest[]) => requests.find(({ id }) => id === request.id);
  let now = request;
  const reply = await decide({
    shown: host.data.requests,
    async look() {
      const { requests } = await host.look();
      now = find(requests) ?? now;
      return requests;
    },
    find,
    wanted,
    send: () => host.send<Pick<StockRequest, 'pk'>>(`req_${deed}`, { rid: request.id, ...body }),
    tell: (_, requests) => savedMeanwhile(wordsOf, request, find(requests)),
  });
  return reply ?? now;
}
