import { render, screen, userEvent } from '@testing-library/react-native';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import type { OverviewContext } from '@/features/dashboard/model';
import { type IssueItem, readOverview, type WeekItem } from '@/features/dashboard/records';
import { type CertGap, readCertGaps } from '@/features/people/model/gaps';
import { standinInTest } from '../../../../standin/inTests';
import { CertGaps } from './CertGaps';
import { Issues } from './Issues';
import { Recent } from './Recent';
import { Week } from './Week';

beforeAll(async () => {
  setLang('de');
  await standinInTest().signIn('markus');
  await loadWebDict(['ov.', 'cg.', 'common.']);
});

const today = '2030-05-07';

const context = (given: object, focus = 'pm'): OverviewContext => ({
  overview: readOverview({ project: {}, today, can: { track: true }, kpi: {}, ...given }),
  focus,
  pid: 7,
  mayOpen: () => true,
});

const times = <T,>(count: number, item: T) => Array.from({ length: count }, () => item);

describe('this week', () => {
  const show = (week: object) => render(<Week context={context({ this_week: { kw: 19, ...week } })} />);

  test('a long list is cut, and the rest is one press away', () => {
    const item: WeekItem = { kind: 'part', label: 'ST-5 Stütze', kg: 1240, date: '2030-05-06', pct: 40 };
    show({ starts: times(11, item) });
    expect(screen.getAllByText('TEIL')).toHaveLength(8);
    screen.getByRole('link', { name: '3 weitere' });
    screen.getByText('Diese Woche wird nichts fertig.');
  });

  test('fewer people than planned stand out, and plans of two kinds are told apart', () => {
    show({
      crew: {
        shop: { plan_src: 'setup', plan: 5, actual: 3, hours: 112.5 },
        site: { plan_src: 'stages', plan: 0, actual: 4 },
      },
    });
    screen.getByText('Werkstatt 3 / 5 Pers.');
    screen.getByText('Baustelle 4 Pers.');
    screen.getByText('Plan: Werkstatt aus den Projektdaten, Baustelle aus dem Abschnittsplan');
  });
});

test('open items: five of each, and a day late at least', () => {
  const task: IssueItem = { no: 112, title: 'Anker nachmessen', due: '2030-05-05', late: true };
  const check: IssueItem = { no: 'P-58', label: 'Schweißnähte', area: 'site', due: today, late: true };
  const issues = { tasks: { open: 7, items: times(7, task) }, insp: { open: 1, items: [check] }, ncr: { open: 0 } };
  render(<Issues context={context({ issues })} />);
  expect(screen.getAllByText('05.05. · 2 Tg. überfällig')).toHaveLength(5);
  screen.getByRole('link', { name: '2 weitere' });
  screen.getByText('07.05. · 1 Tag überfällig');
  screen.getByText('Baustelle');
  screen.getByText('Keine offenen NCR.');
});

test('what was recorded today says when, unless only the day is known', () => {
  const item = { kind: 'daily', title: 'Bautagebuch', day: '2030-05-06', at: `${today} 09:15` };
  render(
    <Recent
      context={context({ recent: { items: [item, { ...item, kind: 'ship', date_only: true }] } })}
      filter="all"
    />,
  );
  screen.getByText('Bautagebuch · 06.05.');
  screen.getByText('Heute 09:15');
  screen.getByText('Heute');
  // The view has a filter, the user hasn't.
  screen.rerender(<Recent context={context({ recent: { items: [item] } })} filter="shop" />);
  const nothing = 'In den letzten 14 Tagen nichts erfasst.';
  screen.getByText(nothing);
  const photos = [{ thumb: '/a.jpg', label: 'ST-5' }];
  screen.rerender(<Recent context={context({ recent: { photos } })} filter="all" />);
  expect(screen.queryByText(nothing)).toBeNull();
});

test('certificates: the rest unfolds', async () => {
  const gap: Partial<CertGap> = { cert_name: 'Ersthelfer', kind: 'short', min: 2, have: 1 };
  const rows = times(6, gap).map((row, i) => ({ ...row, key: String(i) }));
  render(<CertGaps gaps={readCertGaps({ rows })} pid={7} />);
  expect(screen.getAllByText('2 nötig, 1 vorhanden')).toHaveLength(5);
  await userEvent.press(screen.getByRole('button', { name: 'Alle 6 anzeigen' }));
  expect(screen.getAllByText('2 nötig, 1 vorhanden')).toHaveLength(6);
  screen.rerender(<CertGaps gaps={readCertGaps({ requirements: true })} pid={7} />);
  screen.getByText('Alle nötigen Nachweise liegen vor.');
});
