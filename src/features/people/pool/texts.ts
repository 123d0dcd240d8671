import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { groupCompany } from '@/shared/rich/companies';
import type { Absence, EmployerCompany, Person, PoolList } from '../model/records';
import { poolCompany, poolCompanyKey } from '../model/rules';

/** Whether a company is of the group, or for which of its companies it works. */
export const kindLine = ({ kind, sub_of }: EmployerCompany) =>
  kind === 'sub' ? wt('pl.sub_of', { c: sub_of ? groupCompany(sub_of) : wt('pl.sub_of_none') }) : wt('pl.own');

export const tradeOptions = ({ trades }: PoolList): Option[] => [
  ['', '—'],
  ...trades.map(({ code, name }): Option => [code, name]),
];

/** With the company that the person works for, though nobody may have entered it. */
export function companyOptions(list: PoolList, person?: Person): Option[] {
  const own = person && poolCompanyKey(person);
  const isListed = own === undefined || list.companies.some(({ key }) => key === own);
  const all = isListed ? list.companies : [poolCompany(list, own), ...list.companies];
  return all.map(company => [
    company.key,
    company.kind === 'sub' ? `${company.short} (${kindLine(company)})` : company.short || wt('pl.co_none'),
  ]);
}

export const absenceText = ({ kind, from, to }: Absence) =>
  dotted(wt(kind === 'sick' ? 'pl.sick' : 'pl.leave'), [...new Set([fmtD(from), fmtD(to)])].join(' – '));
