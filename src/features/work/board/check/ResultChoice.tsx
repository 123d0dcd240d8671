import { SegTabs } from '@/kit/SegTabs';
import { Tag } from '@/kit/Tag';
import { resultText } from './resultText';

type Props<V extends string> = {
  options: readonly V[];
  value?: V | '';
  /** Without it the result can only be read. */
  onChange?: (value: V) => void;
  /** What was looked at, for a screen reader. */
  hint?: string;
};

const TONES: Record<string, string> = { ok: 'done', ret: 'bad' };

/** What was found, to choose by thumb. */
export function ResultChoice<V extends string>({ options, value, onChange, hint }: Props<V>) {
  if (!onChange) return <Tag text={value ? resultText(value) : '—'} tone={TONES[value ?? ''] ?? 'mut'} />;
  return (
    <SegTabs
      full
      hint={hint}
      options={options.map(option => [option, resultText(option)] as const)}
      value={value || undefined}
      onChange={onChange}
    />
  );
}
