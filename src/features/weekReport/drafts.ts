import { liveStore, useLive } from '@/core/liveStore';
import { workKey } from '@/core/session/workKey';
import type { AutoSendPlan, ReportKind, ReportSignature, ReportWeek } from './records';

/** What the user has changed and the server doesn't have yet: texts by report and language, photos by report. */
export type Drafts = {
  [text: `${'sum' | 'next'} ${string}`]: string;
  [leftOut: `phx ${string}`]: string[];
  sign?: ReportSignature;
  auto?: AutoSendPlan;
};

/** One report: a week in one kind. */
export const reportKey = ({ yr, kw }: ReportWeek, kind: ReportKind) => `${yr}-${kw} ${kind}`;

const filtered = (drafts: Drafts, keeps: (name: string, value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(drafts).filter(([name, value]) => keeps(name, value))) as Drafts;

/** The drafts of these names, as far as there are any. */
export const only = (drafts: Drafts, names: (keyof Drafts)[]) =>
  filtered(drafts, name => (names as string[]).includes(name));

export const hasDrafts = (drafts: Drafts, report: string) =>
  Object.keys(drafts).some(name => name.includes(` ${report}`));

/** What was changed while it was being sent stays. */
export function withoutSent(drafts: Drafts, sent: Drafts): Drafts {
  const arrived = new Map<string, unknown>(Object.entries(sent));
  return filtered(drafts, (name, value) => arrived.get(name) !== value);
}

const NONE: Drafts = {};

/** By `workKey`. */
const all = liveStore<Record<string, Drafts>>({});

/** The user's drafts in a project. They are still there when he leaves the screen and comes back. */
export function useDrafts(pid: number) {
  const key = workKey(pid);
  const read = () => all.read()[key] ?? NONE;
  const write = (drafts: Drafts) => all.write({ ...all.read(), [key]: drafts });
  return {
    drafts: useLive(all)[key] ?? NONE,
    /** For what runs later than the drawing. */
    latest: read,
    edit: <N extends keyof Drafts>(name: N, value: Drafts[N]) => write({ ...read(), [name]: value }),
    drop: (sent: Drafts) => write(withoutSent(read(), sent)),
  };
}
