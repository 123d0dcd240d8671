import { act, render, renderHook, screen, userEvent } from '@testing-library/react-native';
import { View } from 'react-native';
import { setLang } from '@/core/texts';
import { opened } from '@/platform/__mocks__/links';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { entryForHref } from '@/shell/links/resolve';
import { setUnread } from '@/shell/nav/unread';
import { standinInTest } from '../../standin/inTests';
import { Bell } from './Bell';
import { hasMIcon } from './hasMIcon';
import { LegalLinks } from './LegalLinks';
import { ListRow } from './ListRow';
import { MetaList } from './MetaList';
import { menuKey, routeOf } from './menuKey';
import { ncrRequestCode } from './ncr/ncrRequestCode';
import { fmtPct, fmtShort, phaseNames } from './projectFigures';
import { Rich } from './Rich';
import { useInlineAsk } from './useInlineAsk';
import { enableWebPush } from './webPush';

beforeEach(() => {
  setLang('de');
});

test.each([
  ['/project.php?id=7&tab=asama', 'projectstages', 'stages', 'stages'],
  ['/project_setup.php?step=bom', 'setupbom', 'setup', 'setup'],
  ['/inspections.php?iq=lot', 'lotinsp', 'inspect', 'inspections'],
  ['/purchasing.php', 'purchase', 'purchase', 'purchasing'],
  ['/risks.php', 'risks', 'risks', 'risks'],
  ['/abnahme.php', null, null, null],
])('the menus know %s by its key', (href, screen, inProject, inCompany) => {
  const row = entryForHref(href);
  expect([routeOf(row), menuKey(row), menuKey(row, 'global')]).toEqual([screen, inProject, inCompany]);
});

test('names of icons and codes of requests', () => {
  expect(['bell', '', 'constructor'].map(hasMIcon)).toEqual([true, false, false]);
  expect([7, 1234].map(ncrRequestCode)).toEqual(['ST-007', 'ST-1234']);
});

test('a project in little room', () => {
  expect([null, 0, 61.24, 99.97].map(fmtPct)).toEqual(['—', '0 %', '61,2 %', '100 %']);
  expect(['2030-05-03', ''].map(fmtShort)).toEqual(['03.05.30', '—']);
  expect(phaseNames().kapanis).toBe('Abschluss');
});

test('labels stand with their values, and none without one', () => {
  const rows = [
    ['Mängel', 0],
    ['Prüfer', ''],
    ['Notiz', null],
  ] as const;
  render(<MetaList rows={rows} />);
  expect(screen.getAllByText(/./).map(text => text.props.children)).toEqual(['Mängel', '0']);
});

test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0)', /Home-Bildschirm/],
  ['Mozilla/5.0 (X11; Linux)', /anderen versuchen/],
])('the browser %s says what would help', async (userAgent, help) => {
  Object.assign(globalThis, { navigator: { userAgent } });
  await expect(enableWebPush()).rejects.toThrow(help);
});

test('the bell counts what is unread and leads there; support opens in the browser', async () => {
  standinInTest('de');
  const app = await openApp('markus', '/library', {
    library: () => (
      <>
        <Bell />
        <LegalLinks light />
      </>
    ),
  });
  await press('Support', 'link');
  expect(opened.at(-1)).toMatch(/destek\.php$/);
  act(() => setUnread(3));
  await press('Benachrichtigungen, 3 ungelesen');
  expect(app.getPathname()).toBe('/notifications');
});

test('a link in a text of the server opens its screen', async () => {
  standinInTest('de');
  const html = '10 offen: <a href="/ncr.php?pid=7">NCR</a>';
  const app = await openApp('markus', '/library', { library: () => <Rich html={html} /> });
  await press('NCR', 'link');
  expect(app.getPathname()).toBe('/ncr');
});

test('a second question takes the first as declined', async () => {
  const { result } = renderHook(useInlineAsk);
  const answers: Promise<boolean>[] = [];
  const [, ask] = result.current;
  act(() => void answers.push(ask('Löschen?', 'HT-1', 'Löschen'), ask('Löschen?', 'HT-2', 'Löschen')));
  render(<View>{result.current[0]}</View>);
  expect(screen.queryByText(/HT-1/)).toBeNull();
  await userEvent.press(screen.getByRole('button', { name: 'Löschen' }));
  expect(await Promise.all(answers)).toEqual([false, true]);
});

test('only a row that does something is a button', async () => {
  const onPress = jest.fn();
  render(
    <>
      <ListRow id="B-204" title="Hauptträger" onPress={onPress} />
      <ListRow title="Nur zu lesen" />
    </>,
  );
  await userEvent.press(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
