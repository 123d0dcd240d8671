import type { Context } from 'hono';
import { today } from '../../days';
import { log } from '../../history/changes';
import { type Actions, type Env, type Pages, refuse } from '../../protocol';
import { allPurchases, note } from '../../purchasing/purchases';
import { tellApproved } from '../../purchasing/told';
import { trainings } from '../../safety/trainings';
import { openAccount } from '../../users/accounts';
import { companies, employerOf } from '../../users/companies';
import type { Words } from '../../words';
import { type Absence, absences } from '../absences';
import { certRequests } from '../certRequests';
import { addCertType, certTypes } from '../certTypes';
import { certOf, memberIn, people } from '../people';
import { addTrade } from '../records';
import { requirements } from '../requirements';
import {
  hoursOf,
  leaveCompany,
  namesakes,
  type PersonBody,
  personOf,
  saveCert,
  savePerson,
  verifiedBy,
} from './changes';
import { companyKey, labelOf, poolFields, wholePool } from './list';
import { poolDoc } from './paper';
import { allowed, may } from './rights';

type Names = { tr: string; de: string; en: string };

const wordsOf = ({ tr, de, en }: Names): Words => [tr || de || en, de || tr || en, en || tr || de];

const typeOf = (c: Context<Env>, code: string) =>
  certTypes(c.var.state).find(type => type.code === code) ?? refuse('Bulunamadı.', 404);

const requestIn = (c: Context<Env>, id: unknown) =>
  certRequests(c.var.state).find(request => request.id === Number(id)) ?? refuse('Bulunamadı.', 404);

function usageOf({ var: { state } }: Context<Env>, code: string) {
  const holders = people(state).filter(person => certOf(person, code));
  const counts = {
    reqs: state.projects.flatMap(({ id }) => requirements(state, id)).filter(each => each.cert_code === code).length,
    trainings: trainings(state).filter(each => each.cert_code === code).length,
    requests: certRequests(state).filter(each => each.cert_code === code).length,
  };
  return {
    ...counts,
    used: holders.length > 0 || Object.values(counts).some(Boolean),
    people: holders.map(({ person_id: id, name, employer, employer_name, left_at }) => {
      const company = employer_name ?? companies(state).find(each => each.code === employer)?.name ?? '';
      return { id, name, company, active: !left_at };
    }),
  };
}

/** Takes a type out of use, or back into it. */
const use = (off: boolean) => async (c: Context<Env>) => {
  const { code } = await allowed<{ code: string }>(c, 'certs');
  typeOf(c, code).off = off;
  return poolFields(c, 'cert_types', 'cert_types_off');
};

type Uploaded = Partial<Record<'cert_no' | 'issued_on' | 'valid_until', string>>;

async function uploaded(c: Context<Env>) {
  const { file, ...fields } = Object.fromEntries(await c.req.formData());
  const file_id = file instanceof File ? c.var.state.files.push(file) - 1 : undefined;
  return { ...(fields as Uploaded), ...(file_id !== undefined && { file_id }) };
}

