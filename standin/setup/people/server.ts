import type { Context } from 'hono';
import type { SetupRecord } from '@/features/setup/base/records';
import type { SetupAccessList, SetupCandidates } from '@/features/setup/people/records';
import { setWorkshops } from '../../daily/workshops';
import { finances } from '../../finance/finances';
import { seesMoney } from '../../finance/rights';
import { changesOf, log } from '../../history/changes';
import { pageId } from '../../menus';
import { memberIn, people, personWith } from '../../people/people';
import { tradeIn } from '../../people/records';
import { filesOf } from '../../projects/office';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { Account, State } from '../../state';
import { roleRights } from '../../steel/rights';
import { textIn } from '../../texts/serverTexts';
import { entrust, levelOf, setLevel } from '../../users/access';
import { openAccount } from '../../users/accounts';
import { COMPANIES, companies, employerOf } from '../../users/companies';
import { roleName } from '../../users/roles';
import { isLocked } from '../../users/shown';
import { say } from '../../words';
import { firmsOf } from '../companies';
import { addRoom, setupRecord } from '../record';
import { mayLetIn, setupToEdit } from '../rights';
import { setProjectScope } from '../scope/scope';
import { addPost, dropPost, ROLE_NAMES, responsible, SETUP_ROLE_OF } from './responsible';

const isActive = ({ status }: Account) => !status;

const linesOf = (state: State, pid: number, entity: string) =>
  changesOf(state, { pid, module: 'setup', entity }).map(({ summary, user, at }) => ({
    summary,
    user_name: user,
    created_at: at,
  }));

const companyOf = (state: State, { company = '' }: Account) =>
  COMPANIES[company] ?? companies(state).find(({ code }) => code === company)?.name ?? company;

function candidates(c: Context<Env>): SetupCandidates {
  const { state, user } = c.var;
  pageId(c, 'setup');
  return {
    users: state.users.filter(isActive).map(each => ({
      id: each.id,
      name: each.name,
      role: each.role,
      company: each.company ?? '',
      role_l: say(user.lang, roleName(state, each)),
      co_l: companyOf(state, each),
    })),
    pool: people(state)
      .filter(({ left_at }) => !left_at)
      .map(({ person_id, name, trade, employer, employer_name }) => ({
        id: person_id,
        name,
        company: employer,
        trade: tradeIn(user.lang, trade),
        sub: employer_name ?? COMPANIES[employer] ?? '',
      })),
  };
}

function isInTeam(state: State, { person }: Account, pid: number) {
  const worker = person && personWith(state, person);
  return !!worker && !!memberIn(worker, pid);
}

function accessOf(c: Context<Env>): SetupAccessList {
  const { state, user } = c.var;
  const pid = pageId(c, 'setup');
  const posts = responsible(state, pid);
  const inside = state.users.filter(each => levelOf(each, pid));
  return {
    rows: inside
      .filter(each => !each.all || levelOf(each, pid) === 'w')
      .map(each => ({
        user_id: each.id,
        name: each.name,
        co_l: companyOf(state, each),
        role_l: say(user.lang, roleName(state, each)),
        active: isActive(each),
        resp: [...new Set(posts.filter(post => post.user === each).map(({ role }) => role))],
        team: isInTeam(state, each, pid),
        all: !!each.all,
        edit: mayLetIn(each, pid),
      })),
    all: inside.filter(({ all }) => all).map(({ name }) => name),
    log: linesOf(state, pid, 'access'),
    w: mayLetIn(user, pid),
  };
}

addRoom({
  fields(c): Pick<SetupRecord, 'rates' | 'resp' | 'resp_log'> {
    const { state, user } = c.var;
    const pid = projectId(c);
    return {
      rates: seesMoney(user) ? finances(state, pid).rates : {},
      resp: responsible(state, pid).map(({ id, role, area, user: who }) => ({
        id,
        role,
        area,
        user_id: who.id,
        name: who.name,
        company: companyOf(state, who),
        active: isActive(who),
      })),
      resp_log: linesOf(state, pid, 'resp'),
    };
  },
  parts: { resp_people: candidates, access: accessOf },
  done: { resp: (state, pid) => responsible(state, pid).some(({ role }) => role === 'pm'), access: () => true },
});

type CompanyBody = Pick<SetupRecord['project'], 'scope' | 'owner' | 'fab_sites' | 'mont'> & {
  rates?: Record<string, string>;
};

type PersonBody = {
  role: string;
  area: 'all' | 'shop' | 'site' | 'both';
  who: string;
  name?: string;
  company?: string;
};

