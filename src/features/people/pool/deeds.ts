/*
 * Carries out what is pressed in the pool: changes to people, certificates, requests and types. A
 * change usually asks first if it takes something away, then hands decide or asSeen the list on
 * screen, a way to look again, the wanted result and the request to send. What follows the await,
 * such as dropping leftover input and telling the user, is skipped when it throws. Assigning
 * somebody or dropping a type changes nothing here: it fetches what the sheet needs and opens it.
 */
import { asSeen } from '@/core/asSeen';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { unsavedIn } from '@/core/useDraft';
import { forgetCertificate } from '../model/forgetCertificate';
import type { Certificate, CertRequest, CertType, Person, PoolList } from '../model/records';
import { poolPersonDraft, poolTypeName } from '../model/rules';
import { certIn, type PoolHost, personIn } from './host';
import { hoursOf, targetsFor, usageOf } from './lookups';

/**
 * Pairs the list the user was looking at with the means to load it anew. Spread into each call
 * except that of switchType, which narrows both to one type itself.
 */
const shownOn = ({ data: list, look }: PoolHost) => ({ shown: list, look });

/** Confirms what the user has seen, not what somebody has stored since. */
export async function verify(host: PoolHost, { id }: Person, cert: Certificate) {
  await decide({
    ...shownOn(host),
    // A certificate has no id of its own here: person and code together name it. The result is
    // undefined when either is gone.
    find: list => certIn(list, id, cert.code),
    wanted: { ok: true },
    send: () => host.send('cert_verify', { person_id: id, cert_code: cert.code }),
  });
  host.tell(wt('pl.verified'));
}

export async function dropCert(host: PoolHost, person: Person, cert: Certificate) {
  const { id, name } = person;
  const question = wt('pl.cert_del_q', { n: name, c: poolTypeName(host.data, cert.code) });
  if (!(await confirm(wt('pl.cert_del_t'), question, wt('pl.cert_del'), true))) return;
  await decide({
    ...shownOn(host),
    find: list => certIn(list, id, cert.code),
    wanted: null,
    send: () => host.send('cert_delete', { person_id: id, cert_code: cert.code }),
  });
  // Comes after the deletion, so input belonging to the certificate isn't given up when the
  // request fails.
  forgetCertificate(id, cert.code);
  host.tell(wt('pl.cert_deleted'));
}

export async function approve(host: PoolHost, request: CertRequest) {
  await decide({
    ...shownOn(host),
    // Matched by id, as another load may bring other objects in another order.
    find: ({ requests }) => requests.find(({ id }) => id === request.id),
    wanted: { pst: 'approved' },
    send: () => host.send('req_approve', { id: request.id }),
  });
  host.tell(wt('pl.r_approved'));
}

/** Whether somebody still works here; nothing else about him matters for that. */
function setActive(host: PoolHost, person: Person, active: boolean) {
  return asSeen({
    ...shownOn(host),
    // Reduced to two plain booleans, so a phone number changed meanwhile makes no difference. The
    // double negation lets an active of 1 match the wanted true, and a missing person reads as not
    // there and not active.
    read(list) {
      const now = personIn(list, person.id);
      return { isThere: !!now, active: !!now?.active };
    },
    wanted: { active },
    send: () => host.send(active ? 'reactivate' : 'leave', { id: person.id }),
  });
}

/** False when the user thinks better of it. */
export async function leaveCompany(host: PoolHost, person: Person) {
  if (!(await confirm(wt('pl.leave_q', { n: person.name }), undefined, wt('pl.leave_btn')))) return false;
  await setActive(host, person, false);
  host.tell(wt('pl.left'));
  return true;
}

export async function comeBack(host: PoolHost, person: Person) {
  await setActive(host, person, true);
  host.tell('');
}

/** Names the form of somebody's details. */
export const detailsOf = (id: number) => `pool person ${id}`;

/** Whoever has booked hours stays: he can only leave. */
export async function deletePerson(host: PoolHost, person: Person) {
  // Three outcomes: no list throws, because silence isn't proof that there are no hours; one row
  // or more opens the hours sheet instead of deleting; an empty list goes on to the question.
  const rows = await hoursOf(person.id);
  if (!rows) throw new Error(t('Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.', { s: 200 }));
  if (rows.length) return host.open({ sheet: 'hours', person, rows });
  if (!(await confirm(wt('pl.delete_q', { n: person.name }), undefined, wt('pl.delete'), true))) return;
  await decide({
    ...shownOn(host),
    find: list => personIn(list, person.id),
    wanted: null,
    send: () => host.send('delete', { id: person.id }),
  });
  // Sheets that were left open for this person would otherwise outlive him. Those about others, or
  // about nobody, stay.
  forgetSheets<{ person?: Person }>('people', sheet => sheet.person?.id === person.id);
  // Uses the same form name and starting values as PersonForm, so both must change together, or
  // unsaved details of a deleted person would not be found.
  for (const { forget } of unsavedIn(detailsOf(person.id), poolPersonDraft(person))) forget?.();
  host.tell(wt('pl.deleted'));
}

/** The password is in the answer alone: for an account whose answer was lost, somebody has to set another one. */
export async function openAccount(host: PoolHost, person: Person) {
  if (!(await confirm(wt('pl.account_q', { n: person.name }), undefined, wt('pl.account_open')))) return;
  const reply = await asSeen({
    ...shownOn(host),
    read(list) {
      const now = personIn(list, person.id);
      return { isThere: !!now, user: !!now?.user };
    },
    wanted: { user: true },
    send: () => host.send('account', { id: person.id }),
  });
  // Without a created account in the reply there is no password to show, so the user is told to
  // set a new one.
  if (reply?.created) host.open({ sheet: 'account', account: reply.created });
  else await say(t('Hesap zaten açılmış'), t('Şifresi gösterilemedi: kullanıcı yönetiminde yeni bir şifre verin.'));
}

export const assign = async (host: PoolHost, person: Person) =>
  host.open({ sheet: 'assign', person, targets: await targetsFor(person.id) });

export const dropType = async (host: PoolHost, code: string) =>
  host.open({ sheet: 'dropType', code, usage: await usageOf(code) });

/** Takes a type of certificate into use, out of it, or away. */
export async function switchType(host: PoolHost, code: string, wanted: 'on' | 'off' | 'gone') {
  // Looks through both lists, since the type moves from one to the other when switched. For "on"
  // and "off" n is false on both sides, so a count going from 3 to 4 doesn't matter; for "gone"
  // the real count is compared.
  function typeIn({ cert_types, cert_types_off }: PoolList) {
    const type = [...cert_types, ...cert_types_off].find(each => each.code === code);
    // How many people hold one only matters when it is deleted.
    return type && { ...type, isOff: cert_types_off.includes(type), n: wanted === 'gone' && type.n };
  }
  await decide({
    shown: typeIn(host.data),
    look: async () => typeIn(await host.look()),
    // Both sides have already been narrowed to the one type by typeIn, so there is nothing left to
    // search.
    find: now => now,
    wanted: wanted === 'gone' ? null : { isOff: wanted === 'off' },
    // The wanted state is part of the action's name: "on" sends cert_type_on, "off" sends
    // cert_type_off.
    send: () => host.send(wanted === 'gone' ? 'cert_type_delete' : `cert_type_${wanted}`, { code }),
  });
  if (wanted === 'gone') forgetSheets<{ type?: CertType }>('people', ({ type }) => type?.code === code);
  host.tell(wanted === 'on' ? wt('pl.t_on_ok') : '');
}
