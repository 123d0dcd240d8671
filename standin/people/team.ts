import type { Context } from 'hono';
import type { Candidates, TeamCertificate, TeamData } from '@/features/people/team/records';
import type { Area } from '@/steel/records';
import { days } from '../daily/days';
import { today } from '../days';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import { allPurchases } from '../purchasing/purchases';
import { firmsOf } from '../setup/companies';
import { sum } from '../sum';
import { COMPANIES } from '../users/companies';
import { absencesOf } from './absences';
import { areasOf, assign, BOTH, mayAssign } from './assigning';
import { mayRequest } from './certGaps';
import { requestOf } from './certRequests';
import { certTypesIn } from './certTypes';
import { certOf, join, leave, memberIn, people, personWith, validity } from './people';
import { may, poolRights } from './pool/rights';
import { type Person, type Trade, tradeIn, trades } from './records';
import { addRequirement, dropRequirement, requirements, standingOf } from './requirements';

const certsOf = ({ certs }: Person): TeamCertificate[] =>
  certs.map(cert => ({
    code: cert.cert_code,
    state: validity(cert),
    until: cert.valid_until ?? '',
    ok: !!cert.verified_at,
  }));

/** How far the purchase of a certificate is. */
const PURCHASE: Record<string, string> = {
  req: 'approval',
  quote: 'approval',
  appr: 'purchase',
  ord: 'applied',
  recv: 'arrived',
};

const companyOf = ({ employer, employer_name }: Person) => employer_name ?? COMPANIES[employer] ?? employer;

function teamOf(c: Context<Env>): TeamData {
  const { state, user } = c.var;
  const pid = projectId(c);
  const booked = days(state, pid);
  const hours = ({ worker_id }: Person, area?: Area) =>
    sum(booked, day => (!area || day.area === area) && (day.worker_hours[worker_id] ?? 0));
  may(c, 'read');
  const pool = poolRights(user);
  const areas = areasOf(c.var, pid);
  const members = people(state).filter(person => memberIn(person, pid));
  const asked = requirements(state, pid);
  const bought = new Map(allPurchases(state).map(({ id, st }) => [id, PURCHASE[st] ?? 'open']));
  const codes = [
    ...new Set([
      ...asked.map(({ cert_code }) => cert_code),
      ...members.flatMap(({ certs }) => certs.map(({ cert_code }) => cert_code)),
    ]),
  ];
  return {
    members: members.map(person => ({
      worker_id: person.worker_id,
      person_id: person.person_id,
      name: person.name,
      company: companyOf(person),
      sub: person.employer === 'sub',
      trade_name: person.trade && tradeIn(user.lang, person.trade),
      area: memberIn(person, pid)?.area,
      abs: absencesOf(state, person.person_id, today()).map(({ kind }) => ({ kind }))[0],
      certs: certsOf(person),
      h_shop: hours(person, 'shop'),
      h_site: hours(person, 'site'),
    })),
    passive: people(state).flatMap(person => {
      const place = person.teams.find(each => each.pid === pid && each.removed_at);
      if (!place) return [];
      const { worker_id, name, trade } = person;
      const { area, removed_at, removed_by } = place;
      return {
        worker_id,
        name,
        company: companyOf(person),
        trade_name: tradeIn(user.lang, trade),
        area,
        hours: hours(person),
        removed_at,
        removed_by,
      };
    }),
    requirements: asked.map(requirement => {
      const { crew, holders, missing, isMet } = standingOf(state, pid, requirement);
      const { cert_code, area, scope, min, source } = requirement;
      return {
        cert_code,
        area,
        scope,
        min,
        source,
        trade: requirement.trades.join(','),
        holders: holders.length,
        in_area: crew.length,
        ok: isMet,
        missing: missing.map(person => ({
          person_id: person.person_id,
          name: person.name,
          expired: !!certOf(person, cert_code),
        })),
      };
    }),
    requests: Object.fromEntries(
      members.flatMap(({ person_id }) =>
        codes.flatMap(code => {
          const request = requestOf(state, person_id, code);
          return request ? [[`${person_id}:${code}`, bought.get(request.purchase ?? 0) ?? 'sub']] : [];
        }),
      ),
    ),
    cert_types: certTypesIn(state, user.lang).map(({ code, name, off }) => ({ code, name, off })),
    trades: trades(state).map(code => ({ code, name: tradeIn(user.lang, code) })),
    can: { areas, pdf: true, request: mayRequest(c, pid), req: areas.length === 2, pool: pool.read },
  };
}

