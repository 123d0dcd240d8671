import type { Context } from 'hono';
import type { CertRequestBody, CertRequested } from '@/features/people/model/requests';
import type { Certificate } from '@/shared/forms/team/records';
import { days } from '../daily/days';
import { visit } from '../daily/rights';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import { fileReply } from '../uploads';
import { type Absence, absences } from './absences';
import { certsPage } from './auditPaper';
import { mayRequest } from './certGaps';
import { requestCert } from './certRequests';
import { addCertType, certTypesIn } from './certTypes';
import { crewDoc } from './crew';
import { peopleActions } from './older';
import { certOf } from './people';
import { personOf, saveCert } from './pool/changes';
import { allowed, may } from './pool/rights';
import { registerActions } from './register';
import { team } from './team';

const actions: Actions = {
  ...peopleActions,
  team_doc: c => ({ doc: crewDoc(c) }),
  /** Answers on how many of the days hours are booked all the same. */
  async absence_save(c) {
    const { state, user } = c.var;
    const { person_id, kind, from, to, note } = await c.req.json<Absence>();
    // Whoever keeps the days of a project enters who is away, too.
    const keeper = projectId(c) ? visit(c) : undefined;
    if (!keeper?.areas.some(area => keeper.writes(area, user.company ?? ''))) may(c, 'pool');
    const { worker_id } = personOf(c, person_id);
    absences(state).push({ person_id, kind, from, to, note });
    const booked = days(state, projectId(c)).filter(
      ({ work_date, worker_hours }) => work_date >= from && work_date <= to && worker_hours[worker_id],
    );
    return { ok: true, hours_days: new Set(booked.map(({ work_date }) => work_date)).size || undefined };
  },
  async cert_type_add(c) {
    const { validity_months, ...names } = await allowed<Record<string, string>>(c, 'certs');
    const { state, user } = c.var;
    const name = Object.values(names).find(Boolean) || refuse('Türün adını yazın.');
    const code = addCertType(state, [name, name, name], Number(validity_months));
    return { code, cert_types: certTypesIn(state, user.lang).filter(({ off }) => !off) };
  },
  async cert_save(c) {
    const { person_id, pid: _, ...cert } = await allowed<Certificate & { person_id: number; pid?: number }>(c, 'certs');
    saveCert(c, personOf(c, person_id), cert);
    return { ok: true };
  },
  async cert_upload(c) {
    may(c, 'certs');
    const cert = certIn(c);
    const file = (await c.req.formData()).get('files[]');
    if (!(file instanceof File)) refuse('Dosya alınamadı — tekrar deneyin.');
    cert.file_id = c.var.state.files.push(file as File) - 1;
    return { ok: true };
  },
  async cert_delete(c) {
    const { person_id, cert_code } = await allowed<{ person_id: number; cert_code: string }>(c, 'certs');
    const person = personOf(c, person_id);
    person.certs = person.certs.filter(cert => cert.cert_code !== cert_code);
    return { ok: true };
  },
};

const certs: Actions = {
  ...registerActions,
  /** Asked for again, it is the same request. */
  async request(c): Promise<CertRequested> {
    const pid = projectId(c);
    const { state, user } = c.var;
    const { person_id, birth_date, birth_place, area: _, ...request } = await c.req.json<CertRequestBody>();
    const person = personOf(c, person_id);
    if (!mayRequest(c, pid)) refuse('Bu işlem için yetkiniz yok.', 403);
    if (person.left_at) refuse('Geçersiz durum.', 409);
    Object.assign(person, birth_date && { birth_date }, birth_place && { birth_place });
    const { from, purchase, id } = requestCert(state, user, person, { pid, ...request });
    return { sub: from === 'sub', seq: purchase ?? id };
  },
  file(c) {
    may(c, 'read');
    const file = c.var.state.files[certIn(c).file_id ?? -1];
    return file ? fileReply(c, file.name, file.stream()) : refuse('Bulunamadı.', 404);
  },
};

function certIn(c: Context<Env>) {
  const { person_id, cert_code } = c.req.query();
  return certOf(personOf(c, Number(person_id)), cert_code ?? '') ?? refuse('Bulunamadı.', 404);
}

/** Absences and certificates of the people on a project, and who is in its team. */
export const pages: Pages = {
  '/api/people.php': actions,
  '/api/certs.php': certs,
  '/api/team.php': team,
  '/certs.php': certsPage,
};
