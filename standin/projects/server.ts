import type { Context } from 'hono';
import type { ProjectActionReply } from '@/features/projects/records';
import { memoOf, openItems } from '../closeout/conditions';
import { addCustomer, chosenCustomer } from '../customers/customers';
import { stamp, today } from '../days';
import { finances } from '../finance/finances';
import { seesMoney } from '../finance/rights';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { entrust, openProject } from '../users/access';
import { POSTS, userNamed } from '../users/names';
import { hiddenFrom } from '../users/rights';
import { roleOf } from '../users/roles';
import { readFigure, speech } from '../words';
import { complete, fileOf, filesOf, type ProjectFile, reopen, updateMenus } from './office';
import { needRunning } from './over';
import { isBoss, isManager, ownFiles, projectList } from './projectList';

export const pages: Pages = {
  '/api/home.php': {
    async projects(c) {
      const { state, user } = c.var;
      if (hiddenFrom(user).includes('projects')) refuse('Bu işlem için yetkiniz yok.', 403);
      if (c.req.method === 'GET') return projectList(state, user);

      const fields = (await c.req.parseBody()) as Record<string, string>;
      const change = CHANGES[fields.action ?? ''];
      if (!change) return c.notFound();
      if (!isManager(user)) refuse('Bu işlem için yetkiniz yok.', 403);
      const reply = change(c, fields);
      updateMenus(state);
      return reply;
    },
  },
  '/api/app.php': {
    project(c) {
      const pid = projectId(c);
      const file = filesOf(c.var.state).find(({ entry }) => entry.id === pid);
      return { project: file && { number: file.entry.number, name: file.entry.name, pm: file.pm_name } };
    },
  },
  '/api/qual.php': { close_check: c => ({ items: openItems(c.var.state, c.var.user, projectId(c)) }) },
};

type Change = (c: Context<Env>, fields: Record<string, string>) => ProjectActionReply;

const CHANGES: Record<string, Change> = {
  create(c, fields) {
    const { state, user } = c.var;
    const files = filesOf(state);
    const id = Math.max(...files.map(({ entry }) => entry.id)) + 1;
    const entry = { id, number: '', name: '', phase: 'hazirlik', type: 'steel', completed: false };
    const file = { ...fileOf(entry), tur: fields.tur ?? 'celik' };
    write(c.var, file, fields);
    files.push(file);
    openProject(state, id, user);
    return { new_id: id, go: `/project_setup.php?pid=${id}` };
  },
  update(c, fields) {
    const file = fileIn(c, fields);
    const { id, phase } = file.entry;
    needRunning(c.var.state, id);
    write(c.var, file, fields);
    if (fields.phase !== 'tamamlandi') {
      file.entry.phase = fields.phase || phase;
    } else if (phase !== 'tamamlandi') {
      const on = fields.completed_on || today();
      const items = openItems(c.var.state, c.var.user, id);
      if (items.length) return { closeblock: { pid: id, on, items } };
      complete(c.var.state, c.var.user, file, on);
      return { go: '/projects.php?tab=done', flash: 'completed' };
    }
    return { go: '/projects.php', flash: 'saved' };
  },
  complete(c, fields) {
    if ((fields.close_reason ?? '').length < 10) refuse('Bu işlem için yetkiniz yok.');
    const { state, user } = c.var;
    const file = fileIn(c, fields);
    const memo = memoOf(state, user, file.entry.id, fields.close_reason);
    complete(state, user, file, fields.completed_on ?? today(), memo);
    return { go: fields.back, flash: 'completed' };
  },
  reopen(c, fields) {
    needBoss(c);
    reopen(c.var.state, c.var.user, fileIn(c, fields));
    return { go: fields.back, flash: 'reopened' };
  },
  unarchive(c, fields) {
    needBoss(c);
    const file = fileIn(c, fields);
    file.archived_on = undefined;
    if (!c.var.user.projects.includes(file.entry.id)) c.var.user.projects.push(file.entry.id);
    return { go: '/projects.php', flash: 'unarchived' };
  },
  delete(c, fields) {
    const file = confirmed(c, fields);
    if (file.entry.completed || file.archived_on) needBoss(c);
    file.deleted = { at: stamp(), by: c.var.user.name };
    return { go: '/projects.php?tab=trash', flash: 'trashed' };
  },
  restore(c, fields) {
    fileIn(c, fields).deleted = undefined;
    return { go: '/projects.php?tab=trash', flash: 'restored' };
  },
  purge(c, fields) {
    const { state, user } = c.var;
    if (roleOf(user) !== 'admin') refuse('Bu işlem için yetkiniz yok.', 403);
    const file = confirmed(c, fields);
    if (fields.admin_pass !== user.password) {
      refuse(speech(user.lang).say('Şifre yanlış.', 'Das Passwort ist falsch.', 'Wrong password.'));
    }
    const files = filesOf(state);
    files.splice(files.indexOf(file), 1);
    return { go: '/projects.php?tab=trash', flash: 'purged', bk: `${file.entry.number}-${today()}` };
  },
};

function needBoss({ var: { user } }: Context<Env>) {
  if (!isBoss(user)) refuse('Bu işlem için yetkiniz yok.', 403);
}

const fileIn = ({ var: { state, user } }: Context<Env>, { id }: Record<string, string>) =>
  ownFiles(state, user).find(({ entry }) => entry.id === Number(id)) ?? refuse('Proje bulunamadı', 404);

/** The project, when its number was typed. */
function confirmed(c: Context<Env>, fields: Record<string, string>) {
  const file = fileIn(c, fields);
  if (fields.confirm_no?.trim() === file.entry.number) return file;
  const { say } = speech(c.var.user.lang);
  return refuse(
    say(
      'Yazılan numara projenin numarası değil.',
      'Das ist nicht die Nummer des Projekts.',
      'This is not the number of the project.',
    ),
  );
}

function write({ state, user }: Env['Variables'], file: ProjectFile, fields: Record<string, string>) {
  const { name = '', number = '', client_sel, client_new = '', total_price, quote_id } = fields;
  const price = readFigure(user.lang, total_price ?? '');
  if (Number.isNaN(price)) {
    const { say } = speech(user.lang);
    refuse(say('Bedel bir sayı değil.', 'Die Auftragssumme ist keine Zahl.', 'The contract price is no number.'));
  }
  Object.assign(file.entry, { name: name.trim(), number });
  const named = new Set(POSTS.map(post => file[post]));
  for (const key of ['location', 'company', ...POSTS] as const) file[key] = fields[key] ?? file[key];
  for (const post of POSTS) {
    const chief = named.has(file[post]) ? undefined : userNamed(state, file[post]);
    if (chief) entrust(state, user, chief, file.entry, post === 'pm_name');
  }
  const [client, customerWith] =
    client_sel === '__new' ? [client_new, addCustomer] : [client_sel ?? '', chosenCustomer];
  file.client = client.trim() && customerWith(state, client).name;
  file.quote_id = Number(quote_id) || null;
  if (total_price !== undefined && seesMoney(user)) finances(state, file.entry.id).contract = price || null;
}
