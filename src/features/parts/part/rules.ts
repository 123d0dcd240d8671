import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { isFinished, type PartFacts } from './facts';
import type { PartArea, PartDetail } from './records';
import { PART_LAYOUT_AREA, PART_TAB_ALIAS, PART_TAB_AREA, PART_TABS, type PartTab } from './tables';

/** The tab that a link names. */
export function tabOf(named = ''): PartTab {
  const name = named.toLowerCase();
  const [tab] = PART_TABS.find(([key]) => key === (PART_TAB_ALIAS[name] ?? name)) ?? PART_TABS[0];
  return tab;
}

/** The figure beside a tab's name. */
export const tabCounts = (
  { comments, reports }: PartDetail,
  { issues }: PartFacts,
): Partial<Record<PartTab, number>> => ({
  imalat: comments.filter(({ area }) => area === 'shop').length,
  kalite: issues,
  santiye:
    comments.filter(({ area }) => area === 'site').length + reports.filter(({ kind }) => kind !== 'defect').length,
});

/** What a new note is about unless its writer says otherwise: the open tab's area, else his own. */
export function defaultArea(tab: PartTab, layout = '', isResult = false): PartArea {
  const area = PART_TAB_AREA[tab];
  if (area !== 'general') return area;
  return PART_LAYOUT_AREA[layout] ?? (isResult ? 'quality' : 'general');
}

/** Where progress is recorded next: on site as soon as the workshop is done. */
export function progressArea(tab: PartTab, { site }: PartFacts, { prog }: PartDetail): 'shop' | 'site' {
  if (tab === 'santiye') return 'site';
  if (tab === 'imalat' || !site.length) return 'shop';
  return prog.shop == null || isFinished(toNumber(prog.shop)) ? 'site' : 'shop';
}

/** How far the part is, in a few words. */
export function unitState({ unit, prog }: PartDetail, { late, inGroup }: PartFacts): { tone: string; text: string } {
  if (prog.done) return { tone: 'done', text: t('Bitti') };
  if (late) return { tone: 'late', text: t('Gecikti · plan {date}', { date: fmtD(unit.plan_end) }) };
  if (toNumber(prog.total) > 0) return { tone: 'prog', text: `${t('Devam ediyor')} · ${percentText(prog.total)}` };
  if (inGroup) return { tone: 'prog', text: t('{name} grubunda izleniyor', { name: unit.group?.label }) };
  return { tone: 'mut', text: t('Başlamadı') };
}

/** What came at the same time keeps its order. */
export const newestFirst = <T>(records: readonly T[], timeOf: (record: T) => string | null | undefined): T[] =>
  records
    .map(record => ({ record, time: timeOf(record) ?? '' }))
    .sort((a, b) => (a.time === b.time ? 0 : a.time < b.time ? 1 : -1))
    .map(({ record }) => record);
