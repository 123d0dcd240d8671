/*
 * Makes the printed page from the same `Asked` as the tabs, so its figures come from the same
 * source. The projects are sorted once by risk, and both tables follow that order. The first table
 * has every project; the second, with the warnings, is added only when the query asks for it and
 * there are some.
 */
import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { today } from '../../days';
import { docPage } from '../../pages';
import type { Env } from '../../protocol';
import { sum } from '../../sum';
import { COMPANIES } from '../../users/companies';
import { RISK_RANK } from '../risks/warnings';
import { type Asked, managerOf, nameOf } from './asked';

/** `/management.php`, for paper: how all projects stand; with `rapor=1` what puts them at risk, too. */
export function managementPaper(c: Context<Env>, asked: Asked) {
  const { user, query, co, projects, text, day, euro, words } = asked;
  const { figure, percent, date } = words;
  // Copied first, as `sort` would otherwise reorder `asked.projects` itself. Projects without a
  // risk have rank 2 and come last.
  const sorted = [...projects].sort((a, b) => RISK_RANK[a.risk] - RISK_RANK[b.risk]);
  const late = projects.filter(({ slip }) => slip > 0).length;
  const atRisk = projects.filter(({ risk }) => risk === 'high').length;
  const figures = [
    { label: text('v.running'), value: figure(projects.length) },
    { label: text('v.at_risk'), value: figure(atRisk), isBad: atRisk > 0 },
    { label: text('v.late'), value: figure(late), isBad: late > 0 },
    { label: text('v.steel'), value: `${figure(sum(projects, ({ tonnes }) => tonnes))} t` },
  ];
  const number = { look: 'n' as const };
  // Seven columns, in the same order as the cells of `rows`; a change to one needs the same change
  // in the other.
  const columns = [
    { head: text('v.project'), width: '30%' },
    { head: text('v.progress'), ...number },
    { head: text('v.end'), ...number },
    { head: text('v.expected'), ...number },
    ...[text('kar.bed'), text('v.cost'), text('v.result')].map(head => ({ head, ...number })),
  ];
  const rows = sorted.map(project => {
    const { pct, end, forecast, contract, cost, result } = project;
    // A contract of 0 is shown as a dash, like a missing one, whereas a cost of 0 is printed as 0
    // €. `euro` gives the dash for a result of null.
    const earnings = [contract ? euro(contract) : '—', euro(cost), euro(result)];
    return [nameOf(project), percent(pct), day(end), day(forecast), ...earnings];
  });
  // Each project with warnings adds a group line and then one row for each of them, with four
  // cells to match the columns of `risksTable`. The others add nothing, so an empty list means
  // that there are no warnings at all.
  const risks = sorted.flatMap(project => {
    const group = [nameOf(project), managerOf(asked, project)].filter(Boolean).join(' · ');
    return project.warnings.length
      ? [{ group }, ...project.warnings.map(({ a, lv, t, v }) => [text(`a.${a}`), text(`lv.${lv}`), t, v])]
      : [];
  });
  const risksTable = `<h2>${text('v.warnings')}</h2>${reportTable({
    columns: [
      { head: text('v.area'), width: '16%' },
      { head: text('v.level'), width: '14%' },
      { head: text('v.warnings') },
      { head: text('v.now'), width: '28%' },
    ],
    rows: risks,
  })}`;
  // `rapor` is text, so any value but an empty one counts. The title follows it alone: without
  // warnings the page is still called a report but has no second table.
  return docPage(c, {
    lang: user.lang,
    title: text(query.rapor ? 'v.report' : 'title'),
    sub: [co ? COMPANIES[co] : text('v.all_co'), date(today())].join(' · '),
    html: reportFigures(figures) + reportTable({ columns, rows }) + (query.rapor && risks.length ? risksTable : ''),
  });
}