/** Changes the team, where the user leads all areas concerned. */
async function changing(
  c: Context<Env>,
  areas: (area: string | null | undefined, sent: { area?: string }) => readonly string[],
) {
  const pid = projectId(c);
  const sent = await c.req.json();
  const person = sent.worker_id ? personWith(c.var.state, sent.worker_id) : undefined;
  const before = person?.teams.find(each => each.pid === pid)?.area;
  const own: readonly string[] = areasOf(c.var, pid);
  if (!own.length || !areas(before, sent).every(area => own.includes(area))) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state: c.var.state, user: c.var.user, pid, sent, person: person as Person };
}

const wholeArea = (area?: string | null) => (area && area !== 'both' ? [area] : BOTH);

/** The areas that somebody leaves when he is moved. */
const leftBehind = (before: string | null | undefined, { area }: { area?: string }) =>
  wholeArea(before).filter(each => !wholeArea(area).includes(each));

export const team: Actions = {
  get: teamOf,
  list(c): Candidates {
    may(c, 'read');
    const { state, user } = c.var;
    const pid = projectId(c);
    const { fab_sites, mont } = firmsOf(state, pid);
    return {
      people: people(state)
        .filter(({ left_at }) => !left_at)
        .map(person => ({
          id: person.person_id,
          name: person.name,
          company: companyOf(person),
          co: person.employer,
          sub: person.employer === 'sub',
          office: person.office,
          in: !!memberIn(person, pid),
          certs: certsOf(person),
          trade: person.trade,
          trade_name: person.trade && tradeIn(user.lang, person.trade),
        })),
      area_cos: { shop: fab_sites, site: [mont] },
    };
  },
  async assign(c) {
    const { person_ids, area } = await c.req.json<{ person_ids: number[]; area: Area | 'both' }>();
    const wanted = area === 'both' ? '' : area;
    mayAssign(c, wanted);
    const chosen = person_ids.map(id => personWith(c.var.state, id) ?? refuse('Bulunamadı.', 404));
    const done = assign(c, chosen, wanted);
    return { ...teamOf(c), ...done };
  },
  async set_area(c) {
    const { pid, sent, person } = await changing(c, leftBehind);
    join(person, pid, sent.area === 'both' ? '' : sent.area);
    return teamOf(c);
  },
  async remove(c) {
    const { pid, user, person } = await changing(c, wholeArea);
    leave(person, pid, user.name);
    return teamOf(c);
  },
  async restore(c) {
    const { pid, person } = await changing(c, wholeArea);
    assign(c, [person], person.teams.find(each => each.pid === pid)?.area ?? '');
    return teamOf(c);
  },
  async req_add(c) {
    const { state, pid, sent } = await changing(c, () => BOTH);
    const {
      cert_code,
      area,
      rule,
      n,
      trades: chosen,
    } = sent as { cert_code: string; area: Area; rule: string; n: string; trades: Trade[] };
    const done = addRequirement(state, pid, {
      cert_code,
      area,
      source: 'manual' as const,
      min: Number(n) || 1,
      scope: rule === 'min' ? ('min' as const) : ('all' as const),
      trades: rule === 'trade' ? chosen : [],
    });
    return { ...teamOf(c), replaced: done === 'replaced', merged: done === 'merged' };
  },
  async req_del(c) {
    const { state, pid, sent } = await changing(c, () => BOTH);
    dropRequirement(state, pid, sent.cert_code, sent.area);
    return teamOf(c);
  },
};
