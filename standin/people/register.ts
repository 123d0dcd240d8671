import type { Context } from 'hono';
import type { Audit, Register } from '@/features/people/certs/records';
import { today } from '../days';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import { sum } from '../sum';
import { ownersIn } from '../tasks/tasks';
import { COMPANIES } from '../users/companies';
import { roleIn } from '../users/rights';
import { roleOf } from '../users/roles';
import { addAction, mayAct } from './certActions';
import { certGaps, gapsOf, mayRequest } from './certGaps';
import { certTypesIn } from './certTypes';
import { applyMissing, certOf, crewOf, memberIn, people, personWith, validity } from './people';
import { saveCert, verifiedBy } from './pool/changes';
import { labelOf } from './pool/list';
import { may, poolRights } from './pool/rights';
import { type Person, tradeIn } from './records';
import { requirements, standingOf } from './requirements';

const AUDITORS = ['admin', 'management', 'project_manager', 'quality_manager', 'hse_officer'];

const mayAudit = ({ var: { user } }: Context<Env>) =>
  AUDITORS.includes(roleIn(user, 'people')) && poolRights(user).read;

/** The user's projects that are still under way, or the one that is asked about. */
function projectsOf(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const own = state.projects.filter(({ id, completed }) => user.projects.includes(id) && !completed);
  return { own, asked: pid ? state.projects.filter(({ id }) => id === pid) : own };
}

function register(c: Context<Env>): Register {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { own, asked } = projectsOf(c);
  const rights = poolRights(user);
  if (!rights.read) refuse('Bu işlem için yetkiniz yok.', 403);
  const all = !pid && c.req.query('all') === '1' && rights.read;
  const isShown = (person: Person) => !person.left_at && (all || asked.some(({ id }) => memberIn(person, id)));
  const lacking = asked.flatMap(({ id }) =>
    requirements(state, id).flatMap(requirement =>
      requirement.scope === 'all'
        ? standingOf(state, id, requirement).missing.map(person => ({ person, code: requirement.cert_code }))
        : [],
    ),
  );
  const shown = people(state)
    .filter(isShown)
    .map(person => ({
      id: person.person_id,
      name: person.name,
      trade: tradeIn(user.lang, person.trade),
      company: person.employer_name ?? COMPANIES[person.employer],
      projects: own.flatMap(({ id }) => {
        const member = memberIn(person, id);
        return member ? { label: labelOf(state, id), area: member.area } : [];
      }),
      apply_missing: applyMissing(person),
      certs: person.certs.map(({ file_id, verified_at, verified_by, ...cert }) => ({
        ...cert,
        state: validity(cert),
        verified: !!verified_at,
        verified_by: verified_by ?? '',
        file: file_id == null ? '' : state.files[file_id]?.name || '1',
      })),
      missing: lacking
        .filter(each => each.person === person && !certOf(person, each.code))
        .map(({ code }) => ({ code })),
    }));
  const count = (isIt: (cert: (typeof shown)[0]['certs'][0]) => boolean) =>
    sum(shown, ({ certs }) => certs.filter(isIt).length);
  return {
    kpi: {
      expired: count(({ state: now }) => now === 'expired'),
      soon: count(({ state: now }) => now === 'soon'),
      missing: sum(shown, ({ missing }) => missing.length),
      pending: count(({ verified }) => !verified),
    },
    can: { write: rights.certs, verify: rights.verify, audit: mayAudit(c), global: rights.read },
    all,
    cert_types: certTypesIn(state, user.lang).filter(({ off }) => !off),
    projects: own.map(({ id }) => ({ id, label: labelOf(state, id) })),
    requirements: pid
      ? requirements(state, pid).map(requirement => {
          const { crew, holders, missing, isMet } = standingOf(state, pid, requirement);
          const { cert_code, area, scope, min } = requirement;
          return {
            cert_code,
            area,
            scope,
            min_count: min,
            holders: holders.length,
            in_area: crew.length,
            ok: isMet,
            missing: missing.map(({ name }) => ({ name })),
          };
        })
      : [],
    people: shown,
  };
}

