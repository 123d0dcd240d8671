import type { Context } from 'hono';
import { changedIn, log } from '../history/changes';
import { people } from '../people/people';
import { type Actions, type Env, refuse } from '../protocol';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { setProjects } from './access';
import { deleteAccount, openAccount, resetPassword, setStatus } from './accounts';
import { companies } from './companies';
import { rename } from './names';
import type { Absence, OwnLevel } from './records';
import { levelsOfRole, rightsOf, SECTIONS } from './rights';
import { roles, setRole } from './roles';
import { adminData, isLocked, isPrivileged, roleKeyOf } from './shown';

type Form = {
  full_name: string;
  birth_date: string;
  email: string;
  role: string;
  company: string;
  all: boolean;
  projects: number[];
  own?: Record<string, OwnLevel>;
};

type NewForm = Form & { username: string; password: string; lang: string; add_person: 0 | 1; person_id?: number };

const DECIDED = 'Bu kaydı bu arada başkası değiştirdi veya karara bağladı.';

/** Ends the request with one of the texts `usr.e_…`. */
export function fail(c: Context<Env>, fault: string): never {
  return refuse(textIn(c.var.user.lang, `usr.e_${fault}`));
}

export function need(c: Context<Env>, right: 'read' | 'write' | 'admin' | 'root') {
  if (!rightsOf(c.var.user)[right]) refuse('Bu işlem için yetkiniz yok.', 403);
}

const isActiveAdmin = ({ role, status }: Account) => role === 'admin' && !status;

const isLastAdmin = ({ users }: State, user: Account) =>
  isActiveAdmin(user) && users.filter(isActiveAdmin).length === 1;

async function asked<Body extends object>(c: Context<Env>) {
  const body = await c.req.json<Body & { id: number }>();
  const user = c.var.state.users.find(({ id }) => id === body.id);
  return { body, user: user ?? fail(c, 'gone') };
}

/** The account of the request, for whoever may change it. Nobody locks himself out. */
async function changeable<Body extends object>(c: Context<Env>, { own = false, takesAway = false } = {}) {
  need(c, 'write');
  const { body, user } = await asked<Body>(c);
  const { state, user: by } = c.var;
  if (isLocked(by, user)) fail(c, 'locked');
  if (takesAway && isLastAdmin(state, user)) fail(c, 'last_admin');
  if (!own && user === by) fail(c, 'self');
  return { body, user };
}

function check(c: Context<Env>, { full_name, email, role: key, company }: Form, user?: Account) {
  const { state, user: by } = c.var;
  if (!full_name?.trim()) fail(c, 'name');
  if (email?.trim() && !/^\S+@\S+\.\S+$/.test(email.trim())) fail(c, 'email');
  if (!companies(state).some(({ code }) => code === company)) fail(c, 'company');
  const role = roles(state).find(each => each.key === key) ?? fail(c, 'role_pick');
  if (user && roleKeyOf(user) === key) return;
  if (isPrivileged(role) && !rightsOf(by).admin) fail(c, 'role_give');
  if (user && role.base !== 'admin' && isLastAdmin(state, user)) fail(c, 'last_admin');
  if (user === by) fail(c, 'self');
}

const checkPassword = (c: Context<Env>, password: string) =>
  /^(?=.*\p{L})(?=.*\d).{8,}$/u.test(password) || refuse(textIn(c.var.user.lang, 'settings.pw_rule'));

function put(c: Context<Env>, user: Account, form: Form) {
  const { state, user: by } = c.var;
  const { birth_date, company, all, projects, role, own } = form;
  const before = levelsOfKey(state, roleKeyOf(user));
  const isOther = roleKeyOf(user) !== role;
  rename(state, user, form.full_name.trim());
  Object.assign(user, { email: form.email.trim(), birth_date, company });
  if (isOther) setRole(state, user, role);
  const levels = levelsOfKey(state, role);
  if (own && rightsOf(by).admin) user.own = differing(own, levels);
  else if (isOther) user.own = keptOwn(user.own, before, levels);
  if (user.role === 'admin') user.own = undefined;
  setProjects(state, user, { all: all || user.role === 'admin', projects: projects.map(Number) }, by);
}

const levelsOfKey = (state: State, key: string) => {
  const role = roles(state).find(each => each.key === key);
  return role ? levelsOfRole(role) : {};
};

type Own = Record<string, OwnLevel>;

const differing = (own: Own, levels: Own): Own =>
  Object.fromEntries(
    SECTIONS.flatMap(({ key }) => {
      const level = own[key];
      return level && level !== (levels[key] ?? 'n') ? [[key, level]] : [];
    }),
  );

const height = (level: OwnLevel = 'n') => 'nrw'.indexOf(level);

/** With another role goes what gave more than the old one. What gave less stays, where the new one gives more. */
const keptOwn = (own: Own = {}, before: Own, levels: Own): Own =>
  Object.fromEntries(
    Object.entries(own).filter(
      ([key, level]) => height(level) < height(before[key]) && height(level) < height(levels[key]),
    ),
  );

