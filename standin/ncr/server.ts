import type { Context } from 'hono';
import type { NcrListReply } from '@/features/ncr/records';
import type { NcrDocWords } from '@/features/ncr/replies';
import { clientOf } from '../customers/customers';
import { today } from '../days';
import { pagesOf, readersOf } from '../menus';
import { filesOf } from '../projects/office';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import { failuresOf } from '../quality/open';
import { SERVER_TEXTS, textIn } from '../texts/serverTexts';
import { isNamed } from '../users/names';
import { roleOf } from '../users/roles';
import { chiefsOf } from './chiefs';
import { create, unit } from './create';
import { isOpen, isOwn, type Ncr, ncrs } from './ncrs';
import { addParts, moveParts, partIn, removeParts } from './parts';
import { addPartPhotos, addPhotos, dropPhoto, photo } from './photos';
import { askForProof, heldBy, release } from './proof';
import { lastStage, REPAIRS } from './records';
import { reviewParts, saveStages, stageParts, uncheckParts } from './repair';
import { itemOf, rowsOf, waitingIn } from './shown';
import { save, saveExtra, saveFix } from './states';
import { mayCreate, needUnfinished, note, projectsIn, type Rights, rightsOn, type Visit, visit } from './visit';

function list(c: Context<Env>): NcrListReply {
  const { state, user } = c.var;
  const projects = projectsIn(c);
  const { area } = c.req.query();
  const isShown = (ncr: Ncr) => !area || (area === 'mine' ? isOwn(ncr, user) : [area, 'all'].includes(ncr.area_sel));
  const found = projects.map(({ id: pid }) => ({ pid, all: ncrs(state, pid).filter(isShown) }));
  const sees = (page: string) => projects.some(({ id }) => pagesOf(user, id).includes(page));
  const files = filesOf(state);
  return {
    items: found
      .flatMap(({ pid, all }) => rowsOf(state, user, pid, all))
      .sort((a, b) => (a.created_at < b.created_at ? 1 : -1)),
    projects: projects.map(({ id, number, name }) => {
      const { client, location } = files.find(({ entry }) => entry.id === id) ?? {};
      return { id, number, name, client, location };
    }),
    creatable: mayCreate(user) ? projects.flatMap(({ id, completed }) => (completed ? [] : id)) : [],
    can_inspections: sees('inspect'),
    can_dossier: sees('dossier'),
    // Only the views of an area show it.
    wait: area ? found.flatMap(({ all }) => waitingIn(all)) : [],
    insp_rate: Object.fromEntries(projects.map(({ id }) => [id, failuresOf(state, id)])),
    today: today(),
    me_id: user.id,
    me: user.name,
  };
}

/** Changes a record, if the user may, and answers with what it is then. */
const change =
  <Body>(right: keyof Rights, does: (visit: Visit, body: Body) => unknown): Actions[string] =>
  async c => {
    const body = await c.req.json();
    const visitor = visit(c, body.key, right);
    const held = heldBy(visitor);
    const more = does(visitor, body);
    release(visitor, held);
    return { item: itemOf(visitor), ...(more as object | undefined) };
  };

/** The same for what can't be changed once a record is closed. */
const work = <Body>(right: keyof Rights, does: (visit: Visit, body: Body) => unknown) =>
  change<Body>(right, (visitor, body) => {
    needUnfinished(visitor);
    return does(visitor, body);
  });

const DOCUMENTS = ['ncr.', 'in.', 'common.'];

