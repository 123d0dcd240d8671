import type { Capacity } from '@/features/management/portfolio/records';
import type { CoCode } from '@/shared/rich/records';
import type { Area } from '@/steel/records';
import { mondayOf, today } from '../../days';
import { memberIn, people } from '../../people/people';
import type { Person } from '../../people/records';
import type { State } from '../../state';
import { sum } from '../../sum';
import { companies } from '../../users/companies';
import type { Speech } from '../../words';
import { running } from '../projects';
import { weeksFrom } from '../weeks';
import { plannedHeads, unplanned } from './heads';

const WEEKS = 8;

/** Whom somebody works for: of a partner's people, the company that the partner works for. */
const companyOf = (state: State, { employer, employer_name }: Person) =>
  employer === 'sub' ? companies(state).find(({ name }) => name === employer_name)?.sub_of : employer;

/** Where somebody works: in shop or on site, in teams that use him for both, or nowhere. */
function placeOf(person: Person, ids: number[]): Area | 'unassigned' | 'free' {
  const areas = new Set(ids.flatMap(id => memberIn(person, id)?.area ?? []));
  const [area] = areas;
  if (area === undefined) return 'free';
  return areas.size === 1 && area ? area : 'unassigned';
}

/** Whether there are enough people for what these projects plan: their teams, and whoever of the company is free. */
export function capacityOf(state: State, ids: number[], co: CoCode, { say }: Speech): Capacity {
  const all = running(state);
  const pool = people(state).filter(person => {
    if (person.left_at || person.office) return false;
    if (placeOf(person, all) === 'free') return !co || companyOf(state, person) === co;
    return placeOf(person, ids) !== 'free';
  });
  const places = pool.map(person => placeOf(person, ids));
  const count = (place: (typeof places)[number]) => places.filter(each => each === place).length;
  const [shop, site, unassigned, free] = [count('shop'), count('site'), count('unassigned'), count('free')];

  const projects = all.map(id => ({ id, steel: state.steel(id), heads: plannedHeads(state.steel(id)) }));
  const own = projects.filter(({ id }) => ids.includes(id));
  const weeks = weeksFrom(mondayOf(today()), WEEKS);
  const rows = weeks.map(({ kw, mon, k }) => {
    const needed = (area: Area) => sum(own, ({ heads }) => heads(area, k));
    const need = { shop: needed('shop'), site: needed('site') };
    const lacking = Math.max(0, need.shop - shop) + Math.max(0, need.site - site);
    return {
      kw,
      mon,
      ...need,
      need: need.shop + need.site,
      gap: pool.length - need.shop - need.site,
      from_flex: Math.min(lacking, unassigned + free),
      short: lacking > unassigned + free,
      shop_short: need.shop > shop,
      site_short: need.site > site,
    };
  });

  const labelOf = (pid: number) => state.projects.find(({ id }) => id === pid)?.number ?? '';
  const names = { shop: say('atölye', 'Werkstatt', 'shop'), site: say('şantiye', 'Baustelle', 'site') };
  return {
    pool: { total: pool.length, shop, site, unassigned, free },
    weeks: rows,
    no_plan: own
      .flatMap(({ id, steel }) => {
        const areas = unplanned(steel).map(area => names[area]);
        return areas.length ? `${labelOf(id)} (${areas.join(', ')})` : [];
      })
      .join(' · '),
    double: pool.flatMap(person => {
      const teams = projects.flatMap(({ id, heads }) => {
        const area = memberIn(person, id)?.area;
        return area === undefined
          ? []
          : { id, area, isNeeded: (k: string) => heads(area || 'shop', k) + heads(area || 'site', k) > 0 };
      });
      const clashes = weeks.filter(({ k }) => teams.filter(({ isNeeded }) => isNeeded(k)).length > 1);
      if (!clashes.length) return [];
      return {
        name: person.name,
        projects: teams.map(({ id, area }) => ({ label: labelOf(id), area })),
        weeks: clashes.map(({ kw }) => kw),
      };
    }),
  };
}