/** What the history tells of an account; it tells of each project by itself. */
const factsOf = (user: Account) => ({
  name: user.name,
  email: user.email || '',
  birth_date: user.birth_date || '',
  company: user.company,
  role: roleKeyOf(user),
  all: !!user.all,
  own: { ...user.own },
});

const note = (
  c: Context<Env>,
  user: Account,
  action: 'create' | 'update' | 'delete' | 'status',
  text: string,
  values?: ReturnType<typeof changedIn>,
) =>
  log(c.var.state, c.var.user, {
    module: 'setup',
    entity: 'account',
    entity_id: user.id,
    action,
    summary: `${text}: ${user.name}`,
    ...values,
  });

function addPerson(state: State, user: Account) {
  const { name, role, company, birth_date } = user;
  const person_id = Math.max(...people(state).map(each => each.person_id)) + 1;
  const isOwn = company === 'tavik_de' || company === 'tavik_tr';
  const partner = isOwn ? undefined : companies(state).find(({ code }) => code === company)?.name;
  const trade = role === 'site_manager' || role === 'field_worker' ? 'erector' : 'fitter';
  people(state).push({
    person_id,
    worker_id: `w${person_id}`,
    name,
    trade,
    employer: isOwn ? company : 'sub',
    employer_name: partner,
    birth_date,
    teams: [],
    certs: [],
  });
  user.person = person_id;
}

/** Fails where the days or the deputy can't be. */
export function setAway(c: Context<Env>, user: Account, { from, to, deputy }: Absence) {
  const { users } = c.var.state;
  // A deputy without days is taken only along with an absence that ends.
  if (!from !== !to || from > to || (!from && deputy && !user.away)) fail(c, 'away');
  if (deputy && !users.some(({ id, status }) => id === deputy && id !== user.id && !status)) fail(c, 'deputy');
  user.away = from ? { from, to, deputy } : undefined;
}

export const accountChanges: Actions = {
  async create(c) {
    need(c, 'write');
    const { state } = c.var;
    const form = await c.req.json<NewForm>();
    const username = form.username.trim().toLowerCase();
    if (!/^[a-z0-9._-]{3,}$/.test(username)) fail(c, 'username');
    if (state.users.some(each => each.username === username)) fail(c, 'taken');
    checkPassword(c, form.password);
    check(c, form);
    const { role, password, lang, add_person, person_id: person } = form;
    if (person && state.users.some(each => each.person === person)) fail(c, 'person');
    const { account } = openAccount(state, { name: form.full_name.trim(), role, username, password, lang, person });
    put(c, account, form);
    if (add_person) addPerson(state, account);
    note(c, account, 'create', 'Hesap açıldı');
    return { ...adminData(c), mailed: !!account.email };
  },
  async approve(c) {
    need(c, 'root');
    const { body, user } = await asked<Form & { pool: string }>(c);
    if (user.status !== 'pending') refuse(DECIDED);
    check(c, body, user);
    put(c, user, body);
    setStatus(c.var.state, user, undefined);
    if (body.pool && !user.person) addPerson(c.var.state, user);
    note(c, user, 'status', 'Kayıt onaylandı');
    return { ...adminData(c), mailed: !!user.email };
  },
  async reject(c) {
    need(c, 'root');
    const { user } = await asked(c);
    if (user.status !== 'pending') refuse(DECIDED);
    deleteAccount(c.var.state, user);
    note(c, user, 'delete', 'Kayıt reddedildi');
    return adminData(c);
  },
  async update(c) {
    const { body, user } = await changeable<Form>(c, { own: true });
    check(c, body, user);
    const before = factsOf(user);
    put(c, user, body);
    const values = changedIn(before, factsOf(user));
    if (values) note(c, user, 'update', 'Hesap değişti', values);
    return adminData(c);
  },
  async set_status(c) {
    const { body, user } = await changeable<{ status: string }>(c, { takesAway: true });
    if (user.status === 'pending') fail(c, 'pending');
    const isOff = body.status === 'disabled';
    setStatus(c.var.state, user, isOff ? 'disabled' : undefined);
    note(c, user, 'status', isOff ? 'Hesap kapatıldı' : 'Hesap yeniden açıldı');
    return adminData(c);
  },
  async delete(c) {
    need(c, 'admin');
    const { user } = await changeable(c, { takesAway: true });
    deleteAccount(c.var.state, user);
    note(c, user, 'delete', 'Hesap silindi');
    return adminData(c);
  },
  async reset_password(c) {
    const { body, user } = await changeable<{ password: string }>(c);
    checkPassword(c, body.password);
    resetPassword(c.var.state, user, body.password);
    note(c, user, 'update', 'Şifre sıfırlandı');
    return { ok: true };
  },
  /** Also for those whose account is locked: work has to go on while they are away. */
  async set_away(c) {
    need(c, 'write');
    const { body, user } = await asked<Absence>(c);
    setAway(c, user, body);
    return adminData(c);
  },
};
