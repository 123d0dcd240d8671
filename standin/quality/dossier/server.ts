import type { Context } from 'hono';
import type {
  CoverReply,
  DeliveryReply,
  DossierContext,
  DossierCover,
  DossierSummary,
} from '@/features/quality/dossier/records';
import { stamp, today } from '../../days';
import { isOpen, ncrs } from '../../ncr/ncrs';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { RoleKey } from '../../users/records';
import { roleOf } from '../../users/roles';
import { openChecks } from '../open';
import { dossierDoc } from './document';
import { dossiers } from './dossiers';
import { factsOf, scopesOf } from './facts';
import { SECTIONS } from './sections';

const WRITERS: RoleKey[] = ['admin', 'management', 'project_manager', 'quality_manager'];

function visit(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const project = state.projects.find(({ id }) => id === pid) ?? refuse('Proje bulunamadı', 404);
  if (roleOf(user) === 'hse_officer') refuse('Bu işlem için yetkiniz yok.', 403);
  const can = WRITERS.includes(roleOf(user)) && !project.completed;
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
  const { say, meta, reports, checks, welders, steel } = facts;
  const sections = Object.entries(SECTIONS);
  const openParts = checks.filter(({ status }) => status === 'open');
  const open = [reports.filter(isOpen).length, (ship || stage ? openParts : openChecks(state, pid)).length];
  const warnings: [unknown, string][] = [
    [
      !meta.qd_exc,
      say('Uygulama sınıfı girilmedi.', 'Die Ausführungsklasse fehlt.', 'The execution class is missing.'),
    ],
    [
      !meta.qd_dop,
      say(
        'Performans beyanı girilmedi.',
        'Die Leistungserklärung fehlt.',
        'The declaration of performance is missing.',
      ),
    ],
    [
      open[0],
      say(`Açık uygunsuzluk: ${open[0]}`, `Offene Abweichungen: ${open[0]}`, `Open non-conformances: ${open[0]}`),
    ],
    [open[1], say(`Açık denetim: ${open[1]}`, `Offene Prüfungen: ${open[1]}`, `Open inspections: ${open[1]}`)],
    ...welders
      .filter(({ certs }) => !certs.some(({ valid_until }) => (valid_until ?? '') >= today()))
      .map(({ name }): [unknown, string] => [
        true,
        say(`Kaynakçı belgesi yok: ${name}`, `Schweißerprüfung fehlt: ${name}`, `No welder qualification: ${name}`),
      ]),
  ];
  return {
    secs: Object.fromEntries(sections.map(([key, { name }]) => [key, say(...name)])),
    cnt: Object.fromEntries(sections.map(([key, { count }]) => [key, count(facts)])),
    warn: warnings.flatMap(([isSo, text]) => (isSo ? text : [])),
    scopes: scopesOf(steel, lang),
    docno: `QD-${project.number}-01`,
    me: user.name,
    qm: 'Ingrid Löwenstein',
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
    /** What is open counts as on the page that completes a project. */
    async qd_delivered(c): Promise<DeliveryReply> {
      const { dossier, state, pid, user } = toWrite(c);
      const { on, date, force } = await c.req.json();
      const [ncr, insp] = [ncrs(state, pid).filter(isOpen).length, openChecks(state, pid).length];
      if (on && !force && (ncr || insp)) return { confirm: 1, ncr, insp };
      dossier.delivered = on ? { at: date, by: user.name } : null;
      return { delivered: dossier.delivered };
    },
  },
};
