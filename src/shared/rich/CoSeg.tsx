import { SegTabs } from '@/kit/SegTabs';
import type { CoCode } from './records';

type Props = { value?: CoCode | null; onChange: (co: CoCode) => void; allLabel: string };

/** The whole group or one of its companies. */
export function CoSeg({ value, onChange, allLabel }: Props) {
  const options: [CoCode, string][] = [
    ['', allLabel],
    ['tavik_tr', 'TAVIK TR'],
    ['tavik_de', 'TAVIK DE'],
  ];
  return <SegTabs sm options={options} value={value || ''} onChange={onChange} />;
}
