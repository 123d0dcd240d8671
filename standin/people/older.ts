import type { Context } from 'hono';
import type { AbsenceList, PeopleList, PeoplePerson, PersonCert, TeamReply } from '@/parked/people/records';
import type { PersonForm } from '@/parked/people/rules';
import type { Area } from '@/steel/records';
import { today } from '../days';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import { companies } from '../users/companies';
import { type Absence, absences } from './absences';
import { assign, mayAssign } from './assigning';
import { certTypesIn } from './certTypes';
import { crewReply } from './crew';
import { applyMissing, certOf, join, leave, memberIn, people, personWith, validity } from './people';
import { hoursOf, leaveCompany, personOf, savePerson } from './pool/changes';
import { allowed, may, poolRights } from './pool/rights';
import { addTrade, type Person, type Trade, tradeIn, trades } from './records';
import { requirements, standingOf } from './requirements';

const certsOf = ({ certs }: Person): PersonCert[] => certs.map(cert => ({ ...cert, state: validity(cert) }));

const typesOf = ({ var: { state, user } }: Context<Env>) => certTypesIn(state, user.lang);

function shownPerson({ var: { state, user } }: Context<Env>, person: Person): PeoplePerson {
  const { person_id: id, name, employer, employer_name, trade, phone, email, note, left_at, teams } = person;
  const { birth_date = '', birth_place = '', passport_no = '' } = person;
  return {
    id,
    full_name: name,
    employer,
    employer_name,
    trade,
    phone,
    email,
    note,
    active: !left_at,
    trade_name: tradeIn(user.lang, trade),
    sub_of: companies(state).find(company => company.name === employer_name)?.sub_of,
    ...(poolRights(user).pool && { birth_date, birth_place, passport_no }),
    user_id: state.users.find(account => account.person === id)?.id,
    apply_missing: applyMissing(person),
    certs: certsOf(person),
    projects: teams.flatMap(({ pid, area, removed_at }) => {
      const project = !removed_at && state.projects.find(each => each.id === pid);
      return project ? [{ id: pid, number: project.number, name: project.name, area }] : [];
    }),
  };
}

const shownPeople = (c: Context<Env>) => people(c.var.state).map(person => shownPerson(c, person));

const shownTrades = ({ var: { state, user } }: Context<Env>) =>
  trades(state).map(code => ({ code, name: tradeIn(user.lang, code) }));

/** A subcontractor works for one company of the group, with all of his people. */
function setSubOf({ var: { state } }: Context<Env>, name: string, sub_of: string) {
  const known = companies(state).find(company => company.name === name);
  if (known) known.sub_of = sub_of;
  else if (sub_of) {
    const code = `own_${companies(state).length + 1}`;
    companies(state).push({ code, name, legal_name: '', address: '', kind: 'partner', sub_of });
  }
}

/** Absences have no number of their own. */
const numbers = new WeakMap<Absence, number>();
let last = 0;

function numberOf(absence: Absence) {
  const number = numbers.get(absence) ?? ++last;
  numbers.set(absence, number);
  return number;
}

/** More of everybody than the lists of the crew need. */
function shownTeam(c: Context<Env>): TeamReply {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { members, ...crew } = crewReply(c);
  return {
    ...crew,
    members: members.flatMap(member => {
      const person = personWith(state, member.worker_id);
      if (!person) return [];
      const { phone } = person;
      return { ...member, linked: true, phone, apply_missing: applyMissing(person), certs: certsOf(person) };
    }),
    requirements: requirements(state, pid).map((requirement, place) => ({
      ...(crew.requirements[place] as (typeof crew.requirements)[0]),
      missing: standingOf(state, pid, requirement).missing.map(person => ({
        name: person.name,
        expired: !!certOf(person, requirement.cert_code),
      })),
    })),
    cert_types: typesOf(c),
    can_verify: !!poolRights(user).verify,
  };
}

type OfTeam = { worker_id: string; area: '' | Area };

async function memberOf(c: Context<Env>) {
  const { worker_id, area } = await c.req.json<OfTeam>();
  const person = personOf(c, worker_id);
  mayAssign(c, (memberIn(person, projectId(c)) ?? refuse('Bulunamadı.', 404)).area);
  return { person, area };
}

/** The people as `/api/people.php` gives them. */
export const peopleActions: Actions = {
  list(c): PeopleList {
    may(c, 'read');
    const { pool, verify, account } = poolRights(c.var.user);
    return {
      people: shownPeople(c),
      trades: shownTrades(c),
      cert_types: typesOf(c),
      can_write: !!pool,
      can_add_trade: !!pool,
      can_verify: !!verify,
      is_admin: !!account,
    };
  },
  async save(c) {
    const body = await allowed<PersonForm & { id: number }>(c, 'pool');
    const { active, employer, employer_name, sub_of, trade, ...said } = body;
    const isSub = employer === 'sub';
    const company = isSub ? `sub:${employer_name}` : employer;
    const person = savePerson(c, { ...said, company, trade: trade as Trade });
    if (isSub && employer_name) setSubOf(c, employer_name, sub_of);
    if (active) person.left_at = undefined;
    else if (!person.left_at) leaveCompany(c, person);
    return { person: shownPerson(c, person) };
  },
  async trade_add(c) {
    const { name_tr, name_de } = await allowed<{ name_tr: string; name_de: string }>(c, 'pool');
    const code = addTrade(c.var.state, [name_tr, name_de || name_tr, name_de || name_tr]);
    return { code, trades: shownTrades(c) };
  },
  /** Whoever has booked hours stays. */
  async person_delete(c) {
    const { state } = c.var;
    const person = personOf(c, (await allowed<{ id: number }>(c, 'leave')).id);
    if (hoursOf(state, person).length) refuse('Geçersiz durum.', 409);
    people(state).splice(people(state).indexOf(person), 1);
    return { people: shownPeople(c) };
  },
  async leave(c) {
    const { id, date } = await allowed<{ id: number; date: string }>(c, 'leave');
    const person = personOf(c, id);
    leaveCompany(c, person);
    person.left_at = date || today();
    return { people: shownPeople(c) };
  },
  absences(c): AbsenceList {
    may(c, 'read');
    const { state, user } = c.var;
    const { person_id } = personOf(c, c.req.query('person_id'));
    const own = absences(state).filter(absence => absence.person_id === person_id);
    return {
      absences: own.map(absence => {
        const { kind, from, to, note } = absence;
        return { id: numberOf(absence), kind, date_from: from, date_to: to, note };
      }),
      can_write: !!poolRights(user).pool,
    };
  },
  async absence_delete(c) {
    const { id } = await allowed<{ id: number }>(c, 'pool');
    const all = absences(c.var.state);
    const at = all.findIndex(absence => numbers.get(absence) === id);
    if (at < 0) refuse('Bulunamadı.', 404);
    all.splice(at, 1);
    return { ok: true };
  },
  team: shownTeam,
  async set_area(c) {
    const { person, area } = await memberOf(c);
    join(person, projectId(c), area);
    return shownTeam(c);
  },
  async unassign(c) {
    const { person } = await memberOf(c);
    leave(person, projectId(c), c.var.user.name);
    return shownTeam(c);
  },
  async assign(c) {
    const { person_ids, area } = await c.req.json<{ person_ids: number[]; area: '' | Area }>();
    mayAssign(c, area);
    const done = assign(
      c,
      person_ids.map(id => personOf(c, id)),
      area,
    );
    return { ...shownTeam(c), ...done };
  },
};
