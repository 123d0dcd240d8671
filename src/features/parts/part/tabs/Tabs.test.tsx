import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../../standin/inTests';
import { inspections } from '../../../../../standin/quality/inspections';
import Part from '../Part';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const STORY = 'kind=group&id=g16';
const open = (user: string, part = STORY) => openApp(user, `/part?pid=7&${part}`, { part: Part });

const goTo = (name: RegExp) => userEvent.press(screen.getByRole('tab', { name }));

test('a project manager follows what is open, what happened last, and the positions', async () => {
  await open('markus');
  await press('Alle Schritte fertig');
  screen.getByText(/^fertig am .* · Ingrid Löwenstein$/);
  screen.getByText('Zurückerhalten');

  await goTo(/^Allgemein/);
  await press('Nicht OK · Qualität');
  screen.getByText('Offene NCR — Qualitätsschritt und Versand warten.');
  // Of five inspections one has failed, and one is still due.
  for (const text of ['NCR-034 · offen', /^bis /]) expect(screen.getAllByText(text)).toHaveLength(1);
  // "Nicht OK" is also the name of a button.
  for (const text of ['Mangel — offen', 'Nicht OK']) expect(screen.getAllByText(text)).toHaveLength(2);
  expect(screen.queryByText(/Entwurf/)).toBeNull();
  screen.getByText(/^Montagefehler · Verantwortlich: Emre Çağlayan — 12 mm/);

  await goTo(/^Baustelle/);
  await press('Die Mängel stehen unter Qualität.');
  screen.getByText('Qualitätsschritte');

  await goTo(/^Allgemein/);
  await press(/^Gesamter Verlauf/);
  await press(/^Mängel · 4$/);
  expect(screen.getAllByText('Mangel gemeldet')).toHaveLength(3);
  expect(screen.queryByText(/^Notiz · /)).toBeNull();

  await goTo(/^Allgemein/);
  await press('801');
  await press('Diese Position wird in Baugruppe ST-8 geführt');
  await screen.findByText('5 offene Punkte');
});

test('an inspection whose answer gets lost is begun once; when it is done, a press begins another', async () => {
  const app = await open('petra', `${STORY}&tab=quality`);
  const all = inspections(server.state, 7);
  const n = all.length + 1;
  const back = () => act(() => router.back());
  const begin = async () => {
    server.fail('/api/inspections.php', 'lostReply');
    await press('Prüfung starten');
    await press('OK');
    await screen.findByText(`D-${all.at(-1)?.seq}`);
  };
  await begin();
  await press('Prüfung starten');
  await waitFor(() => expect(app.getPathname()).toBe('/inspect'));
  expect(all).toHaveLength(n);
  back();

  await begin();
  expect(all).toHaveLength(n + 1);
  Object.assign(all.at(-1) ?? {}, { status: 'failed', done_at: '2030-05-06 10:00' });
  const repeat = `Nachprüfung D-${all.at(-1)?.seq}`;
  act(() => router.push('/inspect'));
  back();
  await screen.findByRole('button', { name: repeat });
  await press('Prüfung starten');
  await waitFor(() => expect(all).toHaveLength(n + 2));
  back();
  await press(repeat);
  await waitFor(() => expect(all).toHaveLength(n + 3));
});

test('a part of which next to nothing is known has all its tabs', async () => {
  const known = {
    unit: { id: 'g16', kind: 'group', label: 'ST-8' },
    prog: {},
    steps: [{ key: 'kes', name: 'Sägen' }],
    pct: { kes: null },
    ncr: { 'fr:1': {} },
    qual: { stages: [{ key: 'm', name: 'Maße' }], locked: true },
  };
  const lists = ['comments', 'reports', 'inspections', 'log', 'work', 'ship', 'revs'];
  const reply = { ...known, ...Object.fromEntries(lists.map(name => [name, [{ id: 1, seq: 1, kind: 'defect' }]])) };
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) =>
    /part\.php.*a=get/.test(String(address)) ? Response.json(reply) : fetch(address, init);
  await open('markus');
  await screen.findByText('Noch keine Kontrolle');
  for (const name of [/^Fertigung/, /^Qualität/, /^Baustelle/, /^Verlauf/, /^Allgemein/]) {
    await goTo(name);
    expect(screen.getByRole('tab', { name })).toBeSelected();
  }
});

test('a worker reads of a part to which nothing has happened yet, and of nothing else', async () => {
  await open('mehmet', 'kind=pos&id=m1');
  await screen.findByText('Keine offenen Punkte.');
  const alarms =
    /\d offene|\S ›$|^Überfällig|^storniert|^fertig am|^Projektregel|^Kundenrevision|^Positionen der|erfassen$|^Planen$/;
  for (const name of [/^Fertigung/, /^Qualität/, /^Baustelle/, /^Allgemein/]) {
    await goTo(name);
    expect(screen.queryByText(alarms)).toBeNull();
  }
  await goTo(/^Qualität/);
  for (const text of ['Keine Mängel.', 'Keine Prüfungen.']) screen.getByText(text);
  expect(screen.queryByRole('button', { name: 'Prüfung starten' })).toBeNull();
  await goTo(/^Baustelle/);
  screen.getByText('Noch auf keiner Ladeliste.');
  await goTo(/^Verlauf/);
  screen.getByText('Noch nichts zu diesem Teil.');
});
