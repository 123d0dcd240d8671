import { stamp } from '../days';
import { keepPhotos } from '../photoBrowser/uploads';
import { type Actions, projectId, refuse } from '../protocol';
import { steelOf } from '../steel/request';
import { addDefect } from './fieldReports';
import { findPart } from './part';
import { need } from './rights';

type DefectForm = {
  kind: string;
  id: string;
  category: string;
  qty: number | null;
  pr_ref: string;
  body: string;
  photos: string[];
  client_key?: string;
};

/** `/api/app_modules.php`, as far as defects go. */
export const defects: Actions = {
  async fp_upload(c) {
    projectId(c);
    need(c, 'check');
    return { files: await keepPhotos(c) };
  },
  async defect(c) {
    need(c, 'check');
    const { kind, id: of, photos, client_key, ...form } = await c.req.json<DefectForm>();
    const { key: unit } = findPart(steelOf(c), `${kind}:${of}`) ?? refuse('Bulunamadı.', 404);
    if (!form.category) refuse('Türünü seçin: eksik, hasar, ölçü …');
    if (!form.body && !photos.length) refuse('Kısa bir açıklama yazın ya da fotoğraf ekleyin.');
    const id = addDefect(c.var.state, projectId(c), {
      ...form,
      unit,
      photos: photos.map(id => ({ id })),
      created_at: stamp(),
      created_by: c.var.user.name,
      client_key,
    });
    return { ok: true, source_ref: `fr:${id}` };
  },
};