const actions: Actions = {
  list(c) {
    may(c, 'read');
    return wholePool(c);
  },
  /** Names those who may be the same, in place of saving a second one. */
  async person_save(c) {
    const body = await allowed<PersonBody>(c, 'pool');
    const isRenamed = !body.id || personOf(c, body.id).name !== body.full_name.trim();
    const dup = isRenamed && !body.force ? namesakes(c.var.state, c.var.user.lang, body) : [];
    if (dup.length) return { dup };
    const { person_id: id } = savePerson(c, body);
    return { id, ...poolFields(c, 'people') };
  },
  async leave(c) {
    leaveCompany(c, personOf(c, (await allowed<{ id: number }>(c, 'leave')).id));
    return poolFields(c, 'people');
  },
  async reactivate(c) {
    personOf(c, (await allowed<{ id: number }>(c, 'leave')).id).left_at = undefined;
    return poolFields(c, 'people');
  },
  async hours_of(c) {
    return { rows: hoursOf(c.var.state, personOf(c, (await allowed<{ id: number }>(c, 'leave')).id)) };
  },
  async delete(c) {
    const person = personOf(c, (await allowed<{ id: number }>(c, 'leave')).id);
    if (hoursOf(c.var.state, person).length) refuse('Geçersiz durum.', 409);
    people(c.var.state).splice(people(c.var.state).indexOf(person), 1);
    return poolFields(c, 'people', 'requests');
  },
  async absence(c) {
    const absence = await allowed<Absence>(c, 'pool');
    if (absence.to < absence.from) refuse('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.');
    absences(c.var.state).push({ ...absence, person_id: personOf(c, absence.person_id).person_id });
    return poolFields(c, 'people');
  },
  async trade_add(c) {
    const code = addTrade(c.var.state, wordsOf(await allowed<Names>(c, 'pool')));
    return { code, ...poolFields(c, 'trades') };
  },
  async company_add(c) {
    const { short, kind, legal, sub_of, address } = await allowed<Record<string, string>>(c, 'company');
    const code = `own_${companies(c.var.state).length + 1}`;
    const said = { code, name: short ?? '', legal_name: legal ?? '', address: address ?? '' };
    const isOwn = kind === 'own';
    const company = { ...said, kind: isOwn ? 'internal' : 'partner', sub_of: isOwn ? '' : (sub_of ?? '') } as const;
    companies(c.var.state).push(company);
    return { key: companyKey(company), ...poolFields(c, 'companies') };
  },
  async account(c) {
    const { state, user } = c.var;
    const person = personOf(c, (await allowed<{ id: number }>(c, 'account')).id);
    if (state.users.some(each => each.person === person.person_id)) refuse('Geçersiz durum.', 409);
    const { name, email, person_id, teams } = person;
    const projects = teams.filter(({ removed_at }) => !removed_at).map(({ pid }) => pid);
    const { account, password } = openAccount(state, {
      name,
      email,
      company: employerOf(state, person),
      projects,
      person: person_id,
      role: 'field_worker',
    });
    const line = { module: 'setup', entity: 'account', entity_id: account.id, action: 'create' } as const;
    log(state, user, { ...line, summary: `Hesap açıldı: ${name}` });
    return { created: { name, username: account.username, password, days: 14 }, ...poolFields(c, 'people') };
  },
  async assign_targets(c) {
    const { state, user } = c.var;
    const person = personOf(c, (await allowed<{ person_id: number }>(c, 'assign')).person_id);
    const open = state.projects.filter(
      ({ id, completed }) => !completed && user.projects.includes(id) && !memberIn(person, id),
    );
    return { projects: open.map(({ id }) => ({ pid: id, label: labelOf(state, id), areas: ['shop', 'site'] })) };
  },
  async cert_save(c) {
    const { person_id, ...cert } = await allowed<Uploaded & { person_id: number; cert_code: string }>(c, 'certs');
    saveCert(c, personOf(c, person_id), cert);
    return poolFields(c, 'people', 'cert_types');
  },
  async cert_upload(c) {
    may(c, 'certs');
    const { person_id, cert_code = '' } = c.req.query();
    const person = personOf(c, person_id);
    const cert = certOf(person, cert_code) ?? refuse('Bulunamadı.', 404);
    const { file_id, ...fields } = await uploaded(c);
    cert.file_id = file_id;
    if (Object.keys(fields).length) saveCert(c, person, { cert_code, ...fields });
    return poolFields(c, 'people');
  },
  async cert_verify(c) {
    const { person_id, cert_code } = await allowed<{ person_id: number; cert_code: string }>(c, 'verify');
    const cert = certOf(personOf(c, person_id), cert_code) ?? refuse('Bulunamadı.', 404);
    Object.assign(cert, verifiedBy(c.var.user));
    return poolFields(c, 'people');
  },
  async cert_delete(c) {
    const { person_id, cert_code } = await allowed<{ person_id: number; cert_code: string }>(c, 'certs');
    const person = personOf(c, person_id);
    person.certs = person.certs.filter(cert => cert.cert_code !== cert_code);
    return poolFields(c, 'people', 'cert_types', 'cert_types_off');
  },
  async cert_type_save(c) {
    const body = await allowed<Names & { code: string; months: number | string; hse: number }>(c, 'certs');
    const said = { name: wordsOf(body), validity_months: Number(body.months) || 0, hse: !!Number(body.hse) };
    if (body.code) Object.assign(typeOf(c, body.code), said);
    else addCertType(c.var.state, said.name, said.validity_months, said.hse);
    return poolFields(c, 'cert_types');
  },
  async cert_type_usage(c) {
    const { code } = await allowed<{ code: string }>(c, 'certs');
    return { usage: usageOf(c, typeOf(c, code).code) };
  },
  cert_type_off: use(true),
  cert_type_on: use(false),
  async cert_type_delete(c) {
    const type = typeOf(c, (await allowed<{ code: string }>(c, 'certs')).code);
    if (usageOf(c, type.code).used) refuse('Geçersiz durum.', 409);
    certTypes(c.var.state).splice(certTypes(c.var.state).indexOf(type), 1);
    return poolFields(c, 'cert_types', 'cert_types_off');
  },
  async req_approve(c) {
    const { purchase } = requestIn(c, (await allowed<{ id: number }>(c, 'approve')).id);
    const row = allPurchases(c.var.state).find(({ id }) => id === purchase) ?? refuse('Bulunamadı.', 404);
    if (!['req', 'quote'].includes(row.st)) refuse('Geçersiz durum.', 409);
    Object.assign(row, { st: 'appr', approved_at: today() });
    note(row, c.var.user.name, 'Onaylandı', 'Freigegeben', 'Approved');
    tellApproved({ ...c.var, row });
    return poolFields(c, 'requests');
  },
  /** The certificate has arrived, and with it the purchase. */
  async req_done(c) {
    may(c, 'certs');
    const request = requestIn(c, c.req.query('rid'));
    if (request.status !== 'open') refuse('Geçersiz durum.', 409);
    saveCert(c, personOf(c, request.person_id), { cert_code: request.cert_code, ...(await uploaded(c)) });
    Object.assign(request, { status: 'done', done_at: today() });
    const row = allPurchases(c.var.state).find(({ id }) => id === request.purchase);
    if (row) {
      row.st = 'recv';
      note(row, c.var.user.name, 'Belge geldi', 'Nachweis eingegangen', 'Certificate arrived');
    }
    return poolFields(c, 'people', 'requests', 'cert_types');
  },
};

/** Everybody who works for the group, with his company and his certificates. */
export const pages: Pages = {
  '/api/pool.php': actions,
  '/api/people.php': {
    async pool_doc(c) {
      const { ids } = await allowed<{ ids: number[] }>(c, 'pdf');
      return { doc: poolDoc(c, ids) };
    },
  },
};
