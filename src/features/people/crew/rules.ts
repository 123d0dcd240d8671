/*
 * Turns a crew reply into filtered rows, certificate columns, cells and sheet tables. crewRows
 * narrows the members by area and words, withState narrows a list by certificate state, and
 * certColumns settles the codes that certCell looks up for each member. The sheet builders use the
 * same name and cell helpers. Nothing is kept between calls, and the reply stays as it was, since
 * the sorts run on fresh arrays. A required certificate that has expired counts as short for the
 * 'req' filter, but not as lacking.
 */
import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { compareNatural, foldTr } from '@/core/order';
import { t } from '@/core/texts';
import type { Certificate } from '@/shared/forms/team/records';
import type { CrewMember, CrewReply, CrewRequirement } from './records';

export type AreaFilter = '' | 'shop' | 'site';
export type StateFilter = '' | 'req' | 'exp' | 'soon';

export const typeName = ({ cert_types }: CrewReply, code: string) =>
  cert_types.find(type => type.code === code)?.name || code;

/**
 * Null, empty and any other value read as both areas.
 */
export const areaName = (area?: string | null) =>
  area === 'shop' ? t('Atölye') : area === 'site' ? t('Şantiye') : t('İkisi de');

const OWN: Record<string, string> = { tavik_tr: 'TAVIK Türkiye', tavik_de: 'TAVIK Deutschland' };

export function employerName({ companies }: CrewReply, { employer, employer_name }: CrewMember): string {
  if (employer === 'sub') return employer_name || t('Taşeron');
  // The reply's own name wins, then the built-in one, then the bare code. `||` lets an empty name
  // in the reply fall through as well.
  return companies?.[employer ?? ''] || (OWN[employer ?? ''] ?? employer ?? '');
}

/** What he doesn't hold at all: one that has run out says so itself. */
export const lacking = ({ req_missing, certs }: CrewMember) =>
  req_missing.filter(code => !certs.some(({ cert_code }) => cert_code === code));

/**
 * Empty on either side passes: no filter is set, or the member belongs to both areas.
 */
export const worksIn = ({ area }: CrewMember, wanted: AreaFilter) => !wanted || !area || area === wanted;

/** Found by words in any order, and ordered by trade; who has none stands last. */
export function crewRows(crew: CrewReply, area: AreaFilter, typed: string): CrewMember[] {
  // Dropping the empty pieces makes ' ' a search without words, which everybody passes. Both the
  // words and the text are folded, or they wouldn't compare.
  const words = typed.split(' ').filter(Boolean).map(foldTr);
  const textOf = (member: CrewMember) =>
    foldTr(
      [
        member.name,
        member.trade_name,
        employerName(crew, member),
        ...member.certs.map(({ cert_code }) => typeName(crew, cert_code)),
      ].join(' '),
    );
  // The first sort key is 0 with a trade and 1 without, which puts those without last; trade and
  // then name decide the rest. `filter` has made a new array, so sorting leaves `crew.members` in
  // its order.
  return crew.members
    .filter(member => worksIn(member, area) && words.every(word => textOf(member).includes(word)))
    .sort(
      (a, b) =>
        Number(!a.trade_name) - Number(!b.trade_name) ||
        compareNatural(a.trade_name ?? '', b.trade_name ?? '') ||
        compareNatural(a.name, b.name),
    );
}

/** Also one that he does hold, but that has run out. */
const isShort = ({ req_missing, certs }: CrewMember) =>
  req_missing.some(code => !certs.some(({ cert_code, state }) => cert_code === code && state !== 'expired'));

const holds = ({ certs }: CrewMember, state: string) => certs.some(cert => cert.state === state);

export function withState(rows: readonly CrewMember[], state: StateFilter) {
  // The Record type demands a test for each StateFilter. 'req' takes isShort and not lacking, so
  // that a required certificate that has expired is found too.
  const isLeft: Record<StateFilter, (member: CrewMember) => boolean> = {
    '': () => true,
    req: isShort,
    exp: member => holds(member, 'expired'),
    soon: member => holds(member, 'soon'),
  };
  return rows.filter(isLeft[state]);
}

/** How many certificates are in this state, all people together. */
export const certsIn = ({ members }: CrewReply, state: string) =>
  sum(members, ({ certs }) => certs.filter(cert => cert.state === state).length);

export type CertColumn = { code: string; name: string; isRequired: boolean };

