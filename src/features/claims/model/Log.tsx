import { wt } from '@/core/server/webDict';
import { History } from '@/kit/History';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ClaimsLogEntry } from './records';

/** What became of a claim; `read` turns the server's words into the user's. */
export function Log({
  lines = [],
  read = text => text,
}: {
  lines?: ClaimsLogEntry[];
  read?: (text: string) => string;
}) {
  if (!lines.length) return null;
  return (
    <>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('cl.d.history')}
      </TrText>
      <History
        lines={lines.map(({ by, at, a, d }) => ({
          what: [wt(`cl.log.${a}`) || a, d && read(d)].filter(Boolean).join(' — '),
          who: by,
          when: at,
        }))}
      />
    </>
  );
}
