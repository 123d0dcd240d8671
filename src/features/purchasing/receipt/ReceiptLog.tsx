import { wt } from '@/core/server/webDict';
import { History } from '@/kit/History';
import { Panel } from '@/kit/Panel';
import { incomingLog } from './orders';
import type { IncomingList } from './records';

/** What came last. */
export const ReceiptLog = ({ log }: Pick<IncomingList, 'log'>) => (
  <Panel title={wt('p5.recv.log')}>
    <History
      lines={log.map(({ text, at }) => ({ what: incomingLog(text), when: at }))}
      empty={wt('p5.recv.log_empty')}
    />
  </Panel>
);
