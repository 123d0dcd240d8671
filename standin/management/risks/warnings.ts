import { daysBetween, today } from '../../days';
import type { State } from '../../state';
import { store } from '../../store';
import { type Speech, speech } from '../../words';
import { type ProjectFigures, projectFigures } from '../projects';
import { type Area, levelBy, type RuleKey, rules } from './rules';

// warningsOf(state, pid, words)   where a project stands badly by the rules: those that have passed keep `passed`
// riskOf(state, pid)              'high', 'mid' or '' by the worst of those that haven't; RISK_RANK sorts by it
// warnBlocks(state, user, pid)    in blocks.ts: the same as blocks of the view, with feedback and buttons
// followBlock(state, user, pids)  there too: which projects he follows
// measures(state)                 in measures.ts: what was done about them, with `remindKey` for the buttons of a table
// riskState(state, user, pid)     in state.ts: what the sheets of the view need
// rules(state)                    in rules.ts

export type Warning = {
  k: RuleKey;
  a: Area;
  lv: 'o' | 'y';
  /** What is wrong, how it stands, and how it should. */
  t: string;
  v: string;
  o: string;
  passed?: Passed;
};

export type Passed = { at: string; by: string; how: string; lv: 'o' | 'y' };

/** What somebody has declared over, by rule. */
export const passed = store((_, __: number): Partial<Record<RuleKey, Passed>> => ({}));

export function warningsOf(state: State, pid: number, words: Speech): Warning[] {
  const { th, gen } = rules(state);
  const figures = projectFigures(state, pid);
  return th.flatMap(rule => {
    const value = figureFor(rule.k, figures, gen.early);
    const lv = value === null ? '' : levelBy(rule, value);
    const closed = passed(state, pid);
    if (value === null || !lv) {
      // What comes up after this is another warning.
      delete closed[rule.k];
      return [];
    }
    const over = closed[rule.k];
    const isOver = over && daysBetween(over.at, today()) < gen.again && !(lv === 'y' && over.lv === 'o');
    const limit = rule.v[0] ?? rule.v[1] ?? 0;
    return [
      { k: rule.k, a: rule.a, lv, ...textsOf(rule.k, value, limit, figures, words), ...(isOver && { passed: over }) },
    ];
  });
}

export function riskOf(state: State, pid: number): 'high' | 'mid' | '' {
  const open = warningsOf(state, pid, speech()).filter(each => !each.passed);
  return open.some(({ lv }) => lv === 'y') ? 'high' : open.length ? 'mid' : '';
}

/** The worst first. */
export const RISK_RANK = { high: 0, mid: 1, '': 2 };

const share = (part: number, whole: number | null) => (whole ? Math.round((100 * part) / whole) : null);

/** What a rule looks at, rounded as it is shown; null while it says nothing. */
function figureFor(rule: RuleKey, project: ProjectFigures, early: number): number | null {
  const isEarly = project.pct < early;
  switch (rule) {
    case 'slip':
      return project.slip;
    case 'hours': {
      const used = isEarly ? null : share(project.hours, project.planHours);
      return used === null ? null : used - Math.round(project.pct);
    }
    case 'budget':
      return isEarly ? null : share(project.cost, project.budget);
    case 'result':
      return project.result === null || isEarly ? null : share(project.result, project.contract);
    case 'ncr':
      return project.ncrLate;
    case 'tasks':
      return project.tasksLate;
  }
}

function textsOf(rule: RuleKey, value: number, limit: number, project: ProjectFigures, words: Speech) {
  const { say, figure, percent, date } = words;
  const n = figure(value);
  const one = value === 1;
  const noneLate = say('geciken yok', 'nichts überfällig', 'none overdue');
  switch (rule) {
    case 'slip':
      return {
        t: say(
          `Bitiş, termini ${n} gün geçiyor`,
          `Fertigstellung voraussichtlich ${n} ${one ? 'Tag' : 'Tage'} nach dem Termin`,
          `Completion is forecast ${n} ${one ? 'day' : 'days'} late`,
        ),
        v: date(project.forecast ?? ''),
        o: date(project.end ?? ''),
      };
    case 'hours':
      return {
        t: say(
          `Harcanan saat, ilerlemenin ${n} puan önünde`,
          `Der Stundenverbrauch ist dem Fortschritt ${n} ${one ? 'Punkt' : 'Punkte'} voraus`,
          `Hours used are ${n} ${one ? 'point' : 'points'} ahead of progress`,
        ),
        v: say(
          `harcanan saat: ${percent(value + Math.round(project.pct))}`,
          `${percent(value + Math.round(project.pct))} der Stunden verbraucht`,
          `${percent(value + Math.round(project.pct))} of the hours used`,
        ),
        o: say(
          `${percent(project.pct)} (işin ilerlemesi)`,
          `${percent(project.pct)}, wie der Fortschritt`,
          `${percent(project.pct)}, in line with progress`,
        ),
      };
    case 'budget':
      return {
        t: say(
          `Harcanan bütçe: ${percent(value)}`,
          `${percent(value)} des Budgets sind verbraucht`,
          `${percent(value)} of the budget is spent`,
        ),
        v: percent(value),
        o: say(`${percent(limit)} altında`, `unter ${percent(limit)}`, `below ${percent(limit)}`),
      };
    case 'result':
      return {
        t: say(
          `Beklenen sonucun sözleşme bedeline oranı: ${percent(value)}`,
          `Erwartetes Ergebnis: ${percent(value)} der Auftragssumme`,
          `Expected result: ${percent(value)} of the contract value`,
        ),
        v: percent(value),
        o: say(`en az ${percent(limit)}`, `mindestens ${percent(limit)}`, `at least ${percent(limit)}`),
      };
    case 'ncr':
      return {
        t: say(
          `${n} NCR'nin süresi geçti`,
          `${n} NCR über der Frist`,
          `${n} ${one ? 'NCR' : 'NCRs'} past the deadline`,
        ),
        v: say(`${n} gecikmiş`, `${n} überfällig`, `${n} overdue`),
        o: noneLate,
      };
    case 'tasks':
      return {
        t: say(
          `${n} görev gecikti`,
          `${n} ${one ? 'Aufgabe ist' : 'Aufgaben sind'} überfällig`,
          `${n} ${one ? 'task is' : 'tasks are'} overdue`,
        ),
        v: say(`${n} gecikmiş`, `${n} überfällig`, `${n} overdue`),
        o: noneLate,
      };
  }
}
