import { setLang } from '@/core/texts';
import { sideMenu } from '../../../standin/menus';
import { freshState } from '../../../standin/state';
import { crumbsOf } from './crumbs';

setLang('de');
const state = freshState();
const [admin] = state.users;
const side = admin && sideMenu(state, { ...admin, lang: 'de' });

const HALL = 'Start > 2417 Logistikzentrum Regensburg – Halle 3';

// In brackets: a step that isn't a link.
test.each<[name: string, pid: number, title: string, trail: string, href?: string]>([
  ['ncr', 7, '', `${HALL} > (Qualität) > NCR`],
  ['ncr', 7, 'ncr', `${HALL} > (Qualität) > NCR`],
  ['ncr', 7, 'NCR 14', `${HALL} > (Qualität) > NCR > (NCR 14)`],
  ['hse', 7, '', `${HALL} > (Arbeitssicherheit)`],
  ['meetings', 7, '', `${HALL} > (Planung) > Besprechungen`],
  ['reminders', 7, '', `${HALL} > (Planung) > Besprechungen > Erinnerungen`],
  ['customers', 0, '', 'Start > Kunden'],
  ['notifications', 0, 'Mitteilungen', 'Start > (Mitteilungen)'],
  ['ncr', 99, ' ', 'Start'],
  ['web', 7, '', `${HALL} > (Qualität) > NCR`, '/ncr.php?pid=7#a'],
  ['web', 0, '', 'Start > Kunden', '/customers.php'],
])('the way to %s of project %i titled "%s": %s', (name, pid, title, trail, href = '') => {
  const here = { name, pid, params: pid ? { pid: String(pid) } : {} };
  const crumbs = side && crumbsOf(side, here, title, href).crumbs;
  expect(crumbs?.map(({ label, href }) => (href ? label : `(${label})`)).join(' > ')).toBe(trail);
});
