/*
 * Builds the first picture of all running projects: key figures, those at risk, progress, and what
 * hasn't been entered. `asked` has already worked out the risk and sorted the warnings, so most of
 * this is counting and choosing texts. Only the last section looks further, asking `missingIn`
 * about each project. A section that finds nothing wrong says so with a check instead of staying
 * empty.
 */
import type { Block } from '@/features/management/records';
import { sum } from '../../sum';
import { fold } from '../../words';
import { missingIn } from '../portfolio/card';
import { RISK_RANK } from '../risks/warnings';
import { type Asked, countOf, filtersOf, managerOf, nameOf, type ProjectAtRisk } from './asked';

/** The projects at risk, the worst first, and how all of them stand. */
export function overview(asked: Asked): Block[] {
  const { projects, text } = asked;
  // `filter` returns a new array, so this sort doesn't disturb the order in `asked.projects`,
  // which the progress bars use. Projects of equal risk keep that order too.
  const atRisk = projects.filter(({ risk }) => risk).sort((a, b) => RISK_RANK[a.risk] - RISK_RANK[b.risk]);
  // With no projects the figures would be nothing but zeros and the checks would report that all
  // is well, so only a note is shown.
  if (!projects.length) return [filtersOf(asked, 'oz'), { t: 'note', text: text('v.no_project') }];
  return [
    filtersOf(asked, 'oz'),
    { t: 'kpis', items: figures(asked) },
    { t: 'h', lvl: 2, text: text('v.attention'), badge: countOf(atRisk.length, 'o') },
    ...atRisk.map((project, i) => riskRow(asked, project, i + 1)),
    ...(atRisk.length ? [] : [{ t: 'check', tone: 'ok', title: text('v.all_well') } as const]),
    { t: 'h', lvl: 2, text: text('v.progress') },
    { t: 'panel', kids: [{ t: 'bars', items: projects.map(project => progressBar(asked, project)) }] },
    { t: 'h', lvl: 2, text: text('v.missing') },
    ...missing(asked),
  ];
}

function figures({ projects, text, euro, words: { figure } }: Asked) {
  const high = projects.filter(({ risk }) => risk === 'high').length;
  const late = projects.filter(({ slip }) => slip > 0);
  const all = (value: (project: ProjectAtRisk) => number) => sum(projects, value);
  const ncrLate = all(({ ncrLate }) => ncrLate);
  const tasksLate = all(({ tasksLate }) => tasksLate);
  // A result of null is unknown, not zero. With results of 100, null and -30 the sum is 70, and
  // the line below it says 2 of 3 projects.
  const known = projects.filter(({ result }) => result !== null);
  const result = sum(known, ({ result }) => result);
  // Takes a count as well as a condition: 0 and false both leave the figure without a tone.
  const bad = (isBad: unknown) => (isBad ? 'bad' : null);
  return [
    {
      label: text('v.running'),
      value: figure(projects.length),
      sub: `${figure(
        all(({ tonnes }) => tonnes),
        1,
      )} t`,
    },
    {
      label: text('v.at_risk'),
      value: figure(high),
      tone: bad(high),
      sub: text('v.mid', { n: projects.filter(({ risk }) => risk === 'mid').length }),
    },
    {
      label: text('v.late'),
      value: figure(late.length),
      tone: bad(late.length),
      sub: late.length ? text('v.up_to', { n: Math.max(...late.map(({ slip }) => slip)) }) : null,
    },
    {
      label: text('v.ncr_late'),
      value: figure(ncrLate),
      tone: bad(ncrLate),
      sub: text('v.of_open', { n: all(({ ncrOpen }) => ncrOpen) }),
    },
    {
      label: text('v.tasks_late'),
      value: figure(tasksLate),
      tone: bad(tasksLate),
      sub: text('v.of_open', { n: all(({ tasksOpen }) => tasksOpen) }),
    },
    {
      label: text('v.result'),
      value: known.length ? euro(result) : '—',
      tone: bad(result < 0),
      sub: text('v.of_projects', { n: known.length, all: projects.length }),
    },
  ];
}

function riskRow(asked: Asked, project: ProjectAtRisk, n: number): Block {
  const { text, to, day } = asked;
  const { risk, warnings, slip } = project;
  // `warnings` has the critical ones first and leaves out closed ones, so the pills and the badge
  // show only what still counts towards the risk.
  return {
    t: 'row',
    n,
    title: nameOf(project),
    q: to('risk', { p: String(project.id) }),
    sub: [managerOf(asked, project), `${text('v.expected')} ${day(project.forecast)}`].filter(Boolean).join(' · '),
    pills: warnings.map(({ a, v, lv }) => {
      const area = text(`a.${a}`);
      // Beside its area a date would look like the agreed one.
      const now = a === 'time' ? text('v.days', { n: slip }) : v;
      // The area is left out when the value already names it: beside "80 % of the hours used", an
      // area called "Hours" would only repeat it. `fold` is applied to both, so that they are
      // compared in the same form.
      return { a: fold(now).includes(fold(area)) ? null : area, text: now, lv };
    }),
    badge: countOf(warnings.length, risk === 'high' ? 'y' : 'o'),
  };
}

function progressBar({ text, words: { percent }, day }: Asked, project: ProjectAtRisk) {
  const { pct, planPct, slip, end, forecast } = project;
  // `end` decides whether there is a plan to compare with. If there is one but `planPct` is null,
  // the plan is shown as 0 %.
  return {
    label: nameOf(project),
    value: percent(pct),
    pct,
    over: slip > 0,
    sub: end ? text('v.plan', { p: percent(planPct ?? 0), e: day(end), f: day(forecast) }) : text('v.no_plan'),
  };
}

/** What nobody has entered yet, without which other figures can't be right. */
function missing({ state, user, projects, text, words }: Asked): Block[] {
  // One check for each project, however much is missing: the line names all the items, but the
  // link leads to the first. Whoever fills that in finds the next one linked afterwards.
  const found = projects.flatMap((project): Block[] => {
    const items = missingIn(state, user, project, words);
    const [first] = items;
    const sub = items.map(({ t }) => t).join(', ');
    return first
      ? [{ t: 'check', tone: 'warn', title: nameOf(project), sub, link: { text: first.go, href: first.href } }]
      : [];
  });
  return found.length ? found : [{ t: 'check', tone: 'ok', title: text('v.complete') }];
}
