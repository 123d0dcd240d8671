import type { Block, Filter, TableRow } from '@/features/management/records';
import { earningsOf } from '../../finance/costControl';
import { rateOf } from '../../finance/finances';
import { filesOf } from '../../projects/office';
import { sum } from '../../sum';
import { type Asked, filtersOf, isManagedBy, managerFilter, managerOf, nameOf, type ProjectAtRisk } from './asked';

const TYPES = ['celik', 'boru', 'tank'];

export const typeFilter = ({ query, text }: Asked): Filter => ({
  k: 'select',
  name: 'tur',
  value: query.tur ?? '',
  options: [['', text('v.all_tur')], ...TYPES.map((type): [string, string] => [type, text(`tur.${type}`)])],
});

export const isOfType = ({ state, query }: Asked, pid: number) =>
  !query.tur || filesOf(state).find(({ entry }) => entry.id === pid)?.tur === query.tur;

const share = (part: number, whole: number | null) => (whole ? (100 * part) / whole : null);

export const toneOf = (value: number | null) => (value === null ? null : value < 0 ? 'bad' : 'ok');

/** What the projects bring in, what they have cost, and what will be left. */
export function profit(asked: Asked): Block[] {
  const { state, query, text, euro, words } = asked;
  const projects = asked.projects.filter(each => isManagedBy(each, query.pm) && isOfType(asked, each.id));
  const all = (value: (project: ProjectAtRisk) => unknown) => sum(projects, value);
  const [contract, cost, budget] = [all(each => each.contract), all(each => each.cost), all(each => each.budget)];
  const known = projects.filter(({ result }) => result !== null);
  const result = known.length ? sum(known, each => each.result) : null;
  // What is spent without a budget uses up nobody else's.
  const used = share(
    sum(projects, each => each.budget && each.cost),
    budget,
  );
  const total: TableRow = {
    tot: true,
    cells: [text('v.total'), euro(contract), euro(cost), euro(budget), euro(result)].map(value => ({ text: value })),
  };
  return [
    filtersOf(asked, 'kar', [managerFilter(asked), typeFilter(asked)]),
    {
      t: 'kpis',
      items: [
        { label: text('kar.bed'), value: euro(contract) },
        {
          label: text('v.cost'),
          value: euro(cost),
          tone: Number(used) > 100 ? 'bad' : null,
          sub: used === null ? null : text('v.of_budget', { p: words.percent(used) }),
        },
        {
          label: text('v.result'),
          value: euro(result),
          tone: toneOf(result),
          sub: text('v.of_projects', { n: known.length, all: projects.length }),
        },
      ],
    },
    {
      t: 'table',
      head: [text('v.project'), text('kar.bed'), text('v.cost'), text('v.budget'), text('v.result')],
      rows: [
        ...projects.map((project): TableRow => {
          const { id, contract, cost, budget, result } = project;
          const margin = result === null ? null : share(result, Number(earningsOf(state, id).revenue.total));
          return {
            cells: [
              { text: nameOf(project), subs: [managerOf(asked, project) ?? ''].filter(Boolean) },
              {
                ...(contract ? { text: euro(contract) } : { chip: { text: text('v.none_yet'), c: 'o' } }),
                btns: [{ act: 'kar', key: id, text: text('v.change') }],
              },
              {
                text: euro(cost),
                tone: budget && cost > budget ? 'bad' : null,
                subs: rateOf(state, id) ? null : [text('v.no_rate')],
                links: [{ text: text('v.costs'), href: `/maliyet.php?pid=${id}` }],
              },
              { text: budget ? euro(budget) : '—' },
              {
                text: euro(result),
                tone: toneOf(result),
                subs: margin === null ? null : [text('v.of_revenue', { p: words.percent(margin) })],
              },
            ],
          };
        }),
        ...(projects.length > 1 ? [total] : []),
      ],
    },
    ...(projects.length ? [comparison(asked, projects)] : [{ t: 'note', text: text('v.no_project') } as const]),
  ];
}

/** Whoever has used more than he has done will run out of it. */
function comparison({ text, words: { percent } }: Asked, projects: ProjectAtRisk[]): Block {
  return {
    t: 'panel',
    kids: [
      { t: 'h', lvl: 2, text: text('v.used'), sub: text('v.used_h') },
      {
        t: 'kbars',
        items: projects.map(project => {
          const { pct, hours, planHours, cost, budget } = project;
          const [byHours, byBudget] = [share(hours, planHours), share(cost, budget)];
          const ahead = Math.max(byHours ?? 0, byBudget ?? 0) - pct;
          const figures = [
            `${text('v.done_pct')} ${percent(pct)}`,
            byHours !== null && `${text('v.hours')} ${percent(byHours)}`,
            byBudget !== null && `${text('v.budget')} ${percent(byBudget)}`,
          ];
          return {
            label: nameOf(project),
            w: { g: pct, c: byHours, f: byBudget },
            tone: ahead > 10 ? 'bad' : null,
            sub: figures.filter(Boolean).join(' · '),
          };
        }),
        legend: [
          ['g', text('v.done_pct')],
          ['c', text('v.hours')],
          ['f', text('v.budget')],
        ],
      },
    ],
  };
}
