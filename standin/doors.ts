import type { MiddlewareHandler } from 'hono';
import { pageId } from './menus';
import type { Env } from './protocol';

/**
 * What the pages of a project load, and the rows of its menu that lead to them: whoever finds none of these is refused,
 * also by the address. An address without an action stands for all of its actions. Requests that aren't here are shared by
 * many pages, or their area asks itself.
 */
const ROWS: Record<string, string[]> = {
  '/api/overview.php': ['overview', 'proddash'],
  '/proje_ozeti.php': ['overview', 'finish'],
  '/api/fotograflar.php': ['photos'],
  '/api.php?get_project_files': ['files'],
  '/api.php?get_project_file': ['files'],
  '/api/app_modules.php?shipping': ['shipping', 'files', 'bom', 'tracking'],
  '/api/kurulum.php': ['setup', 'bom', 'scope', 'types'],
  // Who runs an area plans its people there, though he may not change the setup.
  '/api/setup.php': ['setup', 'portal', 'bom', 'scope', 'types'],
  '/api/asamalar.php': ['stages'],
  '/api/planfiles.php': ['schedule'],
  '/api/lookahead.php': ['lookahead', 'stages'],
  '/lookahead.php': ['lookahead', 'stages'],
  '/api/speed.php': ['speed', 'proddash'],
  '/api/speed.php?compare': ['speed'],
  '/speed.php': ['speed', 'proddash'],
  '/api.php?steel_productivity': ['productivity'],
  '/api.php?steel_progress_history': ['productivity'],
  '/api/partrev.php': ['partrev', 'nt'],
  '/api/work.php?get': ['yapilan_is', 'daily'],
  '/api/awform.php?get': ['atolye_takip', 'kalite'],
  '/api/awform.php?list': ['atolye_takip', 'kalite'],
  '/api/daily.php?puantaj': ['puantaj', 'daily'],
  '/api/reminders.php?list': ['meetings'],
  '/api/diary.php': ['sr'],
  '/diary.php': ['sr'],
  '/reports.php?sr_view': ['sr'],
  '/api/quality_context.php': ['kalite'],
  '/api/qual.php?itp': ['inspect', 'checklists'],
  // What the customer sees: for whoever sets it up, or publishes for him.
  '/client.php': ['portal', 'ncr', 'dossier'],
  '/client_doc.php': ['portal', 'ncr', 'dossier'],
  '/abnahme.php': ['acceptance', 'restpunkte'],
  // The inspections lead to it, too.
  '/api/qual_dossier_context.php': ['dossier', 'inspect'],
  '/qual_dossier.php': ['dossier', 'inspect'],
  '/api/ncr.php?missing_list': ['purchase'],
  '/api.php?pnl_load': ['pnl'],
  '/api.php?field_chat_get': ['chat'],
  '/api.php?field_chat_send': ['chat'],
  '/api.php?field_chat_delete': ['chat'],
  '/api.php?field_file_get': ['chat'],
  '/api.php?field_audio_get': ['chat'],
};

export const doors: MiddlewareHandler<Env> = async (c, next) => {
  const { path } = c.req;
  const rows = ROWS[`${path}?${c.req.query('a') ?? c.req.query('action')}`] ?? ROWS[path];
  if (rows && c.req.query('pid')) pageId(c, ...rows);
  await next();
};
