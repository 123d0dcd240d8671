import { asSeen } from '@/core/asSeen';
import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { Certificate, CertRequest, CertType, Person } from '../model/records';
import { poolTypeName } from '../model/rules';
import { certIn, type Desk, personIn } from './desk';
import { hoursOf, targetsFor, usageOf } from './lookups';

const shownOn = ({ list, look }: Desk) => ({ shown: list, look });

/** What somebody who decides about a certificate has read of it; null for one that is gone. */
const seenOf = (cert?: Certificate) =>
  cert ? [cert.no, cert.from, cert.until, cert.file].map(text => text ?? '') : null;

/** Confirms what the user has seen, not what somebody has stored since. */
export async function verify(desk: Desk, { id }: Person, cert: Certificate) {
  await asSeen({
    ...shownOn(desk),
    read(list) {
      const now = certIn(list, id, cert.code);
      return { cert: seenOf(now), ok: !!now?.ok };
    },
    wanted: { ok: true },
    send: () => desk.post('cert_verify', { person_id: id, cert_code: cert.code }),
  });
  desk.tell(wt('pl.verified'));
}

export async function dropCert(desk: Desk, { id, name }: Person, cert: Certificate) {
  const question = wt('pl.cert_del_q', { n: name, c: poolTypeName(desk.list, cert.code) });
  if (!(await confirm(wt('pl.cert_del_t'), question, wt('pl.cert_del'), true))) return;
  await asSeen({
    ...shownOn(desk),
    read: list => ({ cert: seenOf(certIn(list, id, cert.code)) }),
    wanted: { cert: null },
    send: () => desk.post('cert_delete', { person_id: id, cert_code: cert.code }),
  });
  desk.tell(wt('pl.cert_deleted'));
}

export async function approve(desk: Desk, request: CertRequest) {
  await asSeen({
    ...shownOn(desk),
    read({ requests }) {
      const now = requests.find(({ id }) => id === request.id);
      return { status: now?.status, need: now?.need ?? '', waits: now?.pst === 'requested' };
    },
    wanted: { waits: false },
    send: () => desk.post('req_approve', { id: request.id }),
  });
  desk.tell(wt('pl.r_approved'));
}

/** Whether somebody still works here; nothing else about him matters for that. */
function setActive(desk: Desk, person: Person, active: boolean) {
  return asSeen({
    ...shownOn(desk),
    read(list) {
      const now = personIn(list, person.id);
      return { isThere: !!now, active: !!now?.active };
    },
    wanted: { active },
    send: () => desk.post(active ? 'reactivate' : 'leave', { id: person.id }),
  });
}

/** False when the user thinks better of it. */
export async function leaveCompany(desk: Desk, person: Person) {
  if (!(await confirm(wt('pl.leave_q', { n: person.name }), undefined, wt('pl.leave_btn')))) return false;
  await setActive(desk, person, false);
  desk.tell(wt('pl.left'));
  return true;
}

export async function comeBack(desk: Desk, person: Person) {
  await setActive(desk, person, true);
  desk.tell('');
}

/** Whoever has booked hours stays: he can only leave. */
export async function deletePerson(desk: Desk, person: Person) {
  const rows = await hoursOf(person.id);
  if (!rows) throw new Error(t('Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.', { s: 200 }));
  if (rows.length) return desk.open({ sheet: 'hours', person, rows });
  if (!(await confirm(wt('pl.delete_q', { n: person.name }), undefined, wt('pl.delete'), true))) return;
  await asSeen({
    ...shownOn(desk),
    read: list => ({ isThere: !!personIn(list, person.id) }),
    wanted: { isThere: false },
    send: () => desk.post('delete', { id: person.id }),
  });
  desk.tell(wt('pl.deleted'));
}

/** The password is in the answer alone: for an account whose answer was lost, somebody has to set another one. */
export async function openAccount(desk: Desk, person: Person) {
  if (!(await confirm(wt('pl.account_q', { n: person.name }), undefined, wt('pl.account_open')))) return;
  const reply = await asSeen({
    ...shownOn(desk),
    read(list) {
      const now = personIn(list, person.id);
      return { isThere: !!now, user: !!now?.user };
    },
    wanted: { user: true },
    send: () => desk.post('account', { id: person.id }),
  });
  if (reply?.created) desk.open({ sheet: 'account', account: reply.created });
  else await say(t('Hesap zaten açılmış'), t('Şifresi gösterilemedi: kullanıcı yönetiminde yeni bir şifre verin.'));
}

export const assign = async (desk: Desk, person: Person) =>
  desk.open({ sheet: 'assign', person, targets: await targetsFor(person.id) });

export const dropType = async (desk: Desk, code: string) =>
  desk.open({ sheet: 'dropType', code, usage: await usageOf(code) });

/** Takes a type of certificate into use, out of it, or away. */
export async function switchType(desk: Desk, code: string, wanted: 'on' | 'off' | 'gone') {
  const has = (types: readonly CertType[]) => types.some(type => type.code === code);
  await asSeen({
    ...shownOn(desk),
    read: ({ cert_types, cert_types_off }) => ({ is: has(cert_types) ? 'on' : has(cert_types_off) ? 'off' : 'gone' }),
    wanted: { is: wanted },
    send: () => desk.post(wanted === 'gone' ? 'cert_type_delete' : `cert_type_${wanted}`, { code }),
  });
  desk.tell(wanted === 'on' ? wt('pl.t_on_ok') : '');
}
