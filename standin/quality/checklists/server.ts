import type { Context } from 'hono';
import type { Checklists } from '@/features/quality/checklists/records';
import { stamp, today } from '../../days';
import { pagesOf } from '../../menus';
import { keepPhotos, sendPhoto } from '../../photoBrowser/uploads';
import { isOver } from '../../projects/over';
import { type Actions, type Env, type Pages, projectId, refuse } from '../../protocol';
import type { RoleKey } from '../../users/records';
import { roleIn } from '../../users/rights';
import { roleOf } from '../../users/roles';
import { speech } from '../../words';
import { checklists } from './lists';
import { WARNINGS } from './sample';

const EVERYWHERE: RoleKey[] = ['admin', 'project_manager', 'quality_manager', 'quality_inspector'];

const ticks = (role: RoleKey, list: string) =>
  EVERYWHERE.includes(role) || role === (list.startsWith('fab') ? 'fabrication_lead' : 'site_manager');

/** The lists of the request's project, for whoever may see them. */
function lists(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!pagesOf(user, pid).includes('checklists')) refuse('Bu işlem için yetkiniz yok.', 403);
  const mayTick = (list: string) => !isOver(state, pid) && ticks(roleIn(user, 'inspections'), list);
  return { user, stages: state.steel(pid).stages, ...checklists(state, pid), mayTick };
}

/** The same for a change of one list. */
function toEdit(c: Context<Env>, listOf: (items: ReturnType<typeof lists>['items']) => string | undefined) {
  const own = lists(c);
  const list = listOf(own.items) ?? refuse('Bulunamadı.', 404);
  if (!own.mayTick(list)) refuse('Bu işlem için yetkiniz yok.', 403);
  return { ...own, items: own.items[list] ?? refuse('Bulunamadı.', 404) };
}

const withItem = (id: number) => (items: ReturnType<typeof lists>['items']) =>
  Object.keys(items).find(list => items[list]?.some(item => item.id === id));

function documentOf(c: Context<Env>): Checklists {
  const { user, stages, items, ticks, mayTick } = lists(c);
  const { say } = speech(user.lang);
  const names = Object.keys(items);
  return {
    stages: stages.map(({ code, name }) => ({ code, name })) as Checklists['stages'],
    lists: names,
    items: Object.fromEntries(
      names.map(list => [list, (items[list] ?? []).map(({ label, ...item }) => ({ ...item, label: say(...label) }))]),
    ),
    ticks,
    can: Object.fromEntries(names.map(list => [list, mayTick(list)])),
    warn: Object.fromEntries(Object.entries(WARNINGS).map(([hint, words]) => [hint, say(...words)])),
    pmq: roleOf(user) === 'admin',
    today: today(),
  };
}

const checklist: Actions = {
  get: documentOf,
  async tick(c) {
    const { item, stage, done, date, ...detail } = await c.req.json();
    const { user, ticks } = toEdit(c, withItem(item));
    const ofStage = { ...ticks[stage] };
    ticks[stage] = ofStage;
    const known = ofStage[item];
    if (!done) {
      delete ofStage[item];
    } else {
      const now = stamp();
      const at = !date || date === (known?.at ?? now).slice(0, 10) ? (known?.at ?? now) : `${date} 12:00`;
      ofStage[item] = { by: user.name, entered: now, photos: [], ...known, ...detail, at };
    }
    return documentOf(c);
  },
  async item_add(c) {
    const { list, label, label_de, label_en } = await c.req.json();
    const { items } = toEdit(c, all => (list in all ? list : undefined));
    const id = Math.max(0, ...Object.values(lists(c).items).flatMap(all => all.map(item => item.id))) + 1;
    items.push({ id, label: [label, label_de || label, label_en || label], std: false });
    return documentOf(c);
  },
  async item_delete(c) {
    const { item } = await c.req.json();
    const own = lists(c);
    // Gone already, when the first answer was lost.
    if (withItem(item)(own.items)) {
      const { items, ticks } = toEdit(c, withItem(item));
      items.splice(
        items.findIndex(({ id }) => id === item),
        1,
      );
      for (const ofStage of Object.values(ticks)) delete ofStage[item];
    }
    return documentOf(c);
  },
  async upload(c) {
    toEdit(c, withItem(Number(c.req.query('item'))));
    return { files: await keepPhotos(c) };
  },
  photo(c) {
    const { ticks } = lists(c);
    return sendPhoto(c, c.req.query('f'), () => ticks);
  },
};

export const pages: Pages = { '/api/checklist.php': checklist };
