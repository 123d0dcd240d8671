import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { BarLines } from './BarLines';
import { HSE_KINDS, type HseStats } from './records';

export const KindBars = ({ stats: { by_kind } }: { stats: HseStats }) => (
  <BarLines
    bars={HSE_KINDS.map(kind => ({ key: kind, label: wt(`hse.kind.${kind}`), count: toNumber(by_kind[kind]) }))}
  />
);
