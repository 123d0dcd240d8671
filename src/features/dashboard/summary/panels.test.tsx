import { render, screen, userEvent } from '@testing-library/react-native';
import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import type { SummaryContext } from '@/features/dashboard/model';
import { readOverview } from '@/features/dashboard/records';
import { type OutputRow, type Purchase, type QualityRow, readSummary } from '@/features/dashboard/summaryRecords';
import { standinInTest } from '../../../../standin/inTests';
import { BuyingPanel } from './BuyingPanel';
import { CurvesPanel } from './CurvesPanel';
import { QualityPanel } from './QualityPanel';
import { SafetyPanel } from './SafetyPanel';
import { SpeedPanel } from './SpeedPanel';

let hall: SummaryContext;

beforeAll(async () => {
  setLang('de');
  await standinInTest().signIn('markus');
  await loadWebDict(['hg.', 'ov.', 'common.', 'gn.']);
  hall = {
    overview: readOverview(await api('/api/overview.php?a=get&pid=7')),
    summary: readSummary(await api('/api/overview.php?a=summary&pid=7')),
    focus: 'pm',
    pid: 7,
    mayOpen: () => true,
  };
});

const given = (change: object): SummaryContext => ({ ...hall, summary: readSummary({ ...hall.summary, ...change }) });

test('the curves of a project name what they show, and without a plan say why there are none', () => {
  render(<CurvesPanel context={hall} />);
  screen.getByText(/^Stand KW \d+\. Werkstatt KW \d+–\d+ \(\d+ % der Arbeit\), Baustelle KW \d+–\d+ \(\d+ %\)\.$/);
  screen.getByText('Ist');
  screen.getByRole('link', { name: 'Stunden' });
  const { view, curves } = hall.summary;
  screen.rerender(
    <CurvesPanel
      context={given({ curves: { ...curves, weeks: [] }, dates: {}, view: { ...view, links: {} } })}
      area="site"
    />,
  );
  screen.getByText(/^Stand KW \d+\. Baustelle geplant: ohne Termine\.$/);
  screen.getByText(/sobald Termine geplant sind/);
  expect(screen.queryByRole('link')).toBeNull();
});

test.each<[string, Partial<OutputRow>, string]>([
  ['half above plan', { unit: 'm2', real: 3, plan: 2 }, '3,00 m²/Std.  Plan 2,00 · +50 %'],
  ['on plan', { unit: 'kg', real: 31.4, plan: 31.4 }, '31 kg/Std.  Plan 31 · 0 %'],
  ['below plan', { unit: 'kg', real: 4.5, plan: 6 }, '4,5 kg/Std.  Plan 6,0 · −25 %'],
  ['without a unit', { unit: '', real: 4.5, plan: null }, '4,50 kg/Std.  ohne Plan'],
  ['not begun', { unit: 'adet', real: null, plan: 0.03 }, '—  Plan 0,03'],
])('output %s', (_case, row, expected) => {
  const rows = [{ name: 'Stahl', real: null, plan: null, ...row }];
  render(<SpeedPanel context={given({ speed: { shop: rows } })} areas={['shop']} />);
  screen.getByText(expected, { normalizer: text => text.replaceAll('\u00a0', ' ') });
});

test('who may set the speeds gets there from the output', async () => {
  const openSettings = jest.fn();
  render(<SpeedPanel context={hall} areas={['shop', 'site']} onSettings={openSettings} />);
  await userEvent.press(screen.getByRole('button', { name: 'Einstellungen' }));
  expect(openSettings).toHaveBeenCalled();
  screen.rerender(
    <SpeedPanel
      context={given({ speed: { ...hall.summary.speed, can_cfg: false } })}
      areas={['shop']}
      onSettings={openSettings}
    />,
  );
  expect(screen.queryByRole('button')).toBeNull();
});

test.each<[string, Partial<QualityRow>, string, string]>([
  ['getting worse', { bad4: 2 }, 'Quote insgesamt: 6 %', 'Vorige 4 Wochen: 5 % jetzt höher · Offene NCR: 1'],
  ['never made', { n: 0, bad: 0, np: 0 }, 'Quote insgesamt: 0 %', 'Vorige 4 Wochen: — · Offene NCR: 1'],
])('checks %s', (_case, change, rate, recent) => {
  const row = { name: 'Maße', n: 100, bad: 6, n4: 20, bad4: 1, np: 40, badp: 2, open: 1, ...change };
  const qual = { site: { rows: [row], rework_h: 12, open_total: 1 } };
  render(<QualityPanel context={given({ qual })} area="site" />);
  screen.getByText(new RegExp(`${rate}$`));
  screen.getByText(recent);
  screen.getByText('Nacharbeit: 12 Std.');
});

test('orders say what is late, and a state without a name of its own shows as it came', () => {
  const order: Purchase = {
    no: 'BA-1',
    title: 'HEB 300',
    qty: 8200,
    unit: 'kg',
    status: 'delivered',
    need: '2030-05-06',
  };
  const rows = [order, { ...order, no: 'BA-2', status: 'customs', late: true, supplier: 'Huber', eta: '2030-05-09' }];
  const k = { open: 1, late: 1, week: 0, choose: 0, month: 2, month_got: 1 };
  render(<BuyingPanel context={given({ buy: { k, rows } })} />);
  screen.getByText('BA-1 · HEB 300 8.200\u00a0kg');
  screen.getByText('Bedarf: 06.05. · Lieferant: — · Liefertermin: —');
  screen.getByText('customs');
  screen.getByText('überfällig');
  screen.getByText('Bedarf: 06.05. · Lieferant: Huber · Liefertermin: 09.05.');
});

test('safety compares the month with the one before', () => {
  const rows = [
    { key: 'finding', month: 3, open: 1, prev: 5, last: '2030-05-06' },
    { key: 'accident', month: 0, open: 0, prev: 0, last: null },
  ];
  const k = { audits: 0, findings: 1, incidents: 0, accidents: 0, days: null, certs: 0 };
  render(<SafetyPanel context={given({ hse: { k, rows } })} />);
  screen.getByText('Arbeitsschutzmängel');
  screen.getByText('Monat: 3 · offen: 1 · Vormonat: 5 · zuletzt: 06.05.');
  screen.getByText('Monat: 0 · offen: 0 · Vormonat: 0 · zuletzt: —');
});
