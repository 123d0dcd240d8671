import type { PartArea } from '@/features/parts/part/records';
import { stamp } from '../days';
import { keepPhotos, sendPhoto } from '../photoBrowser/uploads';
import { type Actions, projectId, refuse } from '../protocol';
import { isNamed } from '../users/names';
import { detailOf } from './detail';
import { addNote, notes } from './notes';
import { partOf } from './part';
import { storage } from './places';
import { need } from './rights';

const MOST_PHOTOS = 6;
const LONGEST_PLACE = 120;

type NoteForm = { area: PartArea; check: '' | 'ok' | 'nok'; body: string; photos: string[]; client_key?: string };

type PlanForm = { phase: 'fab' | 'mont'; start: string; end: string };

/** `/api/part.php` */
export const part: Actions = {
  get: detailOf,
  async comment(c) {
    const { key } = partOf(c);
    const { area, check, body, photos, client_key } = await c.req.json<NoteForm>();
    need(c, check || photos.length ? 'check' : 'comment');
    if (!body && !check && !photos.length) refuse('Bir şey yazın, fotoğraf ekleyin ya da sonucu seçin.');
    if (check === 'nok' && !body && !photos.length) {
      refuse('Neyin uygun olmadığını yazın (ya da fotoğraf ekleyin).');
    }
    addNote(c.var.state, projectId(c), {
      unit: key,
      area,
      check_result: check,
      body: body.slice(0, 4000),
      photos: photos.slice(0, MOST_PHOTOS),
      created_at: stamp(),
      created_by: c.var.user.name,
      client_key,
    });
    return detailOf(c);
  },
  async comment_delete(c) {
    const { key } = partOf(c);
    const { state, user } = c.var;
    const { cid } = await c.req.json<{ cid: number }>();
    const note = notes(state, projectId(c)).find(({ id, unit }) => id === cid && unit === key);
    if (!note) return refuse('Bulunamadı.', 404);
    if (!isNamed(user, note.created_by)) need(c, 'moderate');
    note.deleted_by = user.name;
    return detailOf(c);
  },
  async storage(c) {
    const { key } = partOf(c);
    need(c, 'storage');
    const { area } = await c.req.json<{ area: string }>();
    storage(c.var.state, projectId(c)).set(key, area.trim().slice(0, LONGEST_PLACE));
    return detailOf(c);
  },
  async plan(c) {
    const { record } = partOf(c);
    const { phase, start, end } = await c.req.json<PlanForm>();
    need(c, phase === 'fab' ? 'plan_fab' : 'plan_mont');
    if (start && end && end < start) refuse('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.');
    Object.assign(record, phase === 'fab' ? { fab_start: start, fab_end: end } : { mont_start: start, mont_end: end });
    return detailOf(c);
  },
  async upload(c) {
    partOf(c);
    need(c, 'check');
    return { files: await keepPhotos(c) };
  },
  photo(c) {
    const { key } = partOf(c);
    const all = notes(c.var.state, projectId(c));
    return sendPhoto(c, c.req.query('f'), () => all.filter(({ unit }) => unit === key));
  },
};
