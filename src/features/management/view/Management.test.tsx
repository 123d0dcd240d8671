import { act, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, type } from '@/shell/frame/testing/press';
import { pause } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { projectFigures } from '../../../../standin/management/projects';
import { passed } from '../../../../standin/management/risks/warnings';
import { isLate, ncrs } from '../../../../standin/ncr/ncrs';
import { filesOf } from '../../../../standin/projects/office';
import { figure } from '../../../../standin/words';
import Management from './Management';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (query = '', user = 'friederike') => openApp(user, `/management${query}`, { management: Management });

const VIEW = '/api/yonetim_view.php';

const pullDown = () => act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());

/** What the view was asked for last. */
const asked = () => server.received.findLast(({ path }) => path.startsWith(VIEW))?.path.split('?')[1];

test('the manager sees which projects need him, and goes from a warning to the project', async () => {
  await open();
  await screen.findByText('Projekte mit Handlungsbedarf');
  expect(asked()).toBeUndefined();
  await press(/Logistikzentrum Regensburg/);
  await screen.findByText('3 NCR über der Frist');
  expect(asked()).toBe('tab=risk&p=7');
  await press('Alle Risiken', 'link');
  await screen.findByText('Alle Bereiche');
});

test('a filter stays in its tab, and a tick once taken away stays away', async () => {
  await open('?tab=risk&co=');
  await press('Nur Projekte mit Warnungen', 'checkbox');
  await waitFor(() => expect(asked()).toBe('tab=risk&only=0'));
  await pause();
  await choose('Alle Projektleiter', 'Markus Brandstätter');
  await waitFor(() => expect(asked()).toBe('tab=risk&pm=2&only=0'));
  await pause();
  expect(screen.queryByText(/2619 · Vordach/)).toBeNull();
  await press('Nur Projekte mit Warnungen', 'checkbox');
  await waitFor(() => expect(asked()).toBe('tab=risk&pm=2&only=1'));
  await pause();
  await press(/^3 NCR/);
  await press('Alle Risiken', 'link');
  await screen.findByText('Alle Bereiche');
  expect(asked()).toContain('pm=2');
});

test('a group without projects has an answer in every tab', async () => {
  for (const { entry } of filesOf(server.state)) entry.completed = true;
  server.state.projects = [];
  await open('?tab=prj');
  await screen.findByText('Keine laufenden Projekte.');
  for (const [tab, answer] of [
    ['Übersicht', 'Keine Projekte in dieser Auswahl.'],
    ['Risiken', 'Keine offenen Warnungen'],
    ['Maßnahmen', 'Noch keine Maßnahmen.'],
    ['Ergebnis', 'Keine Projekte in dieser Auswahl.'],
    ['Kapazität', 'Niemand ist doppelt verplant'],
    ['Fertig', 'Keine abgeschlossenen Projekte in dieser Auswahl.'],
  ] as const) {
    await press(tab, 'tab');
    await screen.findByText(answer);
  }
});

test('a second choice keeps the first, and what is typed stays, though the answer is still on its way', async () => {
  await open('?tab=done');
  await screen.findByText(/^2311/);
  const real = fetch;
  let answer = () => {};
  const turn = new Promise<void>(resolve => {
    answer = resolve;
  });
  globalThis.fetch = async (...request) => turn.then(() => real(...request));
  await choose('Alle Projektarten', 'Stahlbau');
  await choose('Alle Jahre', /^20/);
  screen.getByLabelText('Stahlbau');
  await type('Projekt oder Kunde', 'wurz');
  await act(async () => answer());
  await waitFor(() => expect(asked()).toMatch(/^tab=done&tur=celik&yr=20\d\d$/));
  await pause();
  expect(screen.getByLabelText('Projekt oder Kunde').props.value).toBe('wurz');
});

test('when a project is out of danger, the others stay folded as they were', async () => {
  ncrs(server.state, 15).push(...ncrs(server.state, 7).filter(isLate));
  await open('?tab=risk');
  await press(/^2417/);
  const over = { at: today(), by: 'Selin', how: 'Erledigt', lv: 'y' as const };
  Object.assign(passed(server.state, 7), { slip: over, hours: over, ncr: over, tasks: over });
  await pullDown();
  expect(screen.queryByText(/^2417/)).toBeNull();
  expect(screen.getByRole('button', { name: /^2619/ })).toBeExpanded();
  expect(screen.getByRole('button', { name: /^2503/ })).toBeCollapsed();
});

