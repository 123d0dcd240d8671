/*
 * Builds the tab of completed projects. The projects in `asked` come from `running`, so this tab
 * gathers its own list from the office files and adds the figures to it. Type, year and search
 * narrow that list to `found`, from which the key figures, the bars by size and the table are all
 * made. They therefore change together with the filters.
 */
import type { Block, TableRow } from '@/features/management/records';
import { filesOf } from '../../projects/office';
import { sum } from '../../sum';
import { COMPANIES } from '../../users/companies';
import { fold } from '../../words';
import { projectFigures } from '../projects';
import { rules } from '../risks/rules';
import { type Asked, filtersOf, nameOf } from './asked';
import { isOfType, toneOf, typeFilter } from './profit';

/** Completed projects, and how many hours a tonne has taken in small and in large ones. */
export function done(asked: Asked): Block[] {
  const { state, query, co, text, words, euro } = asked;
  const { figure } = words;
  const files = filesOf(state)
    .filter(
      ({ entry, company }) => entry.completed && state.projects.includes(entry) && (!co || company === COMPANIES[co]),
    )
    .map(({ entry, completed_on = '', tur, client }) => {
      // Without a date `on` is '', which the descending sort puts last.
      return { ...projectFigures(state, entry.id), on: completed_on, tur, client: client ?? '' };
    })
    .sort((a, b) => b.on.localeCompare(a.on));
  // Taken before the filters apply, so the other years can still be chosen. A Set keeps the order
  // of insertion, which makes it the latest year first.
  const years = [...new Set(files.map(({ on }) => on.slice(0, 4)))];
  // A year that isn't in the list becomes '', and every date starts with ''.
  const year = years.find(each => each === query.yr) ?? '';
  // Both sides of the search go through `fold`, or they wouldn't match; an empty search finds
  // every project.
  const wanted = fold(query.s ?? '').trim();
  const found = files
    .filter(({ id, on }) => isOfType(asked, id) && on.startsWith(year))
    .filter(project => fold(`${nameOf(project)} ${project.client}`).includes(wanted));
  // Without steel there is nothing to compare.
  const perTonne = (of: typeof found) =>
    sum(of, ({ hours, tonnes }) => tonnes && hours) / sum(of, ({ tonnes }) => tonnes);
  // `perTonne` divides total hours by total tonnes and doesn't average the projects. One without
  // steel adds no hours either: 100 h for 10 t and 50 h for 0 t give 10, not 15. With no steel at
  // all, 0 / 0 is NaN and a dash is shown.
  const hoursPerTonne = (of: typeof found) =>
    Number.isFinite(perTonne(of)) ? `${figure(perTonne(of), 1)} ${text('v.h_t')}` : '—';

  // Neighbouring limits form a size. If `ton` were [50, 200], the sizes would be 0 – 50, 50 – 200
  // and from 200; a project of exactly 50 t belongs to the second.
  const limits = [0, ...rules(state).ton, Number.POSITIVE_INFINITY];
  const sizes = limits.slice(1).flatMap((below, i) => {
    const from = limits[i] ?? 0;
    const own = found.filter(({ tonnes }) => tonnes >= from && tonnes < below);
    const label = Number.isFinite(below)
      ? `${figure(from)} – ${figure(below)} t`
      : text('v.from_t', { n: figure(from) });
    // Both NaN and 0 are falsy, so a size without projects or without hours gets no bar.
    return perTonne(own) ? [{ label, own, value: perTonne(own) }] : [];
  });
  // At least 1, so that `most` can always be divided by, even when there are no sizes.
  const most = Math.max(1, ...sizes.map(({ value }) => value));

  const bySize = (): Block => ({
    t: 'panel',
    kids: [
      { t: 'h', lvl: 2, text: text('v.by_size') },
      {
        t: 'bars',
        items: sizes.map(({ label, own, value }) => ({
          label,
          value: hoursPerTonne(own),
          pct: (100 * value) / most,
          sub: text('v.n_projects', { n: own.length }),
        })),
      },
    ],
  });

  return [
    filtersOf(asked, 'done', [
      typeFilter(asked),
      {
        k: 'select',
        name: 'yr',
        value: year,
        options: [['', text('v.all_yr')], ...years.map((each): [string, string] => [each, each])],
      },
      { k: 'search', name: 's', value: query.s ?? '', ph: text('v.search') },
    ]),
    {
      t: 'kpis',
      items: [
        { label: text('v.completed'), value: figure(found.length) },
        { label: text('v.steel'), value: `${figure(sum(found, ({ tonnes }) => tonnes))} t` },
        { label: text('v.effort'), value: hoursPerTonne(found) },
      ],
    },
    ...(sizes.length ? [bySize()] : []),
    {
      t: 'table',
      head: [text('v.project'), text('v.completed_on'), text('v.steel'), text('v.effort'), text('v.earned')],
      rows: found.map((project): TableRow => {
        // The effort of a single project goes through `hoursPerTonne` as a list of one, so it gets
        // the same dash when there is no steel.
        const { id, on, tonnes, tur, client, result } = project;
        return {
          cells: [
            { text: nameOf(project), subs: [client].filter(Boolean), chip: { text: text(`tur.${tur}`) } },
            { text: words.date(on) },
            { text: `${figure(tonnes, 1)} t` },
            { text: hoursPerTonne([project]) },
            { text: euro(result), tone: toneOf(result) },
          ],
          href: `/project_overview.php?pid=${id}`,
        };
      }),
    },
    ...(found.length ? [] : [{ t: 'note', text: text('v.none_done') } as const]),
  ];
}
