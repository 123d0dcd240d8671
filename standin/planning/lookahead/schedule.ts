import type { LookaheadItem } from '@/features/planning/lookahead/records';
import { today, workday } from '../../days';
import { HALL } from '../../sample/projects';
import { store } from '../../store';

/** What others do at the building, and the milestones: in working days from today. */
const ACTIVITIES: (Partial<LookaheadItem> & { from?: number; to?: number })[] = [
  { label: 'Hallenboden Achse 9–16 betonieren', descr: 'Rohbau, bauseits', from: -12, to: -2, pct: 80 },
  { label: 'Kranbahn einmessen', descr: 'Vermesser', from: 1, to: 2, pct: 0 },
  { label: 'Abnahme Haupttragwerk', from: 8, to: 8, pct: 0, ms: true },
  { label: 'Dachabdichtung', descr: 'Dachdecker, bauseits', from: 9, to: 24, pct: 0 },
  // Nobody has said when; it is overdue all the same.
  { label: 'Freigabe Brandschutz', descr: 'Prüfingenieur', pct: 0, late_start: true },
];

/** The activities of a project's schedule. */
export const schedule = store((_, pid: number): LookaheadItem[] => {
  const day = (days?: number) => (days === undefined ? null : workday(today(), days));
  const activities = pid === HALL ? ACTIVITIES : [];
  return activities.map(({ from, to, ...rest }, i) => ({ ...rest, src: 'sch', id: i + 1, sd: day(from), ed: day(to) }));
});
