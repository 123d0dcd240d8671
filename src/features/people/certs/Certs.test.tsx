import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { openHref } from '@/shell/links/openHref';
import { standinInTest } from '../../../../standin/inTests';
import { certRequests } from '../../../../standin/people/certRequests';
import { certTypes } from '../../../../standin/people/certTypes';
import { certOf, personWith } from '../../../../standin/people/people';
import { requirements } from '../../../../standin/people/requirements';
import { tasks } from '../../../../standin/tasks/tasks';
import CertAudit from './CertAudit';
import Certs from './Certs';
import type { Audit } from './records';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus', path = '/certs?pid=7') => openApp(user, path, { certs: Certs, certaudit: CertAudit });

const certificate = (person: number, code: string) => {
  const found = personWith(server.state, person);
  return found && certOf(found, code);
};

/** Opens somebody's certificates. */
async function openPerson(name: string, button = 'Bearbeiten') {
  await type('Name, Beruf, Firma suchen', name);
  await waitFor(() => expect(screen.getAllByRole('button', { name: button })).toHaveLength(1));
  await press(button);
}

async function takePhoto() {
  phone.picks = [{ uri: 'card', width: 900, height: 600 }];
  await writeBytes('card.jpg', new Uint8Array(4));
  await press('Foto aufnehmen');
  await pause();
}

/** The server's answers to such requests are others. */
function answer<Reply>(path: string, change: (reply: Reply) => unknown) {
  const { fetch } = globalThis;
  globalThis.fetch = (async (address: string, init: RequestInit) => {
    const response = await fetch(address, init);
    return address.includes(path) ? Response.json(change((await response.json()) as Reply)) : response;
  }) as typeof fetch;
}

test('a search without accents finds him, and a changed note leaves a colleague’s renewal alone', async () => {
  await open();
  await openPerson('yildirim');
  await press('Bearbeiten');
  await type('Notiz', 'Original im Ordner 3');
  Object.assign(certificate(101, 'welder') ?? {}, { valid_until: '2035-01-31' });
  await press('Speichern');
  expect(await screen.findByText(/^Nachweis gespeichert|^Gespeichert/)).toBeTruthy();
  expect(certificate(101, 'welder')).toMatchObject({ valid_until: '2035-01-31', note: 'Original im Ordner 3' });
});

test('while a certificate is changed, its stored document opens', async () => {
  const file_id = server.state.files.push(new File(['x'], 'card.jpg')) - 1;
  Object.assign(certificate(101, 'welder') ?? {}, { file_id });
  await open();
  await openPerson('yildirim');
  await press('Bearbeiten');
  await press('Dokument öffnen');
  await waitFor(() =>
    expect(server.received.at(-1)?.path).toMatch(/certs\.php\?a=file&person_id=101&cert_code=welder/),
  );
  expect(screen.queryByLabelText('Notiz')).toBeNull();
});

test('what he lacks comes first in the form, which asks until when it is valid', async () => {
  await open();
  await screen.findByText('Tobias Grünwald · EN ISO 9606-1 · 135 (MAG)');
  await openPerson('Grunwald');
  await press('Nachweis hinzufügen');
  await screen.findByText('EN ISO 9606-1 · 135 (MAG) — benötigt');
  await type('Nachweis-Nr.', 'A 1');
  await pressAll('Speichern');
  // Nobody knows yet until when it is valid.
  expect(certificate(102, 'welder')).toBeUndefined();
});

test('a new type whose answer got lost is there once', async () => {
  await open('ayse');
  const before = certTypes(server.state).length;
  await openPerson('yildirim');
  await press('Nachweis hinzufügen');
  await choose(/^Art des Nachweises/, '+ Neue Art');
  await type('Name der neuen Art', 'Drehmoment');
  server.fail('/api/people.php?a=cert_type_add', 'lostReply');
  await pressAll('Hinzufügen', 'Hinzufügen');
  expect(certTypes(server.state)).toHaveLength(before + 1);
});

test('of several who could get it one is chosen; a request is no second purchase', async () => {
  await open();
  const before = certRequests(server.state).length;
  const [button] = await screen.findAllByRole('button', { name: 'Anfordern' });
  await userEvent.press(button as never);
  server.fail('/api/certs.php?a=request', 'lostReply');
  await pressAll('Anfordern', 'Anfordern');
  expect(certRequests(server.state)).toHaveLength(before + 1);
});

test('of several, whoever has got his certificate meanwhile is asked for no second one', async () => {
  const cranes = requirements(server.state, 7).find(({ area, cert_code }) => area + cert_code === 'shopmobile_crane');
  Object.assign(cranes ?? {}, { min: 3 });
  await open();
  const [, button] = await screen.findAllByRole('button', { name: 'Anfordern' });
  await userEvent.press(button as never);
  await choose(/^Für wen/, /^Gökhan/);
  const before = certRequests(server.state).length;
  personWith(server.state, 114)?.certs.push({ cert_code: 'mobile_crane' });
  await pressAll('Anfordern', 'Anfordern');
  expect(certRequests(server.state)).toHaveLength(before);
});

