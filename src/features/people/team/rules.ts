import { toNumber } from '@/core/figures';
import { lower } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { lang, t } from '@/core/texts';
import { GROUP_COMPANIES, groupCompany } from '@/shared/rich/companies';
import type {
  Candidate,
  Candidates,
  TeamArea,
  TeamCertificate,
  TeamData,
  TeamPerson,
  TeamRequirement,
} from './records';

export type AreaChoice = TeamArea | 'both';

/** A certificate of this type for these people. */
export type Wanted = {
  code: string;
  people: { person_id: number; name: string }[];
  /** How many are missing, where not everybody needs one. */
  short?: string;
};

export const teamArea = (area?: string | null) => (area || 'both') as AreaChoice;

export const areaName = (area?: string | null) => wt(`kur.area.${area === 'shop' || area === 'site' ? area : 'both'}`);

/** Within a sentence, where German nouns keep their capital. */
export const areaInText = (area?: string | null) => (lang() === 'de' ? areaName(area) : lower(areaName(area)));

/** Who leads one area can't take away from the other. */
export const teamCanRemove = (areas: readonly string[], area?: string | null) =>
  areas.length === 2 || (!!area && areas.includes(area));

/** Who leads one area may also take its people into both. */
export const teamCanMove = (areas: readonly string[], area?: string | null) =>
  areas.length > 0 && (!area || teamCanRemove(areas, area));

/** Where somebody is once he has been assigned: who leads one area takes nobody out of the other. */
export const placeAfter = (areas: readonly string[], before: AreaChoice | undefined, wanted: AreaChoice): AreaChoice =>
  areas.length === 1 && before && before !== wanted ? 'both' : wanted;

/** What becomes of the place that he has. */
export function placeWarning(before: AreaChoice | undefined, after: AreaChoice): string | false {
  const [left] = before === after || after === 'both' ? [] : [after === 'shop' ? 'site' : 'shop'];
  if (before && left) return t('{a} ekibinden ayrılır', { a: areaInText(left) });
  return before !== after && !!before && t('{a} ekibinde de kalır', { a: areaInText(before) });
}

export const typeName = ({ cert_types }: Pick<TeamData, 'cert_types'>, code: string) =>
  cert_types.find(type => type.code === code)?.name ?? code;

export const companyName = ({ company }: { company?: string | null }) =>
  company === 'sub' ? wt('tm2.sub') : (company ?? '');

/** What has run out, and then what soon will. */
export function teamExpiry(members: readonly TeamPerson[]): { m: TeamPerson; c: TeamCertificate }[] {
  const all = members.flatMap(m => m.certs.filter(({ state }) => state !== 'ok').map(c => ({ m, c })));
  return [...all.filter(({ c }) => c.state === 'expired'), ...all.filter(({ c }) => c.state !== 'expired')];
}

type CandidateFilter = { trade: string; onlyNew: boolean; office: boolean; picked: readonly number[] };

/** Whoever is picked stays in view. */
export const teamFilter = (people: readonly Candidate[], { trade, onlyNew, office, picked }: CandidateFilter) =>
  people.filter(
    person =>
      picked.includes(person.id) ||
      ((office || !person.office) && (!onlyNew || !person.in) && (!trade || person.trade === trade)),
  );

/** What speaks against taking somebody into an area. */
export function teamWarnings(
  { certs, co, sub, office }: Candidate,
  area: AreaChoice,
  area_cos: Candidates['area_cos'],
  nameOf: (code: string) => string,
): string[] {
  const expired = certs.filter(({ state }) => state === 'expired').map(({ code }) => nameOf(code));
  const areas = area === 'both' ? ['shop', 'site'] : [area];
  const strange = areas.filter(each => {
    const here = area_cos[each] ?? [];
    return !sub && here.length > 0 && !!co && co in GROUP_COMPANIES && !here.includes(co);
  });
  return [
    ...(expired.length ? [wt('tm2.w_expired', { c: expired.join(', ') })] : []),
    ...strange.map(each =>
      wt('tm2.w_company', {
        c: groupCompany(co),
        a: areaInText(each),
        o: (area_cos[each] ?? []).map(groupCompany).join(', '),
      }),
    ),
    ...(office ? [wt('tm2.w_office')] : []),
  ];
}

/** How far his request is, if there is one. */
export const requestOf = ({ requests }: Pick<TeamData, 'requests'>, person: number, code: string) =>
  requests[`${person}:${code}`];

export function ruleText({ trades }: Pick<TeamData, 'trades'>, { trade, scope, min }: TeamRequirement): string {
  const codes = (trade ?? '').split(',').filter(code => code.trim());
  if (!codes.length) return wt(scope === 'all' ? 'tm2.rule_all' : 'tm2.rule_min', { n: min });
  const names = codes.map(code => trades.find(each => each.code === code.trim())?.name ?? code.trim());
  return wt('tm2.rule_trade', { t: names.join(', ') });
}

/** How many more must hold it. */
export const shortfall = ({ scope, missing, min, holders }: TeamRequirement) =>
  scope === 'all' ? missing.length : Math.max(1, toNumber(min) - toNumber(holders));
