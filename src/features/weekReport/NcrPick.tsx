import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { Box } from './Box';
import type { NcrChoice } from './records';

type Props = { entries: NcrChoice[]; canWrite: boolean; onPick: (key: string, isOn: boolean) => void };

/** The non-conformities that the customer reads about. */
export const NcrPick = ({ entries, canWrite, onPick }: Props) => (
  <Box title={wt('ir.ncr_pick')} hint={wt('ir.ncr_pick_h')}>
    {entries.map(({ key, code, label, descr, status, in_report }) => (
      <Check
        key={key}
        label={`${code} ${label || descr}`}
        sub={wt(`ird.ncr_st_${status}`)}
        value={in_report}
        disabled={!canWrite}
        onChange={isOn => onPick(key, isOn)}
      />
    ))}
  </Box>
);
