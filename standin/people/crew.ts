import type { Context } from 'hono';
import type { CrewReply } from '@/features/people/crew/records';
import type { ReportModel } from '@/shared/report/records';
import { reportTable } from '@/shared/report/reportBody';
import { days } from '../daily/days';
import { today } from '../days';
import { type Env, projectId } from '../protocol';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { COMPANIES } from '../users/companies';
import { levelsOf } from '../users/rights';
import { speech } from '../words';
import { certTypesIn } from './certTypes';
import { memberIn, people, validity } from './people';
import { poolRights } from './pool/rights';
import { tradeIn } from './records';
import { requirements, standingOf } from './requirements';

/** Who is in the team of a project, with what each of them holds and lacks. */
export function crewReply(c: Context<Env>): CrewReply {
  const { state, user } = c.var;
  const pid = projectId(c);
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
        ...{ worker_id, person_id, name, employer, employer_name, area: place.area },
        trade_name: trade && tradeIn(user.lang, trade),
        certs: certs.map(({ cert_code, valid_until }) => ({
          ...{ cert_code, valid_until },
          state: validity({ cert_code, valid_until }),
        })),
        req_missing: [...new Set(missing.map(({ cert_code }) => cert_code))],
        hours: sum(booked, ({ worker_hours }) => worker_hours[worker_id] ?? 0),
      };
    }),
    cert_types: certTypesIn(state, user.lang).map(({ code, name }) => ({ code, name })),
    companies: COMPANIES,
    requirements: asked.map(({ cert_code, area, scope, min, crew, holders, isMet }) => ({
      ...{ cert_code, area, scope, min_count: min, in_area: crew.length, holders: holders.length, ok: isMet },
    })),
    gaps: asked.filter(({ isMet }) => !isMet).map(({ cert_code, area }) => ({ cert_code, area })),
    can_write: levelsOf(state, user).people === 'w',
    can_pool: !!poolRights(state, user).read,
  };
}

/** The same on paper. */
export function crewDoc(c: Context<Env>): ReportModel {
  const { members, cert_types } = crewReply(c);
  const { lang, date } = speech(c.var.user.lang);
  const text = (key: string) => textIn(lang, key);
  const nameOf = (code: string) => cert_types.find(type => type.code === code)?.name ?? code;
  return {
    lang,
    title: text('tm2.c_certs'),
    sub: date(today()),
    html: reportTable({
      columns: [
        { head: text('kur.ct.name') },
        { head: text('tm2.c_trade') },
        { head: text('tm2.c_certs'), width: '50%' },
      ],
      rows: members.map(({ name, trade_name, certs }) => [
        name,
        trade_name,
        certs
          .map(({ cert_code, valid_until }) => [nameOf(cert_code), date(valid_until ?? '')].join(' ').trim())
          .join(', '),
      ]),
    }),
  };
}