test('what is typed but not sent goes with the next choice, and not into another tab', async () => {
  await open('?tab=done');
  await type('Projekt oder Kunde', 'wurzburg');
  await choose('Alle Projektarten', 'Stahlbau');
  await waitFor(() => expect(asked()).toBe('tab=done&tur=celik&s=wurzburg'));
  await screen.findByText('2311 · Fußgängerbrücke Würzburg');
  await pause();
  await type('Projekt oder Kunde', 'x');
  await press('Suchen');
  await screen.findByText('Keine abgeschlossenen Projekte in dieser Auswahl.');

  await type('Projekt oder Kunde', 'yz');
  await press('TAVIK DE');
  await waitFor(() => expect(asked()).toContain('co=tavik_de'));
  await pause();
  expect(screen.getByLabelText('Projekt oder Kunde').props.value).toBe('wurzburgx');
});

test('the company rules the figures, the portfolio under them and the other tabs', async () => {
  await open('?tab=prj&co=tavik_tr');
  const portfolios = () => server.received.filter(({ path }) => path.startsWith('/api/home.php?a=mgmt'));
  const portfolio = () => portfolios().at(-1)?.path;
  await screen.findAllByText(/2503 · Şişli/);
  expect(portfolio()).toContain('co=tavik_tr');
  const { length } = portfolios();
  await pullDown();
  expect(portfolios()).toHaveLength(length + 1);
  await press('TAVIK DE');
  await screen.findAllByText(/2417 · Logistikzentrum/);
  await waitFor(() => expect(portfolio()).toContain('co=tavik_de'));
  expect(asked()).toBe('tab=prj&co=tavik_de');
  await press('Ergebnis', 'tab');
  await waitFor(() => expect(asked()).toBe('tab=kar&co=tavik_de'));
  const cost = figure('de', projectFigures(server.state, 7).cost);
  expect(await screen.findAllByText(`${cost}\u00a0€`)).toHaveLength(2);
});

test('figures of another tab never stand for those that did not come', async () => {
  await open('?tab=kar');
  await screen.findByText('Verbrauch und Fortschritt');
  server.fail(VIEW, 'lostRequest');
  await press('Kapazität', 'tab');
  await screen.findByText('Erneut versuchen');
  expect(screen.getByRole('tab', { name: 'Kapazität' })).toBeSelected();
  await press('Erneut versuchen');
  await screen.findByText('Vorhanden');
  expect(screen.queryByText('Verbrauch und Fortschritt')).toBeNull();
});

test('nobody else sees it, neither here nor on paper', async () => {
  await open('', 'markus');
  await pause();
  expect(screen.queryByText(/2417|€/)).toBeNull();
  expect((await fetch('/management.php?rapor=1')).status).toBe(403);
});

test('on paper there is what puts the projects at risk', async () => {
  await server.signIn('friederike');
  const paper = async (query: string) => (await fetch(`/management.php${query}`)).text();
  expect(await paper('?co=tavik_tr')).not.toContain('Logistikzentrum');
  expect(await paper('')).not.toContain('3 NCR über der Frist');
  expect(await paper('?rapor=1')).toContain('3 NCR über der Frist');
});

test('what the server leaves out, or has invented since, breaks nothing', async () => {
  const real = fetch;
  const blocks = [
    { t: 'head', title: 'Neue Sicht' },
    { t: 'hologram', items: [{ x: 1 }] },
    { t: 'kpis' },
    {
      t: 'panel',
      kids: [{ t: 'bars', items: null }, { t: 'dl', items: [{ k: 'Anteil', v: '140\u00a0%' }] }, { t: 'table' }],
    },
    {
      t: 'table',
      head: ['Projekt'],
      rows: [{ cells: null }, { cells: [{ text: 'Halle' }, { links: [{ text: 'nur ein Link' }] }] }],
    },
    {
      t: 'filters',
      items: [
        {
          k: 'select',
          name: 'pm',
          value: '2',
          options: [
            [0, 'Alle'],
            [2, 'Markus'],
          ],
        },
        { k: 'select', value: '1', options: null },
      ],
    },
    { t: 'link', text: 'Nirgendwohin', href: '#unten' },
    { t: 'link', text: 'Woanders', q: { tab: 'kap', '#': 'x', p: '', only: 0 } },
  ];
  globalThis.fetch = async (address, init) =>
    String(address).includes(VIEW) && !String(address).includes('kap')
      ? Response.json({ blocks, js: [] })
      : real(address, init);
  await open();
  await screen.findByText('Neue Sicht');
  screen.getByText('Halle');
  screen.getByText('Markus');
  expect(screen.queryByText('nur ein Link')).toBeNull();
  await press('Nirgendwohin', 'link');
  await press('Woanders', 'link');
  await screen.findByText('Vorhanden');
  expect(asked()).toBe('tab=kap&only=0');
});
