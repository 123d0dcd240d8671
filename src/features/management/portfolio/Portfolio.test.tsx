import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { clearDataCache } from '@/core/data/cache';
import { store } from '@/core/deviceStore';
import { money } from '@/core/written';
import type { CoCode } from '@/shared/rich/records';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { finances } from '../../../../standin/finance/finances';
import { standinInTest } from '../../../../standin/inTests';
import { projectFigures } from '../../../../standin/management/projects';
import { isLate, ncrs } from '../../../../standin/ncr/ncrs';
import { filesOf } from '../../../../standin/projects/office';
import { Portfolio } from './Portfolio';
import type { PortfolioData } from './records';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  clearDataCache();
  // Pressing "Name" in the first test stores an order; left there, it would decide how the cards
  // lie in the next test.
  store.del('pf.mgSort');
});

function View() {
  const [co, setCo] = useState<CoCode>('');
  return <Portfolio co={co} onChoose={setCo} />;
}

const open = () => openApp('selin', '/management', { management: View });
const cards = () => screen.getAllByRole('link', { name: /^\d{4} · / });
/**
 * Reads the state at the moment of the call, so the same call gives another amount once a finance
 * item is added.
 */
const costOf = (pid: number) => money(projectFigures(server.state, pid).cost, 'whole');

test('every project shows what its own pages say, in the order that was chosen last', async () => {
  // Project 15 gets the late NCRs of project 7 as well, which is why the line about 3 overdue ones
  // is expected twice.
  ncrs(server.state, 15).push(...ncrs(server.state, 7).filter(isLate));
  const app = await open();
  // The photos are the last section, and the sections come after the cards. Waiting for them lets
  // the queries below look only once.
  await screen.findByText('Fotos');
  const [first, second] = cards();
  expect(first).toHaveTextContent(/^2417/);
  expect(second).toHaveTextContent(/^2619/);
  screen.getByText(costOf(7));
  expect(screen.getAllByText(/^3 NCR über der Frist/)).toHaveLength(2);
  screen.getByText(/^Doppelt verplant/);
  expect(screen.queryByText('Keine laufenden Projekte.')).toBeNull();
  expect(screen.queryByText('Beträge sehen nur Berechtigte.')).toBeNull();

  // Has to be read before the push, or it would already hold the extra 900,000.
  const before = costOf(7);
  finances(server.state, 7).items.push({
    id: 99,
    kind: 'actual',
    category: 'other',
    title: 'Neue Gründung',
    amount: 900_000,
    date: '2020-01-02',
    supplier: '',
    note: '',
  });
  // The choice must outlive the page: it is made here, the page is unmounted, and the new one has
  // to take the order from the device.
  await press('Name');
  app.unmount();
  await open();
  await screen.findByText(costOf(7));
  expect(screen.queryByText(before)).toBeNull();
  expect(screen.getAllByText(/€ über Budget$/)).toHaveLength(2);
  expect(cards()[1]).toHaveTextContent(/^2503/);

  // The cost cell leads to `/project.php?id=7#pnl`, which is expected to end on the app's own
  // `/pnl`.
  await userEvent.press(screen.getByText(costOf(7)));
  await waitFor(() => expect(app.getPathname()).toBe('/pnl'));
});

test('what is missing can be entered, and unfolded', async () => {
  const app = await open();
  await press(/^Fehlende Angaben \(4\)/);
  expect(screen.queryByText('Auftragssumme')).toBeNull();
  await press(/^Fehlende Angaben/);
  await press(/^Firmen und Verantwortliche/, 'link');
  await waitFor(() => expect(app.getSearchParams()).toMatchObject({ pid: '15', step: 'resp' }));
});

test('no company stands over the figures of another one', async () => {
  await open();
  await screen.findByText(costOf(7));
  // Only the request for this company fails. The figures of the whole group were loaded before,
  // and they must give way to the error.
  server.fail('/api/home.php?a=mgmt&co=tavik_tr', 'broken');
  await press('TAVIK TR');
  await screen.findByText(/^Laden fehlgeschlagen/);
  expect(screen.queryByText(costOf(7))).toBeNull();
  await press('Erneut versuchen');
  await screen.findByText(costOf(12));
  expect(cards()).toHaveLength(1);

  for (const { entry } of filesOf(server.state)) entry.completed = true;
  await press('TAVIK DE');
  await screen.findByText('Keine laufenden Projekte.');
  expect(screen.queryByText('Personalkapazität')).toBeNull();
});

test('whoever may not see money gets the rest, whatever else the server leaves out', async () => {
  // Kept because the replacement calls it; `fetch` itself would by then be the replacement and
  // call itself without end.
  const real = fetch;
  globalThis.fetch = async (address, init) => {
    const reply = await real(address, init);
    if (!String(address).includes('a=mgmt')) return reply;
    const data: PortfolioData = await reply.json();
    // Takes the money out of each project and keeps two of them for the reply below, where figures
    // come as texts and lists as null.
    const [first, second] = data.projects.map(({ money, cat_used, ...project }) => project);
    return Response.json({
      ...data,
      projects: [
        { ...first, pct: '5.25', nt: { appr: '3' }, hind: { open: '0', days: 4 }, crew: null, crew_p: null },
        { ...second, chip: null, miss: null, curve: null, nt: null, plan_pct: null },
      ],
      piping_n: '2',
      any_nt: null,
      any_money: null,
      sum: null,
      cost_cats: null,
      cap: null,
      hours: [],
      ncr: null,
      photos: null,
    });
  };
  const app = await open();
  await screen.findByText('Noch keine Fotos.');
  screen.getByText(/ t · \+2 im Stillstand$/);
  screen.getByText('Beträge sehen nur Berechtigte.');
  // Without `nt.money` the cell has its plain label, not the one about approved amounts.
  screen.getByText('Nachträge');
  // `open` is "0" here, so the cell takes its second text, which still tells the 4 days.
  screen.getByText('Verzug in Tagen: 4');
  screen.getByText('Niemand ist doppelt verplant.');
  expect(screen.queryByText(/€|Kosten|Ergebnis|Genehmigte/)).toBeNull();
  await press(/^Personal diese Woche/);
  await waitFor(() => expect(app.getSearchParams()).toMatchObject({ step: 'manpower' }));
});
