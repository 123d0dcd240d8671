import { roleOf } from '../menus';
import { sendPhoto } from '../photoBrowser/uploads';
import { type Actions, type Pages, projectId, refuse } from '../protocol';
import { ROLES } from '../sample/roles';
import type { Account } from '../state';
import { stamp, today } from '../steel/days';
import { labelsOf } from '../steel/figures';
import type { Kind } from '../steel/records';
import { steelOf } from '../steel/request';
import { inspections } from './inspections';
import { type Inspection, nextStage } from './records';

export const mayInspect = (user: Account) => ROLES[roleOf(user)].can.includes('audit');

type Form = { part: { kind: Kind; id: string }; area: Inspection['area']; client_key: string };

const own: Actions = {
  /** Somebody checks a part on his own account. */
  async self_create(c) {
    const { state, user } = c.var;
    if (!mayInspect(user)) {
      refuse('Kendi denetiminizi başlatma yetkiniz yok. Size atanan denetimler “Denetimlerim”de.', 403);
    }
    const { part, area, client_key } = await c.req.json<Form>();
    const target_label = labelsOf(steelOf(c)).get(part.id) ?? refuse('Bulunamadı.', 404);
    const all = inspections(state, projectId(c));
    const known = all.find(each => client_key && each.client_key === client_key);
    if (known) return { id: known.id };
    const target = { target_kind: part.kind, target_id: part.id, target_label };
    const stage_key = nextStage(all.filter(each => each.target_kind === part.kind && each.target_id === part.id));
    return add(all, user, { type: 'quality', area, stage_key, ...target, client_key });
  },
  /** What has failed is checked once more; asked for again, it is the same check. */
  async reinspect(c) {
    const { state, user } = c.var;
    if (!mayInspect(user)) refuse('Bu işlem için yetkiniz yok.', 403);
    const { id } = await c.req.json<{ id: number }>();
    const all = inspections(state, projectId(c));
    const failed = all.find(each => each.id === id && each.status === 'failed') ?? refuse('Bulunamadı.', 404);
    const open = all.find(each => each.reinspect_of === id && each.status === 'open');
    if (open) return { id: open.id };
    const { type, area, stage_key, target_kind, target_id, target_label } = failed;
    return add(all, user, { type, area, stage_key, target_kind, target_id, target_label, reinspect_of: id });
  },
  photo(c) {
    projectId(c);
    return sendPhoto(c, c.req.query('f'));
  },
};

type New = 'type' | 'area' | 'stage_key' | 'target_kind' | 'target_id' | 'target_label';

export function add(
  all: Inspection[],
  { id: assigned_to, name }: Pick<Account, 'id' | 'name'>,
  check: Pick<Inspection, New> & Partial<Inspection>,
) {
  const id = Math.max(0, ...all.map(each => each.id)) + 1;
  const when = { created_at: stamp(), due_on: today() };
  const who = { assigned_by: name, assigned_to, assigned_to_name: name };
  all.push({ ...check, id, seq: id, status: 'open', ...when, ...who, photos: [] });
  return { id };
}

export const pages: Pages = { '/api/inspections.php': own };
