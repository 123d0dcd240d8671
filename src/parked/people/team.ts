import { compareNatural, lowerTr } from '@/core/order';
import type { wt } from '@/core/server/webDict';
import type { TeamMember, TeamRecord } from '@/shared/forms/team/records';

export type TeamHelpers = ReturnType<typeof teamHelpers>;

/** How a team's codes read on screen. */
export function teamHelpers({ cert_types, companies }: Omit<TeamRecord, 'members'>, T: typeof wt) {
  const typeNames = new Map(cert_types.map(({ code, name }) => [code, name]));
  return {
    typeName: (code: string) => typeNames.get(code) || code,
    areaLbl: (area: string | null | undefined) =>
      T(area === 'shop' || area === 'site' ? `common.${area}` : 'team.area_both'),
    empLbl({ employer, employer_name }: TeamMember) {
      if (!employer) return '';
      return (employer === 'sub' ? employer_name : companies[employer]) || T(`people.emp.${employer}`);
    },
    /** The required certificates that the member doesn't hold. */
    reqMissing: ({ req_missing = [], certs = [] }: TeamMember) =>
      req_missing.filter(code => !certs.some(cert => cert.cert_code === code)),
  };
}

/** The members of an area (empty for all) that every word of the search is found in, by trade and name. */
export function teamFilter<Member extends TeamMember>(
  { members }: Pick<TeamRecord<Member>, 'members'>,
  { empLbl, typeName }: TeamHelpers,
  area: string,
  query: string,
): Member[] {
  const words = lowerTr(query).split(' ').filter(Boolean);

  function isFound(member: Member) {
    const { name, trade_name, certs = [] } = member;
    const text = lowerTr(
      [name, trade_name ?? '', empLbl(member), ...certs.map(cert => typeName(cert.cert_code))].join(' '),
    );
    return words.every(word => text.includes(word));
  }

  return members
    .filter(member => (!area || !member.area || member.area === area) && isFound(member))
    .sort(
      (a, b) =>
        Number(!a.trade_name) - Number(!b.trade_name) ||
        compareNatural(a.trade_name ?? '', b.trade_name ?? '') ||
        compareNatural(a.name, b.name),
    );
}
