import { type Actions, projectId, refuse } from '../protocol';
import { stamp } from '../steel/days';
import { steelOf } from '../steel/request';
import { fieldReports } from './fieldReports';
import { findPart } from './part';
import { keepPhotos } from './photos';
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
    need(c.var.user, 'check');
    return { files: await keepPhotos(c) };
  },
  async defect(c) {
    need(c.var.user, 'check');
    const { kind, id: of, photos, client_key, ...form } = await c.req.json<DefectForm>();
    const { key: unit } = findPart(steelOf(c), `${kind}:${of}`) ?? refuse('Bulunamadı.', 404);
    if (!form.category) refuse('Türünü seçin: eksik, hasar, ölçü …');
    if (!form.body && !photos.length) refuse('Kısa bir açıklama yazın ya da fotoğraf ekleyin.');
    const reports = fieldReports(c.var.state, projectId(c));
    const known = reports.find(report => client_key && report.client_key === client_key);
    const id = known?.id ?? (reports[0]?.id ?? 0) + 1;
    if (!known) {
      const who = { created_at: stamp(), created_by: c.var.user.name };
      const pictures = photos.map(photo => ({ id: photo }));
      reports.unshift({ id, unit, ...form, kind: 'defect', status: 'open', photos: pictures, ...who, client_key });
    }
    return { ok: true, source_ref: `fr:${id}` };
  },
};
