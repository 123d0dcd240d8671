import { fmtD, fmtDT } from '@/core/dates';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { CheckItem, Checklists, CheckTick } from './records';
import type { ChecklistScope } from './requests';

const BEGINNINGS = { shop: 'fab_', site: 'site_', '': '' };

export const listsOf = ({ lists }: Checklists, area: ChecklistScope['area']) =>
  lists.filter(key => key.startsWith(BEGINNINGS[area]));

/** The chosen stage while the project has it, else its first one; empty without stages. */
export const stageOf = ({ stages }: Checklists, chosen: string | null) =>
  String((stages.find(({ code }) => String(code) === chosen) ?? stages[0])?.code ?? '');

/** Who has checked it and when, and what came of it. */
export function tickText({ by, at, entered, value, note, photos }: CheckTick) {
  const isLater = entered && fmtD(entered) !== fmtD(at);
  const when = isLater ? `${fmtD(at)} (${wt('ac.entered', { d: fmtD(entered) })})` : fmtDT(at);
  return dotted(
    wt('ac.by', { n: by || '—', d: when }),
    value && `${wt('ac.value')}: ${value}`,
    note,
    photos.length > 0 && `${wt('ac.photos')}: ${photos.length}`,
  );
}

/** Unticking loses what was said with the tick. */
export const hasDetails = ({ value, note, photos }: CheckTick) => !!value || !!note || photos.length > 0;

type TickedItem = CheckItem & { ticks: Record<string, CheckTick> };

/** An item with what was checked in every stage, all of which goes with it; undefined once it is gone. */
export function withTicks(all: Checklists | undefined, id: number): TickedItem | undefined {
  const item = Object.values(all?.items ?? {})
    .flat()
    .find(each => each.id === id);
  const ticks = Object.entries(all?.ticks ?? {}).flatMap(([stage, items]) => (items[id] ? [[stage, items[id]]] : []));
  return item && { ...item, ticks: Object.fromEntries(ticks) };
}

/** What was checked since, and in which stage: the page shows only one of them. */
export function newTick(shown?: TickedItem, now?: TickedItem) {
  const [stage, tick] = Object.entries(now?.ticks ?? {}).find(([key, each]) => !isSame(each, shown?.ticks[key])) ?? [];
  return tick && `${wt('ac.stage')} ${stage}: ${tickText(tick)}`;
}