test('after a request the register is loaded once, and so are the gaps', async () => {
  await open();
  const [button] = await screen.findAllByRole('button', { name: 'Anfordern' });
  await userEvent.press(button as never);
  const loads = () =>
    ['a=list', 'a=gaps'].map(action => server.received.filter(({ path }) => path.includes(action)).length);
  await pressAll('Anfordern');
  const requested = server.received.findIndex(({ path }) => path.includes('a=request'));
  server.received.splice(0, requested);
  await screen.findByText(/^Anforderung S-443/);
  expect(loads()).toEqual([1, 1]);
});

test('birth data goes with the person for whom it was entered', async () => {
  const [yusuf, goekhan] = [110, 114].map(id => Object.assign(personWith(server.state, id) ?? {}, { birth_place: '' }));
  await open();
  const [, button] = await screen.findAllByRole('button', { name: 'Anfordern' });
  await userEvent.press(button as never);
  await pressAll('Anfordern');
  await screen.findByText('Wählen Sie, für wen der Nachweis ist.');
  await pressAll('OK');
  await choose(/^Für wen/, /^Yusuf/);
  await type('Geburtsort', 'Gebze');
  await choose(/^Für wen/, /^Gökhan/);
  await type('Geburtsort', 'Bursa');
  await pressAll('Anfordern');
  expect([yusuf?.birth_place, goekhan?.birth_place]).toEqual(['', 'Bursa']);
});

test('the audit gives a gap to whoever leads the area, once', async () => {
  await open('markus', '/certaudit');
  const before = tasks(server.state).length;
  const [button] = await screen.findAllByRole('button', { name: 'Aufgabe vergeben' });
  await userEvent.press(button as never);
  await screen.findByText(/Werkstattleiter|Bauleiter/);
  server.fail('/api/certs.php?a=action', 'lostReply');
  await pressAll('Aufgabe vergeben', 'Aufgabe vergeben');
  expect(tasks(server.state)).toHaveLength(before + 1);
  await screen.findByText(/kümmert sich darum/);
});

