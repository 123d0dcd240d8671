import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { ScoreLine } from './Score';

const grades = (kind: 'p' | 'i') =>
  [1, 2, 3, 4, 5].map((grade): Option<number> => [grade, `${grade} — ${wt(`risk.${kind}${grade}`)}`]);

type Props = {
  value: { prob: number; impact: number };
  onChange: (change: { prob?: number; impact?: number }) => void;
  disabled?: boolean;
};

/** How likely a risk is, how much it would hurt, and what that makes. */
export const Grades = ({ value: { prob, impact }, onChange, disabled }: Props) => (
  <>
    <Select
      label={wt('risk.f_prob')}
      value={prob}
      options={grades('p')}
      disabled={disabled}
      onChange={prob => onChange({ prob })}
    />
    <Select
      label={wt('risk.f_impact')}
      value={impact}
      options={grades('i')}
      disabled={disabled}
      onChange={impact => onChange({ impact })}
    />
    <ScoreLine prob={prob} impact={impact} />
  </>
);
