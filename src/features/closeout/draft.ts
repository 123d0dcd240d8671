import { liveStore, useLive } from '@/core/liveStore';
import { workKey } from '@/core/session/workKey';
import type { Lang } from '@/core/texts';
import type { CloseOutData } from './records';

/** What is said of a completion. */
export type Completion = { on: string; lang: Lang; reason: string; notes: string };

export type Draft = Partial<Completion>;

/** What the user hasn't touched follows the record. */
export const completionOf = ({ today, fin_lang, notes }: CloseOutData, draft: Draft): Completion => ({
  on: today,
  lang: fin_lang || 'tr',
  reason: '',
  notes: notes ?? '',
  ...draft,
});

/** What was changed while it was being sent stays. */
export const withoutSent = (draft: Draft, sent: Draft): Draft =>
  Object.fromEntries(Object.entries(draft).filter(([name, value]) => sent[name as keyof Draft] !== value));

const NONE: Draft = {};

/** By `workKey`. */
const drafts = liveStore<Record<string, Draft>>({});

/** What the user typed and the server doesn't have yet. It is still there when he leaves the screen and comes back. */
export function useDraft(pid: number) {
  const key = workKey(pid);
  const read = () => drafts.read()[key] ?? NONE;
  const write = (draft: Draft) => drafts.write({ ...drafts.read(), [key]: draft });
  return {
    draft: useLive(drafts)[key] ?? NONE,
    edit: (change: Draft) => write({ ...read(), ...change }),
    drop: (sent: Draft) => write(withoutSent(read(), sent)),
  };
}
