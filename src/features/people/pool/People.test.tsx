import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { addMonths } from '@/core/dates';
import { waitingWork } from '@/core/session/keptWork';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { docNow } from '@/shared/report/openReport';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { addDays, today } from '../../../../standin/days';
import { standinInTest } from '../../../../standin/inTests';
import { absences } from '../../../../standin/people/absences';
import { certRequests, requestCert } from '../../../../standin/people/certRequests';
import { certTypes } from '../../../../standin/people/certTypes';
import { certOf, join, memberIn, people, personWith } from '../../../../standin/people/people';
import type { Person } from '../../../../standin/people/records';
import { allPurchases } from '../../../../standin/purchasing/purchases';
import { HALL } from '../../../../standin/sample/projects';
import type { Account } from '../../../../standin/state';
import { companies } from '../../../../standin/users/companies';
import People from './People';

const path = (action: string) => `/api/pool.php?a=${action}`;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/people${query}`, { people: People, docview: () => null });

const person = (id: number) => personWith(server.state, id) as Person;
const cert = (id: number, code: string) => certOf(person(id), code);
const named = (name: string) => people(server.state).filter(each => each.name === name);
const posted = () => server.received.filter(({ method }) => method === 'POST').map(each => each.path);

/** The first answer gets lost; a second press must not do it again. */
async function pressTwice(name: string, action: string, how: 'lostReply' | 'lostRequest' = 'lostReply') {
  server.fail(path(action), how);
  await press(name);
  await screen.findByText(/^Keine Verbindung/);
  await press(name);
}

test('somebody is found by name and trade, and what was typed on his page is asked for on the way back', async () => {
  await open('markus');
  await type('Name, Beruf, Nachweis suchen', 'monteur ibrahim');
  await waitFor(() => expect(screen.queryByText('Hasan Yıldırım')).toBeNull());
  await press(/^İbrahim Şahin/, 'link');
  await type('Telefon', '0170');
  await press('Pool');
  await press('Abbrechen');
  await press('Angaben speichern');
  await screen.findByText('Person gespeichert.');
  expect(person(103).phone).toBe('0170');
  await press('Pool');
  // The search is still there.
  expect(await screen.findByDisplayValue('monteur ibrahim')).toBeVisible();
});

test('details that found no line lead back to their person', async () => {
  await open('markus');
  await press(/^İbrahim Şahin/, 'link');
  await type('Telefon', '0170');
  server.fail(path('person_save'), 'lostRequest');
  await pressAll('Angaben speichern', 'OK', 'Pool', 'Später senden', 'Ansehen', 'Seite öffnen', 'Angaben speichern');
  expect(person(103).phone).toBe('0170');
});

test('a certificate that is deleted while a change to it waits leaves nothing to send', async () => {
  await open('markus', '?hash=107');
  await press('Bearbeiten');
  await type('Nachweis-Nr.', 'H-77');
  server.fail(path('cert_save'), 'lostReply');
  await pressAll('Speichern', 'Schließen', 'Später senden');
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  const del = async () => {
    await userEvent.press((await screen.findAllByRole('button', { name: 'Löschen' }))[0] as ReactTestInstance);
    await pressAll('Löschen');
  };
  await del();
  // He first sees what it says by now.
  await press('OK');
  await del();
  expect(waitingWork.read()).toEqual({});
});

test('a request for a new certificate still waits when the old one is deleted', async () => {
  certRequests(server.state).length = 0;
  await open('markus', '?tab=cert');
  await screen.findAllByText('Çağrı Gündoğdu');
  await press('Nachweis anfordern');
  await type('Notiz', 'Für den Autokran');
  server.fail('/api/certs.php?a=request', 'lostRequest');
  await pressAll('Anfordern', 'Schließen', 'Später senden');
  await press('Çağrı Gündoğdu', 'link');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Löschen' }))[0] as ReactTestInstance);
  await pressAll('Löschen');
  expect(cert(105, 'mobile_crane')).toBeUndefined();
  await press(/^1 Eintrag wartet auf Versand/);
  await pressAll('Anfordern');
  expect(certRequests(server.state)).toMatchObject([{ person_id: 105, note: 'Für den Autokran' }]);
});

twoPeople('the details of a person', {
  async open() {
    await open('markus', '?hash=p103');
    await screen.findByText('Angaben zur Person');
  },
  change: () => type('Telefon', '0170'),
  save: () => pressAll('Angaben speichern'),
  fail: how => server.fail(path('person_save'), how),
  rival: () => Object.assign(person(103), { phone: '0151' }),
  // His company was never entered.
  other: () => Object.assign(person(103), { employer: 'sub', employer_name: 'Kranverleih Huber' }),
  remove: () => people(server.state).splice(people(server.state).indexOf(person(103)), 1),
  hasMine: () => people(server.state).some(({ phone }) => phone === '0170'),
  hasRival: () => people(server.state).some(({ phone }) => phone === '0151'),
  hasOther: () => named('İbrahim Şahin')[0]?.employer_name === 'Kranverleih Huber',
});

test('nobody is entered twice, neither after a lost answer nor beside his namesake', async () => {
  await open('markus');
  await press('Person anlegen');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/Vor- und Nachnamen/);
  await type('Name', 'Jan Novák');
  await pressTwice('Speichern', 'person_save');
  await screen.findByText(/schon jemand mit dem Namen Jan Novák/);
  expect(named('Jan Novák')).toHaveLength(1);
  await press('Trotzdem speichern');
  await screen.findByText('Angaben zur Person');
  expect(named('Jan Novák')).toHaveLength(2);
});

test('a new certificate runs as long as its type; its photo alone is sent once more', async () => {
  await open('markus', '?hash=102');
  await press('Nachweis hinzufügen');
  await choose(/^Art des Nachweises/, 'Kranführerschein Mobilkran');
  // Without a date it would be valid for ever.
  await press('Speichern');
  await screen.findByText(/wann der Nachweis ausgestellt wurde/);
  await press(/^Ausgestellt am/);
  await press('Heute');
  phone.picks = [{ uri: 'card', width: 900, height: 600 }];
  await writeBytes('card.jpg', new Uint8Array(4));
  await press('Foto aufnehmen');
  await waitFor(() => expect(screen.getByRole('button', { name: /^Bild.*entfernen|Entfernen/i })).toBeVisible());
  server.fail(path('cert_upload'), 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  const stored = cert(102, 'mobile_crane');
  expect(stored?.valid_until?.slice(0, 4)).toBe(
    String(Number(today().slice(0, 4)) + (today().endsWith('01-01') ? 0 : 1)),
  );
  await press('Speichern');
  await waitFor(() => expect(stored?.file_id).toBe(0));
  expect(posted().filter(each => each.includes('cert_save'))).toHaveLength(1);

  // He has one of that type by now.
  await press('Nachweis hinzufügen');
  await choose(/^Art des Nachweises/, 'Kranführerschein Mobilkran');
  await type('Nachweis-Nr.', 'K-9');
  await press(/^Ausgestellt am/);
  await press('Heute');
  await press('Speichern');
  await screen.findByText(/hat schon einen Nachweis dieser Art/);
  await press('Abbrechen');
  expect(stored?.cert_no).not.toBe('K-9');
});

test('a document alone leaves a verified certificate as it is', async () => {
  const before = { ...cert(101, 'welder') };
  await open('markus', '?hash=101');
  await press('Bearbeiten');
  await press('Speichern');
  await waitFor(() => expect(screen.queryByText('Dokument')).toBeNull());
  expect(posted().filter(each => each.includes('pool'))).toEqual([]);

  await press('Bearbeiten');
  phone.picks = [{ uri: 'card', width: 900, height: 600 }];
  await writeBytes('card.jpg', new Uint8Array(4));
  await press('Aus Galerie');
  await press('Speichern');
  await waitFor(() => expect(cert(101, 'welder')).toEqual({ ...before, file_id: 0 }));
});

twoPeople('a certificate', {
  async open() {
    await open('markus', '?hash=101');
    await press('Bearbeiten');
  },
  change: () => retype('Nachweis-Nr.', 'TR-1'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(path('cert_save'), how),
  rival: () => Object.assign(cert(101, 'welder') ?? {}, { cert_no: 'TR-2' }),
  other: () => Object.assign(cert(101, 'welder') ?? {}, { valid_until: '2035-01-01' }),
  remove: () => Object.assign(person(101), { certs: [] }),
  hasMine: () => cert(101, 'welder')?.cert_no === 'TR-1',
  hasRival: () => cert(101, 'welder')?.cert_no === 'TR-2',
  hasOther: () => cert(101, 'welder')?.valid_until === '2035-01-01',
});

test('the end of a renewed certificate follows, and his own lost answers are no change by a colleague', async () => {
  await open('markus', '?hash=101');
  await press('Bearbeiten');
  await press(/^Ausgestellt am/);
  await press('Heute');
  await pressTwice('Speichern', 'cert_save');
  await waitFor(() => expect(screen.queryByText('Dokument')).toBeNull());
  expect(cert(101, 'welder')).toMatchObject({ issued_on: today(), valid_until: addDays(addMonths(today(), 36), -1) });

  // The server drops the blank that keyboards add.
  await retype('Name', 'Hasan Yıldız ');
  server.fail(path('person_save'), 'lostReply');
  await pressAll('Angaben speichern', 'OK', 'Angaben speichern');
  await screen.findByText('Person gespeichert.');
  expect(person(101).name).toBe('Hasan Yıldız');
});

test('safety verifies what it has seen, and nothing that was changed since', async () => {
  await open('ayse', '?tab=cert');
  await press('İbrahim Şahin', 'link');
  const height = cert(103, 'height');
  await screen.findByText('Wartet auf Prüfung');
  Object.assign(height ?? {}, { valid_until: addDays(today(), 900) });
  await press('Als geprüft bestätigen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  expect(height?.verified_at).toBeUndefined();
  server.fail(path('cert_verify'), 'lostReply');
  await press('Als geprüft bestätigen');
  await screen.findByText('Nachweis ist geprüft.');
  expect(height?.verified_at).toBeDefined();
  await press('Pool');
  await screen.findByRole('tab', { name: /^Zu klären/, selected: true });
  expect(screen.queryByText('İbrahim Şahin')).toBeNull();
});

test('a certificate is asked for once, approved, and entered when it arrives', async () => {
  certRequests(server.state).length = 0;
  await open('markus', '?tab=cert');
  const asked = () => certRequests(server.state).filter(({ person_id }) => person_id === 105);
  // The expired one of a colleague comes first.
  await screen.findAllByRole('button', { name: 'Nachweis anfordern' });
  await press('Nachweis anfordern');
  await type('Notiz', 'Für den Autokran');
  server.fail('/api/certs.php?a=request', 'lostReply');
  await press('Anfordern');
  await screen.findByText('Nachweise angefordert: 1');
  expect(asked()).toMatchObject([{ note: 'Für den Autokran', cert_code: 'mobile_crane' }]);

  await press(/^Angefordert/, 'tab');
  await press('Freigeben');
  await screen.findByText('Freigegeben, wird beantragt');
  const bought = allPurchases(server.state).find(({ id }) => id === asked()[0]?.purchase);
  expect(bought?.st).toBe('appr');

  await press('Nachweis ist da');
  await type('Nachweis-Nr.', 'K-77');
  server.fail(path('req_done'), 'lostReply');
  await press('Speichern');
  await screen.findByText('Nachweis eingetragen.');
  expect(asked()).toMatchObject([{ status: 'done' }]);
  expect(cert(105, 'mobile_crane')).toMatchObject({ cert_no: 'K-77', issued_on: today() });
  expect(cert(105, 'mobile_crane')?.valid_until).not.toBe('');
});

test('what a colleague has asked for by now, for another day, is no request of his own', async () => {
  certRequests(server.state).length = 0;
  await open('markus', '?tab=cert');
  await screen.findAllByRole('button', { name: 'Nachweis anfordern' });
  await press('Nachweis anfordern');
  await type('Notiz', 'Für den Autokran');
  const [selin] = server.state.users;
  for (const id of [105, 107]) {
    const code = person(id).certs[0]?.cert_code ?? '';
    requestCert(server.state, selin as Account, person(id), { pid: HALL, cert_code: code, needed_by: today() });
  }
  for (const _ of 'ab') await pressAll('Anfordern');
  await screen.findByText(/^Inzwischen hat jemand/);
  expect(screen.getByDisplayValue('Für den Autokran')).toBeVisible();
  expect(posted().filter(each => each.includes('certs.php'))).toEqual([]);
});

test('nobody asks for what a colleague has renewed meanwhile', async () => {
  certRequests(server.state).length = 0;
  await open('selin', '?tab=cert');
  await press('Nachweis anfordern');
  for (const each of people(server.state).flatMap(({ certs }) => certs)) each.valid_until = addDays(today(), 700);
  for (const _ of 'ab') {
    await pressAll('Anfordern');
    await screen.findByText(/^Inzwischen hat jemand/);
  }
  expect(certRequests(server.state)).toEqual([]);
});

test('a certificate that a colleague has entered meanwhile is not replaced by another', async () => {
  await open('ayse', '?tab=req');
  await press('Nachweis ist da');
  await type('Nachweis-Nr.', 'MEIN-1');
  for (const request of certRequests(server.state)) {
    request.status = 'done';
    Object.assign(cert(request.person_id, request.cert_code) ?? {}, { cert_no: 'SEIN-1' });
  }
  for (const _ of 'ab') {
    await pressAll('Speichern');
    await screen.findByText(/^Inzwischen hat jemand/);
  }
  expect(posted().filter(each => each.includes('req_done'))).toEqual([]);
});

test('what was renewed by hand stays when its request is ended', async () => {
  const renewed = { cert_no: 'H-77', issued_on: addDays(today(), -3), valid_until: addDays(today(), 700) };
  Object.assign(cert(107, 'height') ?? {}, renewed);
  await open('markus', '?tab=req');
  await press('Nachweis ist da');
  await press('Speichern');
  await screen.findByText('Nachweis eingetragen.');
  expect(cert(107, 'height')).toMatchObject(renewed);
});

test('an account is opened once; where its password got lost, he is told', async () => {
  await open('markus', '?hash=103');
  const accounts = () => server.state.users.filter(user => user.person === 103);
  await press('Konto anlegen');
  await press('Abbrechen');
  expect(accounts()).toEqual([]);
  server.fail(path('account'), 'lostReply');
  await press('Konto anlegen');
  await press('Konto anlegen');
  await screen.findByText(/Vergeben Sie in der Benutzerverwaltung ein neues/);
  await press('OK');
  expect(accounts()).toHaveLength(1);

  server.state.users = server.state.users.filter(user => user.person !== 103);
  await press('Einem Projekt zuordnen');
  await press('Beides');
  await press('Zuordnen');
  await screen.findByText(/ist im Team von 2503/);
  expect(memberIn(person(103), 12)).toMatchObject({ area: '' });
  await press('Konto anlegen');
  await press('Konto anlegen');
  await screen.findByText('Neues Konto');
  expect(screen.getByText(accounts()[0]?.password ?? '-')).toBeVisible();
});

test('whoever has booked hours can only leave; somebody else is deleted', async () => {
  people(server.state).push({
    ...structuredClone(person(102)),
    person_id: 900,
    worker_id: 'w900',
    name: 'Neu Hier',
  });
  await open('markus', '?hash=103');
  await press('Löschen');
  await screen.findByText('Löschen geht nicht: Stunden gebucht');
  await press('Als ausgeschieden eintragen');
  await press('Als ausgeschieden eintragen');
  await screen.findByText('Als ausgeschieden eingetragen.');
  expect(person(103)).toMatchObject({ left_at: today() });
  await press('Arbeitet wieder hier');
  await waitFor(() => expect(person(103).left_at).toBeUndefined());

  await press('Pool');
  await press(/^Neu Hier/, 'link');
  await type('Telefon', '0170');
  server.fail(path('person_save'), 'lostRequest');
  await pressAll('Angaben speichern', 'OK');
  server.fail(path('delete'), 'lostReply');
  await press('Löschen');
  await screen.findByText(/mit allen Nachweisen löschen/);
  // A colleague has just entered his first one.
  Object.assign(person(900), { certs: [{ ...cert(101, 'welder') }] });
  await pressAll('Löschen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(person(900)).toBeDefined();
  await pressAll('OK', 'Löschen', 'Löschen');
  await screen.findByText('Person gelöscht.');
  expect(person(900)).toBeUndefined();
  expect(waitingWork.read()).toEqual({});
});

test('company, trade, type and absence are stored once, though the answer gets lost', async () => {
  await open('markus', '?tab=co');
  await press('Firma anlegen');
  await type('Kurzname', 'Kranverleih Huber');
  await pressTwice('Speichern', 'company_add');
  await screen.findByText('Gespeichert.');
  expect(companies(server.state).filter(({ name }) => name === 'Kranverleih Huber')).toHaveLength(1);

  await press(/^Arten/, 'tab');
  await press('Art anlegen');
  await type('Deutsch', 'Hubarbeitsbühne');
  await type('Gültig (Monate)', '12x');
  await pressTwice('Speichern', 'cert_type_save');
  await waitFor(() => expect(screen.queryByText('Türkisch')).toBeNull());
  const added = certTypes(server.state).slice(8);
  expect(added).toMatchObject([
    { name: ['Hubarbeitsbühne', 'Hubarbeitsbühne', 'Hubarbeitsbühne'], validity_months: 12 },
  ]);

  await press(/^Personen/, 'tab');
  await press(/^İbrahim Şahin/, 'link');
  await choose(/^Beruf/, '+ Neuer Beruf');
  await type('Deutsch', 'Gerüstbauer');
  await pressTwice('Speichern', 'trade_add');
  await press('Angaben speichern');
  await screen.findByText('Person gespeichert.');
  expect(screen.getByRole('button', { name: 'Beruf: Gerüstbauer' })).toBeVisible();

  const before = absences(server.state).length;
  await press('Abwesenheit eintragen');
  await press('Urlaub');
  await pressTwice('Speichern', 'absence');
  await waitFor(() => expect(screen.queryByText('Grund')).toBeNull());
  expect(absences(server.state)).toHaveLength(before + 1);
});

test('an absence that is saved as it was proposed is stored once, also by a sheet that was opened again', async () => {
  const before = absences(server.state).length;
  await open('markus', '?hash=103');
  for (const isHeard of [false, true]) {
    if (!isHeard) server.fail(path('absence'), 'lostReply');
    await pressAll('Abwesenheit eintragen', 'Speichern', 'Schließen');
  }
  expect(absences(server.state)).toHaveLength(before + 1);
});

test('whom a colleague has taken into the team meanwhile stays in his area', async () => {
  await open('markus', '?hash=118');
  await press('Einem Projekt zuordnen');
  join(person(118), HALL, 'site');
  await press('Zuordnen');
  await screen.findByText(/^Barış Taşkıran ist im Team von 2417/);
  expect(memberIn(person(118), HALL)?.area).toBe('site');
});

test('while an absence waits for a line, the next one of the same person begins anew', async () => {
  await open('markus', '?hash=104');
  await screen.findByRole('button', { name: 'Abwesenheit eintragen' });
  server.isOffline = true;
  await pressAll('Abwesenheit eintragen', 'Urlaub', 'Speichern', 'Schließen', 'Später senden');
  await press('Abwesenheit eintragen');
  expect(screen.getByRole('button', { name: 'Krank' })).toBeSelected();
  server.isOffline = false;
  await pressAll('Schließen', 'Ansehen', 'Seite öffnen', 'Speichern');
  expect(absences(server.state).at(-1)).toMatchObject({ person_id: 104, kind: 'leave' });
});

test('a type keeps what a colleague has changed in it meanwhile', async () => {
  await open('markus', '?tab=types');
  const [welder] = certTypes(server.state);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Bearbeiten' }))[0] as ReactTestInstance);
  await retype('Gültig (Monate)', '24');
  Object.assign(welder ?? {}, { name: ['Kaynakçı', 'Schweißer', 'Welder'] });
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(welder).toMatchObject({ validity_months: 24, name: ['Kaynakçı', 'Schweißer', 'Welder'] });
});

test('two new certificates of somebody wait for a line, and both are stored', async () => {
  await open('markus', '?hash=104');
  await screen.findByRole('button', { name: 'Nachweis hinzufügen' });
  server.isOffline = true;
  for (const [kind, no] of [
    ['Arbeiten in der Höhe', 'H-1'],
    ['Ersthelfer', 'E-1'],
  ] as const) {
    await press('Nachweis hinzufügen');
    await choose(/^Art des Nachweises/, kind);
    await type('Nachweis-Nr.', no);
    await press(/^Ausgestellt am/);
    await pressAll('Heute', 'Speichern', 'Schließen', 'Später senden');
  }
  server.isOffline = false;
  for (const _ of 'ab') await pressAll('Ansehen', 'Seite öffnen', 'Speichern');
  expect(
    person(104)
      .certs.map(({ cert_no }) => cert_no)
      .sort(),
  ).toEqual(['E-1', 'H-1']);
});

test('a type in use is only taken out of use, an unused one is deleted', async () => {
  await open('markus', '?tab=types');
  const buttons = await screen.findAllByRole('button', { name: 'Löschen' });
  await userEvent.press(buttons[0] as ReactTestInstance);
  await screen.findByText(/lässt sich nicht löschen/);
  expect(screen.queryAllByRole('button', { name: 'Löschen' })).toHaveLength(buttons.length);
  await press('Nicht mehr verwenden');
  await press('Wieder verwenden');
  await screen.findByText('Die Art ist wieder in Verwendung.');
});

test('whoever may only read changes nothing', async () => {
  await open('okan', '?hash=103');
  await screen.findByText('Angaben zur Person');
  expect(screen.getByLabelText('Telefon')).toHaveProp('editable', false);
  for (const name of ['Angaben speichern', 'Bearbeiten', 'Löschen', 'Abwesenheit eintragen', 'Konto anlegen']) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }
  expect(screen.queryByText('Geburtsdatum')).toBeNull();
});

test('the printed list names everybody who works here, whatever the filter shows', async () => {
  person(103).left_at = today();
  const app = await open('okan');
  await type('Name, Beruf, Nachweis suchen', 'Radu');
  await press('PDF');
  await waitFor(() => expect(app.getPathname()).toBe('/docview'));
  const html = docNow()?.html ?? '';
  expect(html).toContain('Donau Montagebau GmbH &amp; Co. KG (2)');
  expect(html).toContain('Hasan Yıldırım');
  expect(html).not.toContain('İbrahim Şahin');
});

seenWhole('a certificate that is deleted', {
  open() {
    Object.assign(cert(101, 'welder') ?? {}, { cert_no: 'K 135' });
    return open('markus', '?hash=p101');
  },
  async decide() {
    await pressAll('OK');
    // The one below them is about himself.
    await userEvent.press(screen.getAllByRole('button', { name: 'Löschen' })[0] as ReactTestInstance);
    await pressAll('Löschen');
  },
  stored: () => cert(101, 'welder'),
  isDone: () => !cert(101, 'welder'),
  hidden: ['note', 'updated_by', 'verified_at', 'verified_by'],
});
