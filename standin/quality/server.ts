import { pagesOf } from '../menus';
import { type Actions, type Pages, projectId, refuse } from '../protocol';
import { context } from './context';
import { listOf, visible } from './list';
import { checklists, typedItems } from './lists';
import { saveLot } from './lot';
import { manage } from './manage';
import { plan } from './plan';
import { report, reportPage } from './report';
import { passMany, saveResult } from './results';
import { mayEditList, mayInspect, need } from './rights';
import { readSample, setSample } from './samples';
import { searchParts } from './search';
import { assign, repeat, start } from './start';
import { photo, upload, uploadForMany } from './uploads';

const own: Actions = {
  list(c) {
    const { state, user } = c.var;
    const pid = projectId(c);
    // Whoever is to check something finds it, also without a row in his menu.
    const isAsked = () => mayInspect(user) || visible(state, user).some(each => each.pid === pid);
    need(!pid || pagesOf(user, pid).includes('inspect') || isAsked());
    return listOf(c);
  },
  search: searchParts,
  self_create: start,
  assign,
  reinspect: repeat,
  result: saveResult,
  bulk_pass: passMany,
  lot: saveLot,
  manage,
  upload,
  upload_lot: uploadForMany,
  photo,
  sample: readSample,
  sample_set: setSample,
  async checklist_save(c) {
    const { code, items } = await c.req.json<{ code: string; items: string[] }>();
    need(mayEditList(c.var.user, code));
    const lists = checklists(c.var.state);
    if (!lists.has(code)) refuse('Bulunamadı.', 404);
    lists.set(code, typedItems(lists, items));
    return { ok: true };
  },
};

export const pages: Pages = {
  '/api/inspections.php': own,
  '/api/qual.php': plan,
  '/api/quality_context.php': context,
  '/api/inspection_doc.php': report,
  '/inspection_report.php': reportPage,
};
