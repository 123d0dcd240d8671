import type { Context } from 'hono';
import type { NcrLogLine, NcrMulti, NcrRecord } from '@/features/ncr/records';
import { stamp } from '../days';
import { pagesOf } from '../menus';
import { type Deed, tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import { type Env, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { isNamed } from '../users/names';
import type { RoleKey } from '../users/records';
import { mayWrite } from '../users/rights';
import { roleOf } from '../users/roles';
import type { Words } from '../words';
import { type Ncr, ncrs, turnOf } from './ncrs';

export type Rights = Required<
  Pick<NcrRecord, 'can_edit' | 'can_manage' | 'can_upload' | 'can_fix'> & Pick<NcrMulti, 'can_check' | 'can_follow'>
>;

/** Whoever leads an area writes about what concerns it. */
const LEADS: Partial<Record<RoleKey, string>> = { fabrication_lead: 'shop', site_manager: 'site' };

export const mayCreate = (user: Account) => mayWrite(user, 'ncr');

export function rightsOn(user: Account, { area_sel, responsible, followers }: Ncr): Rights {
  const own = LEADS[roleOf(user)];
  const manages = mayCreate(user) && !own;
  const edits = manages || (mayCreate(user) && (area_sel === 'all' || area_sel === own));
  const works = edits || isNamed(user, responsible) || followers.includes(user.id);
  return {
    can_edit: edits,
    can_manage: manages,
    can_upload: works,
    can_fix: works,
    can_check: manages,
    can_follow: edits,
  };
}

/** The projects of a request whose non-conformances the user may see: the one that it names, or all. */
export function projectsIn(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const own = state.projects.filter(({ id }) => user.projects.includes(id) && (!pid || id === pid));
  const seen = own.filter(({ id }) => pagesOf(user, id).includes('ncr'));
  return seen.length ? seen : refuse('Bu işlem için yetkiniz yok.', 403);
}

/** A user at a record. */
export type Visit = { state: State; user: Account; pid: number; ncr: Ncr; rights: Rights };

export function visit(c: Context<Env>, key: unknown, right?: keyof Rights): Visit {
  const { state, user } = c.var;
  for (const { id: pid } of projectsIn(c)) {
    const ncr = ncrs(state, pid).find(each => each.key === key);
    if (!ncr) continue;
    const rights = rightsOn(user, ncr);
    if (right && !rights[right]) refuse('Bu işlem için yetkiniz yok.', 403);
    return { state, user, pid, ncr, rights };
  }
  return refuse('Bulunamadı.', 404);
}

/** Writes into its history. */
export const note = ({ user, ncr }: Visit, f: string, a?: NcrLogLine['a'], b?: NcrLogLine['b'], auto?: boolean) =>
  ncr.log.push({ f, a, b, by: user.name, at: stamp(), auto });

/** Whose turn it is now, and no longer anybody else's. */
function tellNext(visit: Visit, title: Words, next: Pick<Deed, 'posts' | 'people'>) {
  const { state, user, pid, ncr } = visit;
  const of = turnOf(pid, ncr);
  takeBack(state, of);
  tell(state, {
    by: user.name,
    ...next,
    type: 'defect',
    title,
    body: `${ncr.code} · ${ncr.label}`,
    pid,
    route: `/ncr.php?pid=${pid}&open=${ncr.key}`,
    of,
  });
}

export const askForCheck = (visit: Visit) =>
  tellNext(visit, ['Onarım bitti, kontrol edin', 'Nacharbeit fertig, bitte prüfen', 'Repair done, please check'], {
    posts: ['ka'],
  });

export const askForClosing = (visit: Visit) =>
  tellNext(
    visit,
    ['Onarım uygun, kaydı kapatın', 'Nacharbeit in Ordnung, bitte abschließen', 'Repair passed, please close'],
    {
      posts: ['ka'],
    },
  );

export const askForRepair = (visit: Visit) =>
  tellNext(visit, ['Onarılması gereken uygunsuzluk', 'Abweichung zur Nacharbeit', 'Non-conformance to repair'], {
    people: [visit.ncr.responsible, ...visit.ncr.followers],
  });

export const isFinished = ({ status }: Ncr) => status === 'closed' || status === 'void';

/** Nobody works on a record that is closed. */
export function needUnfinished({ user, ncr }: Visit) {
  if (isFinished(ncr)) refuse(textIn(user.lang, 'ncr.is_closed'), 409);
}
