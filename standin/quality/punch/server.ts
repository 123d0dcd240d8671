import type { Context } from 'hono';
import type { PunchItem, PunchSet } from '@/features/quality/punch/records';
import { acceptanceContent } from '../../acceptancePage';
import { stamp, today } from '../../days';
import { pagesOf, readersOf } from '../../menus';
import { tell } from '../../notifications/deeds';
import { takeBack } from '../../notifications/notifications';
import { page } from '../../pages';
import { keepPhotos, sendPhoto } from '../../photoBrowser/uploads';
import { type Actions, type Env, type Pages, projectId, refuse } from '../../protocol';
import { unitsOf } from '../../steel/figures';
import type { RoleKey } from '../../users/records';
import { roleIn } from '../../users/rights';
import { recordPage } from './acceptanceRecord';
import { acceptances } from './acceptances';
import { closeDefect, defects } from './defects';
import { nextPoint, punchPoints } from './points';

const EDITORS: RoleKey[] = ['admin', 'project_manager', 'site_manager', 'fabrication_lead'];
const DEFECT_CLOSERS: RoleKey[] = ['admin', 'project_manager', 'quality_manager'];

/** The project of the request, for whoever may see its punch list; a change needs one of the roles. */
function punch(c: Context<Env>, roles?: RoleKey[]) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!pagesOf(user, pid).includes('restpunkte')) refuse('Bu işlem için yetkiniz yok.', 403);
  if (roles && !roles.includes(roleIn(user, 'inspections'))) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, points: punchPoints(state, pid) };
}

function setOf(c: Context<Env>): PunchSet {
  const { state, user, pid, points } = punch(c);
  const units = unitsOf(state.steel(pid)).map(({ kind, record }): PunchSet['units'][number] => {
    return [`${kind}:${record.id}`, record.code ?? record.pos_no ?? ''];
  });
  const labels = new Map(units);
  const own = points.map(point => ({
    ...point,
    unit_label: labels.get(point.unit ?? ''),
    late: !point.done && Boolean(point.deadline) && String(point.deadline) < today(),
  }));
  return {
    rows: [...own, ...defects(state, pid)],
    can: EDITORS.includes(roleIn(user, 'inspections')),
    can_def: DEFECT_CLOSERS.includes(roleIn(user, 'inspections')),
    units,
    users: readersOf(state, pid, 'restpunkte').map(({ id, name }) => ({ id, name })),
    abn: acceptances(state, pid),
  };
}

const find = (points: PunchItem[], id: PunchItem['id']) =>
  points.find(point => point.id === id) ?? refuse('Bulunamadı.', 404);

/** What only whoever is to do it is told. */
const noticeOf = (pid: number, id: PunchItem['id']) => `punch ${pid} ${id}`;

function tellOwner(
  { state, user, pid }: ReturnType<typeof punch>,
  item: Pick<PunchItem, 'id' | 'descr' | 'responsible_id'>,
) {
  tell(state, {
    by: user.name,
    people: [item.responsible_id],
    type: 'task',
    title: ['Size verilen kalan iş', 'Restpunkt für Sie', 'A punch item for you'],
    body: item.descr ?? '',
    pid,
    route: `/restpunkte.php?pid=${pid}`,
    of: noticeOf(pid, item.id),
  });
}

const restpunkte: Actions = {
  get: setOf,
  async toggle(c) {
    const visitor = punch(c, EDITORS);
    const { state, user, pid, points } = visitor;
    const { id, done, note } = await c.req.json();
    const closing = done ? { done_by: user.name, done_at: stamp(), done_note: note } : { done_note: '' };
    const item = Object.assign(find(points, id), { done: Boolean(done), ...closing });
    takeBack(state, noticeOf(pid, id));
    if (!done) tellOwner(visitor, item);
    return setOf(c);
  },
  async save(c) {
    const visitor = punch(c, EDITORS);
    const { state, user, pid, points } = visitor;
    const { id, ...form } = await c.req.json();
    const chosen = state.users.find(each => each.id === form.responsible_id);
    const fields = { ...form, responsible: chosen?.name ?? form.responsible };
    const known = id ? find(points, id) : undefined;
    const no = known?.id ?? nextPoint(state, pid);
    const isAnother = chosen?.id !== known?.responsible_id;
    if (isAnother) takeBack(state, noticeOf(pid, no));
    if (chosen && isAnother) tellOwner(visitor, { ...form, id: no });
    if (known) {
      Object.assign(known, fields);
    } else {
      const made = { created_by: user.name, created_at: stamp() };
      points.push({ key: `punch:${no}`, id: no, no, src: 'punch', ...made, ...fields });
    }
    return setOf(c);
  },
  async delete(c) {
    const { state, pid, points } = punch(c, EDITORS);
    const { id } = await c.req.json();
    const place = points.findIndex(point => point.id === id);
    if (place >= 0) points.splice(place, 1);
    takeBack(state, noticeOf(pid, id));
    return setOf(c);
  },
  async defect_close(c) {
    const { state, user, pid } = punch(c, DEFECT_CLOSERS);
    const { id, note } = await c.req.json();
    if (!note) refuse('Kısa bir açıklama yazın.');
    closeDefect(state, pid, id, user, note);
    return setOf(c);
  },
  async upload(c) {
    punch(c, EDITORS);
    return { files: await keepPhotos(c) };
  },
  photo(c) {
    const { points } = punch(c);
    return sendPhoto(c, c.req.query('f'), () => points);
  },
};

/** `/abnahme.php`: takes the acceptance record, and prints it when the address brings its values. */
async function abnahme(c: Context<Env>) {
  if (c.req.method === 'POST') {
    const { state, pid } = punch(c, EDITORS);
    const { parts = '0', ...fields } = Object.fromEntries(await c.req.formData());
    Object.assign(acceptances(state, pid), fields, { parts });
    return page(c, 'acceptance');
  }
  const { lang, ov } = c.req.query();
  if (!lang) return page(c, 'acceptance', acceptanceContent(c.var.user.lang));
  const { state, pid } = punch(c);
  const record = { ...acceptances(state, pid), ...(ov ? JSON.parse(ov) : {}) };
  return recordPage(c, lang, record, setOf(c).rows);
}

export const pages: Pages = { '/api/restpunkte.php': restpunkte, '/abnahme.php': abnahme };