twoPeople('a certificate', {
  async open() {
    await open();
    await openPerson('yildirim');
    await press('Bearbeiten');
  },
  change: () => retype('Nachweis-Nr.', 'TR-1'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/certs.php?a=save', how),
  rival: () => Object.assign(certificate(101, 'welder') ?? {}, { cert_no: 'TR-2' }),
  other: () => Object.assign(certificate(101, 'welder') ?? {}, { valid_until: '2035-01-01' }),
  remove: () => Object.assign(personWith(server.state, 101) ?? {}, { certs: [] }),
  hasMine: () => certificate(101, 'welder')?.cert_no === 'TR-1',
  hasRival: () => certificate(101, 'welder')?.cert_no === 'TR-2',
  hasOther: () => certificate(101, 'welder')?.valid_until === '2035-01-01',
});

test('a new certificate whose document failed gets that with the next press, and no second one is made', async () => {
  await open();
  await openPerson('Grunwald');
  await press('Nachweis hinzufügen');
  await press(/^Ausgestellt am/);
  await press('Heute');
  await takePhoto();
  server.fail('/api/certs.php?a=upload', 'lostRequest');
  await pressAll('Speichern', 'Speichern');
  expect(personWith(server.state, 102)?.certs).toMatchObject([{ cert_code: 'welder', file_id: 0 }]);
  expect(server.received.filter(({ path }) => path.includes('a=save'))).toHaveLength(1);
});

test('a document alone leaves a certificate verified, whatever its dates', async () => {
  const before = Object.assign(certificate(101, 'welder') ?? {}, { issued_on: '2033-01-01' });
  const expected = { ...before, file_id: 0 };
  await open();
  await openPerson('yildirim');
  await press('Bearbeiten');
  await takePhoto();
  await press('Speichern');
  await screen.findByText('Nachweis gespeichert.');
  expect(certificate(101, 'welder')).toEqual(expected);
});

test('safety verifies what it has seen; deleting asks, and its lost answer is none', async () => {
  const height = Object.assign(certificate(103, 'height') ?? {}, { verified_at: undefined });
  await open('ayse');
  await openPerson('Sahin');
  await screen.findByRole('button', { name: 'Als geprüft bestätigen' });
  Object.assign(height, { cert_no: 'H-2' });
  await pressAll('Als geprüft bestätigen', 'OK');
  expect(height.verified_at).toBeUndefined();
  await pressAll('Als geprüft bestätigen');
  expect(height.verified_at).toBeDefined();

  await pressAll('Löschen', 'Abbrechen');
  expect(certificate(103, 'height')).toBeDefined();
  server.fail('/api/certs.php?a=delete', 'lostReply');
  await pressAll('Löschen', 'Löschen');
  expect(certificate(103, 'height')).toBeUndefined();
  expect(screen.queryByText('Vorgang nicht abgeschlossen')).toBeNull();
});

test('what waits for one certificate stays when another one is deleted', async () => {
  personWith(server.state, 101)?.certs.push({ cert_code: 'mobile_crane' });
  await open();
  await openPerson('yildirim');
  const pressOf = async (place: number, name: string) =>
    userEvent.press((await screen.findAllByRole('button', { name })).at(place) as never);
  await pressOf(-2, 'Bearbeiten');
  await type('Notiz', 'Original im Ordner 3');
  server.fail('/api/certs.php?a=save', 'lostRequest');
  await pressAll('Speichern', 'Schließen', 'Später senden');
  await press('Bearbeiten');
  await pressOf(-1, 'Löschen');
  await pressAll('Löschen');
  expect(personWith(server.state, 101)?.certs).toMatchObject([{ cert_code: 'welder' }]);
  await screen.findByText(/wartet auf Versand/);
});

test('who may only read sees no way to change, verify or request', async () => {
  await open('emre');
  await screen.findByText('Nur Berechtigte können Nachweise ändern.');
  expect(screen.queryByRole('button', { name: 'Anfordern' })).toBeNull();
  expect(screen.queryByRole('tab', { name: 'Lücken' })).toBeNull();
  await openPerson('yildirim', 'Ansehen');
  await screen.findByText('geprüft von Selin Aydın');
  for (const name of ['Bearbeiten', 'Löschen', 'Nachweis hinzufügen', 'Als geprüft bestätigen'])
    expect(screen.queryByRole('button', { name })).toBeNull();
});

test('a gap that a colleague has given to somebody stays with him, also at the second press', async () => {
  await open('markus', '/certaudit');
  const before = tasks(server.state).length;
  const [button] = await screen.findAllByRole('button', { name: 'Aufgabe vergeben' });
  await userEvent.press(button as never);
  await screen.findByText(/Werkstattleiter|Bauleiter/);
  answer<Audit>('a=audit', ({ rows: [first, ...others], ...audit }) => ({
    ...audit,
    rows: [{ ...first, action: { who: 'Emre', due: '2040-01-05' } }, ...others],
  }));
  await pressAll('Aufgabe vergeben', 'OK', 'Aufgabe vergeben', 'OK');
  expect(tasks(server.state)).toHaveLength(before);
});

test.each([
  ['markus', '/certs.php?f=pend', 'a=list', 'Ungeprüft', 'Hasan Yıldırım'],
  // Quality begins with its own group.
  ['ingrid', '/certs.php?v=audit&pid=7', 'a=audit&pid=7', 'Bedienung', 'Ersthelfer'],
])('%s follows a link to %s', async (user, link, request, selected, hidden) => {
  await open(user, '/');
  await act(async () => void openHref(link));
  await screen.findByRole('button', { name: new RegExp(selected), selected: true });
  expect(screen.queryByText(hidden)).toBeNull();
  expect(server.received.filter(({ path }) => path.includes('certs.php'))).toMatchObject([
    { path: `/api/certs.php?${request}` },
  ]);
});

test('answers with nulls, zeros and unknown words are shown all the same', async () => {
  const gap = { cert_code: 'x', cert_name: 'Prüfer', apply_missing: ['birth_date'], requests: null, candidates: null };
  answer('a=gaps', () => ({
    can: null,
    counts: null,
    area: null,
    rows: [
      { ...gap, key: 'a', kind: 'short', person_id: 0, min: '2', have: null, need: '2' },
      { ...gap, key: 'b', kind: 'odd', person_id: 5, name: 'Otto', apply_missing: null, request: { pr_status: null } },
    ],
  }));
  answer('a=list', () => ({
    kpi: null,
    can: null,
    projects: null,
    cert_types: [{ code: 'a', name: 'Kran (bis 5 t) (neu)' }],
    requirements: [{ cert_code: 'x', area: null, missing: null }],
    people: [
      { id: 1, name: 'Anna', certs: [{ cert_code: 'a' }, { cert_code: 'b', state: 'expired' }], missing: null },
      { id: 2, name: null, trade: null, certs: null, missing: [{ code: 'm' }, { code: 'm' }] },
    ],
  }));
  await open();
  await screen.findByText('Otto · Prüfer');
  await screen.findByText('2 nötig, 0 vorhanden');
  expect(screen.getAllByText(/^(b|Kran|m)$/).map(({ props }) => props.children)).toEqual(['b', 'Kran', 'm']);
});

seenWhole('a certificate that is deleted', {
  async open() {
    await open();
    await openPerson('yildirim');
  },
  decide: () => pressAll('OK', 'Löschen', 'Löschen'),
  stored: () => certificate(101, 'welder'),
  isDone: () => !certificate(101, 'welder'),
  hidden: ['verified_at'],
});
