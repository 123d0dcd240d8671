import { wt } from '@/core/server/webDict';
import { History } from '@/kit/History';
import { Panel } from '@/kit/Panel';
import type { PurchaseDetailRecord } from '../records';

/** What became of a request, the latest first. */
export const Log = ({ log }: Pick<PurchaseDetailRecord, 'log'>) => (
  <Panel title={wt('p5.buy.hist')}>
    <History lines={log.map(({ text, by_name, at }) => ({ what: text, who: by_name, when: at })).reverse()} />
  </Panel>
);