export function audit(c: Context<Env>): Audit {
  if (!mayAudit(c)) refuse('Bu işlem için yetkiniz yok.', 403);
  const { state, user } = c.var;
  const { own, asked } = projectsOf(c);
  const area = c.req.query('area');
  const isHere = (each: { area?: string | null }) => !area || each.area === area;
  const rows = asked.flatMap(({ id }) =>
    gapsOf(state, id, user.lang)
      .filter(isHere)
      .map(gap => ({
        ...gap,
        key: `${id}-${gap.key}`,
        pid: id,
        project: labelOf(state, id),
        can_request: mayRequest(c, id),
      })),
  );
  const projects = asked.map(({ id }) => {
    const standings = requirements(state, id)
      .filter(isHere)
      .map(requirement => ({ requirement, ...standingOf(state, id, requirement) }));
    const needed = ({ requirement: { scope, min }, crew }: (typeof standings)[0]) =>
      scope === 'all' ? crew.length : min;
    const crew = new Set([...crewOf(state, id, 'shop'), ...crewOf(state, id, 'site')]);
    return {
      id,
      label: labelOf(state, id),
      members: crew.size,
      open: rows.filter(({ pid }) => pid === id).length,
      ok: sum(standings, each => Math.min(each.holders.length, needed(each))),
      slots: sum(standings, needed),
    };
  });
  const slots = sum(projects, each => each.slots);
  return {
    rows,
    projects,
    today: today(),
    can: { action: mayAct(user) },
    rate: slots ? Math.round((sum(projects, ({ ok }) => ok) / slots) * 100) : null,
    all_projects: own.map(({ id }) => ({ id, label: labelOf(state, id) })),
  };
}

type Change = { person_id: number; cert_code: string };

/** Changes a certificate with the right to do so, and answers with the register. */
const change =
  (right: 'certs' | 'verify', change: (c: Context<Env>, person: Person, sent: Change) => unknown) =>
  async (c: Context<Env>) => {
    if (!poolRights(c.var.user)[right]) refuse('Bu işlem için yetkiniz yok.', 403);
    const isForm = !!c.req.header('content-type')?.startsWith('multipart');
    const sent: Change = isForm ? (c.req.query() as unknown as Change) : await c.req.json();
    await change(c, personWith(c.var.state, sent.person_id) ?? refuse('Bulunamadı.', 404), sent);
    return register(c);
  };

const heldBy = (person: Person, { cert_code }: Pick<Change, 'cert_code'>) =>
  certOf(person, cert_code) ?? refuse('Bulunamadı.', 404);

/** What the register and the audit ask of `/api/certs.php`. */
export const registerActions: Actions = {
  list: register,
  audit,
  gaps: certGaps,
  action: addAction,
  owners(c) {
    const pid = projectId(c);
    may(c, 'read');
    return { owners: ownersIn(c.var.state, pid).map(user => ({ id: user.id, name: user.name, role: roleOf(user) })) };
  },
  save: change('certs', (c, person, { person_id: _, ...cert }) => {
    if (!cert.cert_code) refuse('Belge türünü seçin.');
    saveCert(c, person, cert);
  }),
  upload: change('certs', async (c, person, sent) => {
    const file = (await c.req.formData()).get('files[]');
    if (!(file instanceof File)) refuse('Dosya alınamadı — tekrar deneyin.');
    heldBy(person, sent).file_id = c.var.state.files.push(file as File) - 1;
  }),
  verify: change('verify', (c, person, sent) => Object.assign(heldBy(person, sent), verifiedBy(c.var.user))),
  delete: change('certs', (_, person, { cert_code }) => {
    person.certs = person.certs.filter(cert => cert.cert_code !== cert_code);
  }),
};
