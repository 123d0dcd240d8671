import type { Block, Filter } from '@/features/management/records';
import { warnBlocks } from '../risks/blocks';
import { RISK_RANK, type Warning } from '../risks/warnings';
import {
  type Asked,
  countOf,
  filtersOf,
  isManagedBy,
  managerFilter,
  managerOf,
  nameOf,
  type ProjectAtRisk,
} from './asked';
import { follow } from './measures';

const AREAS = ['time', 'hours', 'cost', 'quality', 'tasks'];

/** The worst of some warnings. */
const worst = (warnings: Warning[]) => (warnings.some(({ lv }) => lv === 'y') ? 'y' : 'o');

/** Every warning, by project; those of one project with what can be done about them. */
export function risks(asked: Asked): Block[] {
  const project = asked.projects.find(({ id }) => String(id) === asked.query.p);
  return project ? ofProject(asked, project) : ofAll(asked);
}

function ofAll(asked: Asked): Block[] {
  const { projects, query, text, to } = asked;
  const all = projects
    .filter(project => isManagedBy(project, query.pm))
    .sort((a, b) => RISK_RANK[a.risk] - RISK_RANK[b.risk]);
  const isAsked = ({ a }: Warning) => !query.cat || a === query.cat;
  const onlyAtRisk = query.only !== '0';
  const shown = all.map(project => ({ project, warnings: project.warnings.filter(isAsked) }));
  const wanted = shown.filter(({ warnings }) => warnings.length || !onlyAtRisk);

  const category = (cat: string) => {
    const found = all.flatMap(({ warnings }) => warnings.filter(({ a }) => !cat || a === cat));
    return {
      label: text(cat ? `a.${cat}` : 'v.all_cats'),
      on: (query.cat ?? '') === cat,
      badge: countOf(found.length, worst(found)),
      q: to('risk', { ...query, cat }),
    };
  };
  const own: Filter[] = [
    { k: 'hidden', name: 'cat', value: query.cat ?? '' },
    managerFilter(asked),
    { k: 'rules', text: text('rules.title') },
    { k: 'check', name: 'only', value: '1', label: text('v.only_risk'), on: onlyAtRisk },
  ];
  return [
    filtersOf(asked, 'risk', own),
    { t: 'cats', items: ['', ...AREAS].map(category) },
    ...wanted.map(({ project, warnings }) =>
      warnings.length ? riskGroup(asked, project, warnings) : noRisk(asked, project),
    ),
    ...(wanted.length ? [] : [{ t: 'note', text: text('v.no_warning') } as const]),
  ];
}

function riskGroup(asked: Asked, project: ProjectAtRisk, warnings: Warning[]): Block {
  const { query, text, to } = asked;
  // The way back leads to the same filters.
  const q = to('risk', { ...query, p: String(project.id) });
  return {
    t: 'group',
    title: nameOf(project),
    sub: managerOf(asked, project),
    open: project.risk === 'high',
    badge: countOf(warnings.length, worst(warnings)),
    link: { text: text('v.act'), q },
    kids: warnings.map(({ a, lv, t, v, o }) => {
      return { t: 'row', title: t, sub: text('v.is_should', { v, o }), pills: [{ text: text(`a.${a}`), lv }], q };
    }),
  };
}

const noRisk = (asked: Asked, project: ProjectAtRisk): Block => {
  const { query, text, words, day } = asked;
  const area = query.cat && text(`a.${query.cat}`);
  return {
    t: 'norisk',
    title: nameOf(project),
    sub: [area, text('v.no_warning')].filter(Boolean).join(' · '),
    items: [
      [managerOf(asked, project) ?? null, words.percent(project.pct), `${text('v.expected')} ${day(project.forecast)}`],
    ],
  };
};

function ofProject(asked: Asked, project: ProjectAtRisk): Block[] {
  const { state, user, query, words, text, to, day, euro } = asked;
  const { id, risk, pct, planPct, slip, end, forecast, hours, planHours, contract, result } = project;
  const passed = project.passed.flatMap(({ t, passed }) =>
    passed ? [[t, passed.how, passed.by, words.date(passed.at)]] : [],
  );
  const warnings = warnBlocks(state, user, id);
  const besidePlan = (v: string, p: string | false) => (p ? text('v.planned', { v, p }) : v);
  return [
    { t: 'link', text: text('v.all_risks'), q: to('risk', { ...query, p: '' }) },
    {
      t: 'title',
      title: nameOf(project),
      sub: managerOf(asked, project),
      pills: [
        risk ? { text: text(`v.lv_${risk}`), lv: risk === 'high' ? 'y' : 'o' } : { text: text('v.well'), lv: 'g' },
      ],
    },
    {
      t: 'actions',
      items: [
        { k: 'link', text: text('v.open'), href: `/project_overview.php?pid=${id}` },
        { k: 'ozpdf', text: text('v.summary') },
        { k: 'ozmoney', text: text('v.with_money') },
      ],
    },
    {
      t: 'area',
      kids: [
        {
          t: 'dl',
          items: [
            { k: text('v.progress'), v: besidePlan(words.percent(pct), planPct !== null && words.percent(planPct)) },
            { k: text('v.end'), v: day(end) },
            {
              k: text('v.expected'),
              v: day(forecast),
              chip: slip > 0 ? { text: text('v.days', { n: slip }), c: 'y' } : null,
            },
            { k: text('v.hours'), v: besidePlan(words.figure(hours), planHours > 0 && words.figure(planHours)) },
            { k: text('kar.bed'), v: contract ? euro(contract) : '—' },
            {
              k: text('v.result'),
              v: euro(result),
              chip: Number(result) < 0 ? { text: text('v.loss'), c: 'y' } : null,
            },
          ],
        },
      ],
    },
    { t: 'h', lvl: 2, text: text('v.warnings'), badge: countOf(warnings.length, risk === 'high' ? 'y' : 'o') },
    ...warnings,
    ...(warnings.length ? [] : [{ t: 'check', tone: 'ok', title: text('v.no_warning') } as const]),
    ...(passed.length ? [{ t: 'norisk', title: text('v.passed'), items: passed } as const] : []),
    ...follow(asked, [id]),
  ];
}
