import { wt } from '@/core/server/webDict';
import { Tabs } from '@/kit/Tabs';
import type { AwBoard } from '../records';

type Props = {
  steps: AwBoard['steps'];
  /** How many pieces wait for each. */
  counts: ReadonlyMap<string, number>;
  value?: string;
  onChange: (step: string) => void;
};

export const StepTabs = ({ steps, counts, value, onChange }: Props) => (
  <Tabs
    tight
    value={value}
    options={[...steps, { key: 'done', name: wt('hg.aws_done') }].map(
      ({ key, name }) => [key, name, counts.get(key) ?? 0] as const,
    )}
    onChange={onChange}
  />
);
