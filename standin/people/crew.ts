import type { Context } from 'hono';
import type { CrewReply } from '@/features/people/crew/records';
import type { ReportModel } from '@/shared/report/records';
import { reportTable } from '@/shared/report/reportBody';
import { days } from '../daily/days';
import { today } from '../days';
import { type Env, projectId, refuse } from '../protocol';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { COMPANIES } from '../users/companies';
import { speech } from '../words';
import { areasOf } from './assigning';
import { certTypesIn } from './certTypes';
import { memberIn, people, validity } from './people';
import { poolRights } from './pool/rights';
import { tradeIn } from './records';
import { requirements, standingOf } from './requirements';

/** Who is in the team of a project, with what each of them holds and lacks. */
export function crewReply(c: Context<Env>): CrewReply {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { read } = poolRights(user);
  if (!read) refuse('Bu işlem için yetkiniz yok.', 403);
  const asked = requirements(state, pid).map(requirement => ({
    ...requirement,
    ...standingOf(state, pid, requirement),
  }));
  const booked = days(state, pid);
  return {
    members: people(state).flatMap(person => {
      const place = memberIn(person, pid);
      if (!place) return [];
      const { worker_id, person_id, name, trade, employer, employer_name, certs } = person;
      // Of those who needn't all have it nobody lacks it.
      const missing = asked.filter(({ scope, missing: own }) => scope === 'all' && own.includes(person));
      return {
        worker_id,
        person_id,
        name,
        employer,
        employer_name,
        area: place.area,
        trade_name: trade && tradeIn(user.lang, trade),
        certs: certs.map(({ cert_code, valid_until }) => ({
          cert_code,
          valid_until,
          state: validity({ cert_code, valid_until }),
        })),
        req_missing: [...new Set(missing.map(({ cert_code }) => cert_code))],
        hours: sum(booked, ({ worker_hours }) => worker_hours[worker_id] ?? 0),
      };
    }),
    cert_types: certTypesIn(state, user.lang).map(({ code, name }) => ({ code, name })),
    companies: COMPANIES,
    requirements: asked.map(({ cert_code, area, scope, min, crew, holders, isMet }) => ({
      cert_code,
      area,
      scope,
      min_count: min,
      in_area: crew.length,
      holders: holders.length,
      ok: isMet,
    })),
    gaps: asked.filter(({ isMet }) => !isMet).map(({ cert_code, area }) => ({ cert_code, area })),
    can_write: areasOf(c.var, pid).length > 0,
    can_pool: read,
  };
}

/** The same on paper. */
export function crewDoc(c: Context<Env>): ReportModel {
  const { members, cert_types } = crewReply(c);
  const { state, user } = c.var;
  const { lang, date, say } = speech(user.lang);
  const text = (key: string) => textIn(lang, key);
  const { number, name } = state.projects.find(({ id }) => id === projectId(c)) ?? {};
  const nameOf = (code: string) => cert_types.find(type => type.code === code)?.name ?? code;
  const marks: Record<string, string> = { expired: say('süresi geçmiş', 'abgelaufen', 'expired') };
  const areas: Record<string, string> = {
    shop: say('Atölye', 'Werkstatt', 'Shop'),
    site: say('Şantiye', 'Baustelle', 'Site'),
  };
  return {
    lang,
    title: text('tm2.c_certs'),
    sub: [number, name, date(today())].filter(Boolean).join(' · '),
    html: reportTable({
      columns: [
        { head: text('kur.ct.name') },
        { head: text('tm2.c_trade') },
        { head: text('tm2.c_area') },
        { head: text('tm2.c_certs'), width: '45%' },
      ],
      rows: members.map(({ name, trade_name, area, certs, req_missing }) => [
        name,
        trade_name,
        areas[area ?? ''] ?? say('İkisi de', 'Beide', 'Both'),
        [
          ...certs.map(({ cert_code, valid_until, state = '' }) =>
            [nameOf(cert_code), date(valid_until ?? ''), marks[state]].filter(Boolean).join(' '),
          ),
          ...req_missing
            .filter(code => !certs.some(({ cert_code }) => cert_code === code))
            .map(code => `${nameOf(code)}: ${say('eksik', 'fehlt', 'missing')}`),
        ].join(', '),
      ]),
    }),
  };
}
