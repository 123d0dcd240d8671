import type { Context } from 'hono';
import type {
  CoverReply,
  DeliveryReply,
  DossierContext,
  DossierCover,
  DossierSummary,
} from '@/features/quality/dossier/records';
import { unpublish } from '../../clientDocs/docs';
import { stamp, today } from '../../days';
import { isOpen, ncrs } from '../../ncr/ncrs';
import { isOver } from '../../projects/over';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { RoleKey } from '../../users/records';
import { roleIn } from '../../users/rights';
import { roleOf } from '../../users/roles';
import { inspectorOf } from '../inspectors';
import { openChecks } from '../open';
import { dossierDoc } from './document';
import { dossiers } from './dossiers';
import { factsOf, scopesOf } from './facts';
import { SECTIONS } from './sections';
import { warningsOf } from './warnings';

const WRITERS: RoleKey[] = ['admin', 'management', 'project_manager', 'quality_manager'];

function visit(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const project = state.projects.find(({ id }) => id === pid) ?? refuse('Proje bulunamadı', 404);
  if (roleOf(user) === 'hse_officer') refuse('Bu işlem için yetkiniz yok.', 403);
  const can = WRITERS.includes(roleIn(user, 'inspections')) && !isOver(state, pid);
  return { state, user, pid, project, can, dossier: dossiers(state, pid) };
}

function toWrite(c: Context<Env>) {
  const visitor = visit(c);
  if (!visitor.can) refuse('Bu işlem için yetkiniz yok.', 403);
  return visitor;
}

function context(c: Context<Env>): DossierContext {
  const { user, project, can, dossier } = visit(c);
  const { completed, number, name } = project;
  return { can, completed, project: { number, name }, ...dossier, me: user.name, lang: 'de', today: today() };
}

function dossier(c: Context<Env>) {
  const { state, user, pid, project } = visit(c);
  const { fmt, lang = 'de', rev = '0', docno = '', prep = '', appr = '', secs = '', ship, stage } = c.req.query();
  if (fmt === 'doc') {
    return dossierDoc(state, pid, { lang, rev, docno, prep, appr, secs: secs.split(',').filter(Boolean), ship, stage });
  }
  const facts = factsOf(state, pid, lang, { ship, stage });
  const { say, steel } = facts;
  const sections = Object.entries(SECTIONS);
  return {
    secs: Object.fromEntries(sections.map(([key, { name }]) => [key, say(...name)])),
    cnt: Object.fromEntries(sections.map(([key, { count }]) => [key, count(facts)])),
    warn: warningsOf(state, facts, !ship && !stage),
    scopes: scopesOf(steel, lang),
    docno: `QD-${project.number}-01`,
    me: user.name,
    qm: inspectorOf(state, pid).name,
  } satisfies DossierSummary;
}

export const pages: Pages = {
  '/qual_dossier.php': dossier,
  '/api/qual_dossier_context.php': {
    '': context,
    async meta_save(c) {
      toWrite(c).dossier.meta = await c.req.json();
      return { ok: true };
    },
  },
  '/api/kapanis.php': {
    async qd_save(c): Promise<CoverReply> {
      const { dossier } = toWrite(c);
      const cover = await c.req.json<DossierCover>();
      dossier.cover = { ...cover, docno: cover.docno.trim() };
      return { cover: dossier.cover };
    },
    async qd_made(c) {
      const { dossier, user } = toWrite(c);
      const { rev } = await c.req.json<DossierCover>();
      dossier.made = { rev, at: stamp(), by: user.name };
      return { made: dossier.made };
    },
    /** Whatever is to be settled before is asked about; open records count as on the page that completes a project. */
    async qd_delivered(c): Promise<DeliveryReply> {
      const { dossier, state, pid, user } = toWrite(c);
      const { on, date, force } = await c.req.json();
      const [ncr, insp] = [ncrs(state, pid).filter(isOpen).length, openChecks(state, pid).length];
      const isWhole = !warningsOf(state, factsOf(state, pid, user.lang ?? 'de')).length;
      if (on && !force && !isWhole) return { confirm: 1, ncr, insp };
      dossier.delivered = on ? { at: date, by: user.name } : null;
      if (!on) unpublish(state, pid, 'qd');
      return { delivered: dossier.delivered };
    },
  },
};
