import { asSeen } from '@/core/asSeen';
import type { SeriesHost } from '../base/host';
import type { StockRequest } from '../base/records';

type Facts = Partial<Pick<StockRequest, 'st' | 'eta'>>;

/**
 * Takes a request on as the user has seen it: none is packed twice. `wanted` says how it reads afterwards. Gives the request
 * as it is by then, as far as the page knows it.
 */
export async function changeRequest(
  host: SeriesHost,
  request: StockRequest,
  deed: 'ship' | 'send' | 'cancel',
  body: object,
  wanted: Facts,
): Promise<Pick<StockRequest, 'pk'>> {
  const find = (requests: StockRequest[]) => requests.find(({ id }) => id === request.id);
  let now = request;
  const reply = await asSeen({
    shown: host.data.requests,
    async look() {
      const { requests } = await host.look();
      now = find(requests) ?? now;
      return requests;
    },
    read(requests) {
      const { st, eta } = find(requests) ?? {};
      return { st, eta: eta || '' };
    },
    wanted,
    send: () => host.send<Pick<StockRequest, 'pk'>>(`req_${deed}`, { rid: request.id, ...body }),
  });
  return reply ?? now;
}