/** The account of the chosen one; a worker of the pool and somebody new get theirs by it. */
function accountFor(c: Context<Env>, { role, who, name = '', company }: PersonBody) {
  const { state, user: by } = c.var;
  const [kind, id = ''] = who.split(':');
  const known = state.users.find(user => (kind === 'u' ? String(user.id) : String(user.person)) === id);
  if (kind !== 'new' && known) return { user: known };
  const person = kind === 'p' ? personWith(state, id) : undefined;
  if (kind !== 'new' && !person) return refuse('Bulunamadı.', 404);
  const { account, password } = openAccount(state, {
    name: person?.name ?? name,
    role: SETUP_ROLE_OF[role] ?? 'viewer',
    company: company ?? (person && employerOf(state, person)),
    person: person?.person_id,
  });
  log(state, by, {
    pid: projectId(c),
    module: 'setup',
    entity: 'account',
    action: 'create',
    summary: `Hesap açıldı: ${account.name}`,
  });
  return { user: account, created: { name: account.name, username: account.username, password, days: 14 } };
}

const userWith = (c: Context<Env>, id: unknown) =>
  c.var.state.users.find(user => String(user.id) === String(id)) ?? refuse('Bulunamadı.', 404);

function access(level: (body: { edit?: boolean }) => '' | 'r' | 'w') {
  return async (c: Context<Env>) => {
    if (!mayLetIn(c.var.user, projectId(c))) refuse('Bu işlem için yetkiniz yok.', 403);
    const { uid, ...body } = await c.req.json<{ uid: number; edit?: boolean }>();
    const user = userWith(c, uid);
    // He keeps what his role gives him.
    if (isLocked(c.var.user, user) && user !== c.var.user) refuse('Bu işlem için yetkiniz yok.', 403);
    const wanted = level(body);
    if (wanted === 'r' && roleRights(user).edit) refuse(textIn(c.var.user.lang, 'kur.acc.by_role'));
    setLevel(c.var.state, c.var.user, user, projectId(c), wanted);
    return accessOf(c);
  };
}

const PLACES: Record<string, string> = { shop: ' · atölye', site: ' · şantiye' };

function logPost(
  c: Context<Env>,
  action: 'create' | 'delete',
  { role, area, user }: { role: string; area: string; user: Account },
) {
  const { state, user: by } = c.var;
  const what = `${ROLE_NAMES[role]}${PLACES[area] ?? ''}: ${action === 'delete' ? '− ' : ''}${user.name}`;
  const line = {
    pid: projectId(c),
    module: 'setup',
    entity: 'resp',
    entity_id: `${role}:${area === 'all' ? '' : area}`,
  };
  log(state, by, { ...line, action, summary: what });
}

export const pages: Pages = {
  '/api/kurulum.php': {
    async co_save(c) {
      const steel = setupToEdit(c);
      const { state, user } = c.var;
      const pid = projectId(c);
      const { scope, rates, fab_sites, ...firms } = await c.req.json<CompanyBody>();
      if (scope !== steel.scope) setProjectScope(state, pid, scope);
      Object.assign(firmsOf(state, pid), firms);
      setWorkshops(state, pid, fab_sites);
      const file = filesOf(state).find(({ entry }) => entry.id === pid);
      if (file) file.company = COMPANIES[firms.owner] ?? file.company;
      if (rates && seesMoney(user)) {
        const own = finances(state, pid).rates;
        for (const [key, rate] of Object.entries(rates)) own[key] = Number(rate);
      }
      return setupRecord(c);
    },
    async resp_add(c) {
      setupToEdit(c);
      const { state, user: by } = c.var;
      const pid = projectId(c);
      const body = await c.req.json<PersonBody>();
      const { role, area } = body;
      const { user, created } = accountFor(c, body);
      const entry = filesOf(state).find(file => file.entry.id === pid)?.entry;
      const isKnown = responsible(state, pid).some(post => post.user === user && post.role === role);
      if (entry && !isKnown) entrust(state, by, user, entry, role === 'pm');
      for (const each of area === 'both' ? (['shop', 'site'] as const) : [area]) {
        addPost(state, pid, { role, area: each, user });
        logPost(c, 'create', { role, area: each, user });
      }
      return { ...setupRecord(c), ...(created && { created }) };
    },
    async resp_del(c) {
      setupToEdit(c);
      const { state } = c.var;
      const pid = projectId(c);
      const { id } = await c.req.json<{ id: number }>();
      const post = responsible(state, pid).find(each => each.id === id) ?? refuse('Bulunamadı.', 404);
      dropPost(state, pid, post);
      logPost(c, 'delete', post);
      return setupRecord(c);
    },
    access_add: access(({ edit }) => (edit ? 'w' : 'r')),
    access_set: access(({ edit }) => (edit ? 'w' : 'r')),
    access_del: access(() => ''),
  },
};
