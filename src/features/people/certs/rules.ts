import { toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { AuditRow, CertType, Holder, Register, Requirement } from './records';

export type Filter = '' | 'due' | 'pend';

/** Without what stands in parentheses at its end. */
export const shortType = (types: readonly CertType[], code: string) => {
  const name = types.find(type => type.code === code)?.name || code;
  return name.replace(/\s*\(.*\)$/, '') || name;
};

export const areaText = (area?: string | null) => (area ? wt(`cg.area.${area}`) : '');

export const fieldNames = (codes: readonly string[]) => codes.map(code => wt(`cg.f.${code}`)).join(', ');

export const jobOf = ({ trade, company }: Pick<Holder, 'trade' | 'company'>) => dotted(trade, company);

type Found = { holder: Holder; text: string };

/** What the search goes through, made ready once for each reply. */
export const searchable = (people: readonly Holder[]): Found[] =>
  people.map(holder => ({ holder, text: foldTr([holder.name, holder.trade, holder.company].join(' ')) }));

export function registerRows(people: readonly Found[], filter: Filter, search: string): Holder[] {
  const wanted = foldTr(search).trim();
  return people
    .filter(({ holder: { certs, missing }, text }) => {
      const isDue = missing.length > 0 || certs.some(({ state }) => state !== 'ok');
      const isPending = certs.some(({ verified }) => !verified);
      return (!filter || (filter === 'due' ? isDue : isPending)) && text.includes(wanted);
    })
    .map(({ holder }) => holder);
}

const URGENCY = ['ok', 'soon', 'expired'];

export const byState = ({ certs }: Holder) =>
  [...certs].sort((a, b) => URGENCY.indexOf(b.state) - URGENCY.indexOf(a.state));

export const missingCodes = ({ missing }: Holder) => [...new Set(missing.map(({ code }) => code))];

/** How many have it, and how many need it. */
export const filled = ({ scope, holders, in_area, min_count }: Requirement) =>
  `${toNumber(holders)}/${toNumber(scope === 'all' ? in_area : min_count)}`;

export const holderIn = ({ people }: Register, id: number) => people.find(holder => holder.id === id);

export const heldIn = (register: Register, id: number, code: string) =>
  holderIn(register, id)?.certs.find(({ cert_code }) => cert_code === code);

/** Who drives, lifts or joins needs these; all others are about safety. */
const OPERATOR = ['welder', 'bolting', 'mobile_crane', 'tower_crane', 'manitou', 'platform', 'forklift', 'slinger'];

export type Group = '' | 'hse' | 'op';

export type GapKind = '' | 'gap' | 'due';

const KINDS: Record<Exclude<GapKind, ''>, string[]> = {
  gap: ['missing', 'short', 'expired'],
  due: ['expired', 'soon'],
};

export const auditRows = (rows: readonly AuditRow[], group: Group, kind: GapKind) =>
  rows.filter(
    row =>
      (!group || OPERATOR.includes(row.cert_code) === (group === 'op')) && (!kind || KINDS[kind].includes(row.kind)),
  );