/** Of the whole crew, whoever is shown; what the project asks for stands first. */
export function certColumns(crew: CrewReply): CertColumn[] {
  const required = new Set(crew.requirements.map(({ cert_code }) => cert_code));
  // A required code gets its column even when nobody holds it, and a held one even when it isn't
  // required. The Set keeps one of each.
  const codes = new Set([...required, ...crew.members.flatMap(({ certs }) => certs.map(({ cert_code }) => cert_code))]);
  const place = (code: string) => {
    const at = crew.cert_types.findIndex(type => type.code === code);
    // A code that isn't among the types goes behind all known ones: with three types it gets 3,
    // after 0 to 2.
    return at < 0 ? crew.cert_types.length : at;
  };
  const names = [...codes].map(code => typeName(crew, code));
  /** Of two types with one name, the code tells which is which. */
  const nameOf = (code: string) => {
    const name = typeName(crew, code);
    // `names` has one entry per column, so a count above 1 means that two columns share the name.
    // A type of the same name without a column adds no code.
    return names.filter(each => each === name).length > 1 ? `${name} (${code})` : name;
  };
  return [...codes]
    .map(code => ({ code, name: nameOf(code), isRequired: required.has(code) }))
    .sort((a, b) => Number(b.isRequired) - Number(a.isRequired) || place(a.code) - place(b.code));
}

export type CertCell = { state: 'ok' | 'soon' | 'expired' | 'missing' | ''; label: string; date: string };

const STATES = { ok: () => t('geçerli'), soon: () => t('yakında bitiyor'), expired: () => t('SÜRESİ GEÇMİŞ') };

/**
 * Whatever isn't 'expired' or 'soon' reads as 'ok', so the lookup in STATES finds a label for each
 * result.
 */
const stateOf = ({ state }: Certificate) => (state === 'expired' || state === 'soon' ? state : 'ok');

/**
 * A held certificate is looked at before `req_missing`: a required one that has expired is in
 * both, and shows as 'expired' with its date instead of 'missing'.
 */
export function certCell(member: CrewMember, code: string): CertCell {
  const cert = member.certs.find(({ cert_code }) => cert_code === code);
  if (cert) {
    const state = stateOf(cert);
    return { state, label: STATES[state](), date: fmtD(cert.valid_until) };
  }
  return member.req_missing.includes(code)
    ? { state: 'missing', label: t('EKSİK (şart)'), date: '' }
    : { state: '', label: '—', date: '' };
}

/** All people in the area, or at least so many of them. */
export const neededOf = ({ scope, in_area, min_count }: CrewRequirement) =>
  scope === 'all' ? toNumber(in_area) : Math.max(1, toNumber(min_count));

type Cells = (string | number)[];

function cellText({ state, label, date }: CertCell): string {
  // The empty state gives '' here, which keeps the dash of the page out of the sheet. A valid
  // certificate without a date shows its label, as the cell would otherwise look like none.
  if (!date) return state && label;
  // A valid one shows just its date; an expired one reads like '03.05.2030 ABGELAUFEN'.
  return state === 'expired' ? `${date} ${label}` : state === 'soon' ? `${date} (${label})` : date;
}

/** The matrix as a sheet. */
export function certSheet(rows: readonly CrewMember[], columns: readonly CertColumn[]): Cells[] {
  const head = [t('Ad Soyad'), t('Meslek'), t('Alan')];
  return [
    [...head, ...columns.map(({ name, isRequired }) => `${name}${isRequired ? ' *' : ''}`)],
    ...rows.map(member => [
      member.name,
      member.trade_name ?? '',
      areaName(member.area),
      ...columns.map(({ code }) => cellText(certCell(member, code))),
    ]),
  ];
}

/** The people as a sheet. */
export function workerSheet(crew: CrewReply, rows: readonly CrewMember[]): Cells[] {
  const held = ({ certs }: CrewMember) =>
    certs.map(cert => {
      const date = cert.valid_until ? ` (${fmtD(cert.valid_until)})` : '';
      // Only expiry is spelled out; one that runs out soon looks like a valid one with its date.
      return `${typeName(crew, cert.cert_code)}${date}${stateOf(cert) === 'expired' ? ` ${t('SÜRESİ GEÇMİŞ')}` : ''}`;
    });
  return [
    [t('Ad Soyad'), t('Meslek'), t('İşveren'), t('Alan'), t('Sertifikalar'), t('EKSİK (şart)'), t('Saat (proje)')],
    ...rows.map(member => [
      member.name,
      member.trade_name ?? '',
      employerName(crew, member),
      areaName(member.area),
      held(member).join(', '),
      lacking(member)
        .map(code => typeName(crew, code))
        .join(', '),
      toNumber(member.hours),
    ]),
  ];
}
