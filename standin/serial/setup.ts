import { isDeepStrictEqual } from 'node:util';
import type { Context } from 'hono';
import type { RespRole, SeriesSetup } from '@/features/serial/base/records';
import { type Env, refuse } from '../protocol';
import type { Account, State } from '../state';
import { companies } from '../users/companies';
import type { RoleKey } from '../users/records';
import { roleName, roleOf } from '../users/roles';
import { say, type Words } from '../words';
import { WORKSHOPS, workshopOf } from './places';
import type { Series } from './records';
import { isOpen } from './requests';
import { allSeries } from './series';
import { manage, type Visitor } from './visit';

const ROLES: Record<RespRole, RoleKey[]> = {
  shop: ['fabrication_lead'],
  pm: ['project_manager', 'management'],
  ka: ['quality_manager', 'quality_inspector'],
};

const isInUse = ({ status }: Account) => !status;

/** Who may answer for a series. */
const candidates = (state: State, role: RespRole) =>
  state.users.filter(user => isInUse(user) && ROLES[role].includes(roleOf(user)));

/** Who does: in the workshop its leads, unless others were chosen by hand. */
function responsible({ state, series }: Visitor, role: RespRole) {
  if (role !== 'shop' || series.shop_manual) {
    return series.resp[role].flatMap(id => state.users.filter(each => each.id === id));
  }
  return candidates(state, role).filter(({ company }) => company === workshopOf(series).company);
}

export function setupOf(visitor: Visitor): SeriesSetup {
  const { state, user, series, standing } = visitor;
  const { shop_manual, log, requests } = series;
  const companyOf = ({ company }: Account) => companies(state).find(({ code }) => code === company)?.name;
  const byRole = <T>(of: (role: RespRole) => T) =>
    Object.fromEntries((Object.keys(ROLES) as RespRole[]).map(role => [role, of(role)]));
  return {
    level: standing === 'mgr' ? 'w' : 'r',
    mgr: standing === 'mgr',
    locations: placesIn(user.lang),
    resp: byRole(role =>
      responsible(visitor, role).map(each => {
        return { user_id: each.id, name: each.name, company: companyOf(each), active: isInUse(each) };
      }),
    ),
    people: byRole(role =>
      candidates(state, role).map(each => {
        const role_l = say(user.lang, roleName(state, each));
        return { id: each.id, name: each.name, company: companyOf(each), role_l };
      }),
    ),
    shop_manual,
    log: log.map(({ words, by, at }) => ({ text: say(user.lang, words), by, at })),
    open_req: requests.filter(isOpen).length,
  };
}

export const placesIn = (lang?: string) =>
  Object.entries(WORKSHOPS).map(([code, { name }]) => ({ code, name: say(lang, name) }));

type Info = Pick<Series, 'number' | 'name' | 'location' | 'description'>;

/** What the forms send, without blanks around it. No two series have the same number. */
export function checked(state: State, form: Partial<Info>, text: (key: string) => string, id?: number): Partial<Info> {
  const info = Object.fromEntries(Object.entries(form).map(([name, value]) => [name, String(value ?? '').trim()]));
  if (info.name === '') refuse(text('p5.ser.err.name'));
  if (info.location && !WORKSHOPS[info.location]) refuse(text('p5.ser.err.product'));
  if (info.number && allSeries(state).some(each => each.id !== id && each.number === info.number)) {
    refuse(text('p5.ser.err.number'), 409);
  }
  return info;
}

/** `a=setup_info`, `a=number_save` */
export async function saveInfo(c: Context<Env>) {
  const { state, series, text, note } = manage(c);
  const { number, name, location, description } = await c.req.json<Partial<Info>>();
  const given = Object.entries({ number, name, location, description }).filter(([, value]) => value !== undefined);
  const next = { ...series, ...checked(state, Object.fromEntries(given), text, series.id) };
  if (isDeepStrictEqual(next, series)) return {};
  Object.assign(series, next);
  note(['Seri bilgileri değişti', 'Stammdaten geändert', 'Series data changed']);
  return {};
}

type Person = { role: RespRole; user_id: number };

/** From here on those of the workshop are no longer its place's. */
function choose(visitor: Visitor, role: RespRole, people: Account[], words: Words) {
  const { series, note } = visitor;
  series.resp[role] = people.map(({ id }) => id);
  if (role === 'shop') series.shop_manual = true;
  note(words);
  return {};
}

export async function addPerson(c: Context<Env>) {
  const visitor = manage(c);
  const { role, user_id } = await c.req.json<Person>();
  const person = candidates(visitor.state, role).find(({ id }) => id === user_id) ?? refuse('Bu kayıt artık yok.', 404);
  const people = responsible(visitor, role);
  if (people.includes(person)) return {};
  const { name } = person;
  return choose(
    visitor,
    role,
    [...people, person],
    [`${name} sorumlu oldu`, `${name} ist jetzt verantwortlich`, `${name} became responsible`],
  );
}

export async function removePerson(c: Context<Env>) {
  const visitor = manage(c);
  const { role, user_id } = await c.req.json<Person>();
  const people = responsible(visitor, role);
  const person = people.find(({ id }) => id === user_id);
  if (!person) return {};
  const { name } = person;
  return choose(
    visitor,
    role,
    people.filter(each => each !== person),
    [`${name} artık sorumlu değil`, `${name} ist nicht mehr verantwortlich`, `${name} is no longer responsible`],
  );
}

export function followPlace(c: Context<Env>) {
  const { series, note } = manage(c);
  if (!series.shop_manual) return {};
  Object.assign(series, { shop_manual: false });
  series.resp.shop = [];
  note(['Atölye sorumluları yeniden otomatik', 'Werkstattleitung wieder automatisch', 'Shop leads automatic again']);
  return {};
}

export async function saveRate(c: Context<Env>) {
  const { series, text, note } = manage(c);
  const { rate } = await c.req.json<{ rate: number | null }>();
  if (rate !== null && !(rate >= 0)) refuse(text('p5.ser.err.rate'));
  if (series.rate === (rate || null)) return {};
  series.rate = rate || null;
  note(['Saat ücreti değişti', 'Stundensatz geändert', 'Hourly rate changed']);
  return {};
}

export function closeSeries(c: Context<Env>) {
  const { series, note } = manage(c);
  if (series.status === 'closed') return {};
  series.status = 'closed';
  note(['Seri kapatıldı', 'Serie geschlossen', 'Series closed']);
  return {};
}
