import { wt } from '@/core/server/webDict';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PunchItem } from './records';

export function State({ item: { done, late } }: { item: PunchItem }) {
  const state = done ? 'done' : late ? 'late' : 'open';
  const text = wt(`rpk.st_${state}`);
  return state === 'open' ? <TrText style={WT.text}>{text}</TrText> : <Tag tone={state} text={text} />;
}
