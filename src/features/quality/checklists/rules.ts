import { fmtD, fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Checklists, CheckTick } from './records';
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
