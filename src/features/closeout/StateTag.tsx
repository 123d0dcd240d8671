import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Tag } from '@/kit/Tag';

type Props = { completed: boolean; end?: string; phase?: string };

/** Whether a project is being prepared, runs or is completed. */
export function StateTag({ completed, end, phase }: Props) {
  if (completed) return <Tag tone="done" text={wt('kp.st_done', { d: fmtD(end) })} />;
  return <Tag tone="prog" text={wt(phase === 'hazirlik' ? 'kp.st_prep' : 'kp.st_run')} />;
}
