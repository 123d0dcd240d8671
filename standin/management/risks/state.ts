import type { ProjectRisk, ProjectWarning, ViewState } from '@/features/management/records';
import { today } from '../../days';
import { finances, USUAL_SHARE } from '../../finance/finances';
import { seesMoney } from '../../finance/rights';
import { openMeetings } from '../../meetings/meetings';
import { filesOf } from '../../projects/office';
import { isBoss } from '../../projects/projectList';
import type { Account, State } from '../../state';
import type { RoleKey } from '../../users/records';
import { roleName, roleOf } from '../../users/roles';
import { say, speech } from '../../words';
import { feedback } from './feedback';
import { lastMeasure, meetingOf } from './measures';
import { type Area, rules } from './rules';
import { warningsOf } from './warnings';

/** Who answers for what. */
const ANSWERS: Record<Area, RoleKey[]> = {
  time: ['project_manager', 'site_manager', 'fabrication_lead'],
  hours: ['project_manager', 'site_manager', 'fabrication_lead'],
  cost: ['project_manager', 'purchasing'],
  quality: ['project_manager', 'quality_manager'],
  tasks: ['project_manager'],
};

/** They only look on, or have no part in such decisions. */
const LEFT_OUT: RoleKey[] = ['viewer', 'field_worker', 'quality_inspector'];

/** What the sheets of the view work with; without a project no risks. */
export function riskState(state: State, user: Account, pid?: number): ViewState {
  const { th, gen, ton } = rules(state);
  const files = filesOf(state).filter(
    ({ entry }) => state.projects.includes(entry) && user.projects.includes(entry.id),
  );
  const file = files.find(({ entry }) => entry.id === pid);
  const money = seesMoney(user);
  return {
    lang: user.lang ?? 'tr',
    user: user.name,
    risk: file && projectRisk(state, user, file.entry),
    kar: money
      ? files.map(({ entry: { id }, tur }) => {
          const { contract, share } = finances(state, id);
          return { id, tur, bed: contract, pay: share ?? USUAL_SHARE };
        })
      : [],
    th: th.map(rule => ({ ...rule, fb: feedback(state).count(rule.k) })),
    gen,
    ton,
    w: isBoss(user),
    ozet: file && { id: file.entry.id, money },
  };
}

function projectRisk(
  state: State,
  user: Account,
  { id: pid, number, name }: Record<'number' | 'name', string> & { id: number },
): ProjectRisk {
  const words = speech(user.lang);
  const people = state.users.filter(
    each => each !== user && !each.status && each.projects.includes(pid) && !LEFT_OUT.includes(roleOf(each)),
  );
  const open = warningsOf(state, pid, words).filter(({ passed }) => !passed);
  return {
    pid,
    label: number,
    name,
    w: Object.fromEntries(
      open.map(({ k, a, lv, t, v, o }): [string, ProjectWarning] => {
        const meeting = meetingOf(state, lastMeasure(state, pid, k));
        const def = people.filter(each => ANSWERS[a].includes(roleOf(each))).map(each => each.id);
        return [k, { k, a, lv, t, v, o, def, ...(meeting && { mno: meeting.no, md: words.date(meeting.date) }) }];
      }),
    ),
    to: people.map(each => ({
      id: each.id,
      name: each.name,
      role: roleOf(each),
      email: each.email ?? null,
      role_l: say(user.lang, roleName(state, each)),
    })),
    meets: openMeetings(state, pid)
      .filter(({ date }) => date >= today())
      .map(({ date, time, no }) => ({ d: date, t: time, no })),
  };
}
