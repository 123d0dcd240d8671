import type { Area } from '@/steel/records';
import { FOCUSES } from './model';
import type { ProjectOverview } from './records';
import type { ProjectSummary } from './summaryRecords';

/** Who may switch when the server doesn't say. */
const SWITCH_ROLES = ['admin', 'project_manager', 'management'];

type Choices = {
  overview: ProjectOverview;
  summary: ProjectSummary | null;
  role?: string;
  /** In this visit, and in an earlier one. */
  chosen?: string | null;
  stored?: string | null;
};

/** What the dashboard shows, and what else the viewer may look at. */
export function focusOf({ overview, summary, role = '', chosen, stored }: Choices) {
  const byDefault = FOCUSES.find(focus => focus === overview.viewer?.focus) ?? 'pm';
  const canSwitch = summary ? summary.view.can_switch : (overview.viewer?.can_switch ?? SWITCH_ROLES.includes(role));
  const areas: Area[] = summary?.view.areas.length ? summary.view.areas : ['shop', 'site'];
  const allowed = FOCUSES.filter(focus => (focus !== 'shop' && focus !== 'site') || areas.includes(focus));
  const wanted = [chosen, stored, byDefault].find(focus => allowed.some(each => each === focus));
  const focus = canSwitch ? (wanted ?? 'pm') : (summary?.view.focus ?? byDefault);
  return { focus, byDefault, canSwitch, areas, allowed };
}

/** What buyers and safety staff see of a steel project stands in its summary alone. */
export const needsSummary = ({ project, viewer }: ProjectOverview) =>
  project.type === 'steel' && (viewer?.focus === 'buy' || viewer?.focus === 'hse');

/** The focus chosen by hand for a project; missing while the viewer keeps to the default. */
export const focusKey = (pid: number) => `tavik_ov_focus_${pid}`;
