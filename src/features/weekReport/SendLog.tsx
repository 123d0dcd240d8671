import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SendingEntry } from './records';
import { logLine } from './shown';

/** To whom the latest reports went. */
export const SendLog = ({ log }: { log: SendingEntry[] }) => (
  <Panel title={wt('ir.log')} bodyStyle={{ gap: 10 }}>
    {log.length === 0 && <TrText style={WT.text}>{wt('ir.log_none')}</TrText>}
    {log.slice(0, 10).map((entry, i) => (
      <TrText key={i} style={[WT.text, entry.status === 'fail' && { color: W.red }]}>
        {logLine(entry)}
      </TrText>
    ))}
  </Panel>
);