const ncr: Actions = {
  list,
  get: c => ({ item: itemOf(visit(c, c.req.query('key'))) }),
  unit,
  create,
  photo,
  save: change('can_edit', save),
  fix: work<Parameters<typeof saveFix>[1]>('can_fix', (visitor, body) => {
    saveFix(visitor, body);
    if (!body.done) return;
    const { ncr } = visitor;
    const left = ncr.parts.filter(({ stage, chk_at }) => !chk_at && stage < lastStage(ncr));
    // Whoever is asked to check them finds them among those to be checked.
    if (left.length) stageParts(visitor, { ids: left.map(({ id }) => id), stage: lastStage(ncr) });
    else askForProof(visitor);
  }),
  extra_save: change('can_edit', saveExtra),
  async pin(c) {
    const { key, on } = await c.req.json();
    const { user, ncr } = visit(c, key);
    ncr.pinned = ncr.pinned.filter(id => id !== user.id);
    if (on) ncr.pinned.push(user.id);
    return {};
  },
  async upload(c) {
    const visitor = visit(c, c.req.query('key'), 'can_upload');
    await addPhotos(c, visitor);
    return { item: itemOf(visitor) };
  },
  async fix_upload(c) {
    const visitor = visit(c, c.req.query('key'), 'can_fix');
    await addPhotos(c, visitor, 'fix');
    return { item: itemOf(visitor) };
  },
  photo_remove: change<{ f: string }>('can_edit', (visitor, { f }) => dropPhoto(visitor, f)),

  followers: work<{ ids: number[] }>('can_follow', (visitor, { ids }) => {
    if (!ids.length) refuse(textIn(visitor.user.lang, 'ncr.fol_need'));
    visitor.ncr.followers = ids;
    note(visitor, 'followers', '', ids.length);
  }),
  stages_save: work('can_upload', saveStages),
  parts_add: work('can_upload', addParts),
  parts_move: work('can_edit', moveParts),
  parts_remove: work('can_edit', removeParts),
  parts_stage: work('can_upload', stageParts),
  parts_review: work('can_check', reviewParts),
  parts_check: work('can_check', uncheckParts),
  part_note: work<{ part: number; note: string }>('can_upload', (visitor, body) => {
    const part = partIn(visitor, body.part);
    part.note = body.note;
    note(visitor, 'part_note', '', part.label);
  }),
  async part_upload(c) {
    const visitor = visit(c, c.req.query('key'), 'can_upload');
    needUnfinished(visitor);
    await addPartPhotos(c, visitor, partIn(visitor, c.req.query('part')));
    return { item: itemOf(visitor) };
  },
  /** With `ph` the photo only changes sides. */
  part_photo_remove: work<{ part: number; f: string; ph?: 'a' | 'b' }>('can_upload', (visitor, { part: id, f, ph }) => {
    const { user, rights } = visitor;
    const part = partIn(visitor, id);
    const found = part.photos.find(photo => photo.id === f);
    if (!found) return;
    if (!rights.can_edit && !isNamed(user, found.by)) refuse('Bu işlem için yetkiniz yok.', 403);
    if (ph) {
      Object.assign(found, { ph, st: ph === 'b' ? 0 : Math.max(1, part.stage) });
      return;
    }
    part.photos = part.photos.filter(photo => photo !== found);
    dropPhoto(visitor, f);
  }),

  users(c) {
    const { state, user } = c.var;
    const pid = Number(c.req.query('project'));
    if (!user.projects.includes(pid)) refuse('Bu projeye erişiminiz yok ya da proje kaldırıldı.', 403);
    // Whoever is to repair or to follow it has to open it.
    const users = readersOf(state, pid, 'ncr').map(each => ({ id: each.id, name: each.name, role: roleOf(each) }));
    return {
      users: users.map(each => ({ ...each, role_name: textIn(user.lang, `role.${each.role}`) })),
      default: chiefsOf(state, pid),
    };
  },
  stage_tpl: () => ({ tpl: Object.entries(REPAIRS).map(([name, stages]) => ({ name, code: name, stages })) }),
  open_ncrs: c => ({
    list: ncrs(c.var.state, projectId(c))
      .filter(ncr => isOpen(ncr) && rightsOn(c.var.user, ncr).can_upload)
      .map(({ key, code, label, descr }) => ({ key, code, label, descr })),
  }),
  units_list(c) {
    const { groups, positions } = c.var.state.steel(projectId(c));
    return {
      units: [
        ...groups.map(({ id, code, name }) => ({ kind: 'group', id, label: code ?? '', profile: name })),
        ...positions.map(({ id, pos_no, profile }) => ({ kind: 'pos', id, label: pos_no ?? '', profile })),
      ],
    };
  },
  /** All that a document for the customer may say, in all languages. */
  doc_dict(c): NcrDocWords {
    const pid = projectId(c);
    const keys = Object.keys(SERVER_TEXTS).filter(key => DOCUMENTS.some(prefix => key.startsWith(prefix)));
    const words = (lang: string) => Object.fromEntries(keys.map(key => [key, textIn(lang, key)]));
    return {
      def: clientOf(c.var.state, pid)?.report_lang ?? 'de',
      cl: c.var.state.steel(pid).links.some(({ state }) => state === 'active'),
      dict: { de: words('de'), tr: words('tr'), en: words('en') },
    };
  },
};

export const pages: Pages = { '/api/ncr.php': ncr };
