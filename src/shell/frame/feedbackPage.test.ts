import { setLang } from '@/core/texts';
import { sideMenu } from '../../../standin/menus';
import { freshState } from '../../../standin/state';
import { feedbackPage } from './feedbackPage';

setLang('de');
const state = freshState();
const [admin] = state.users;
const side = admin ? sideMenu(state, { ...admin, lang: 'de' }) : null;

test.each([
  ['ncr', { pid: '7', open: '12' }, '/ncr.php?pid=7&open=12', 'NCR', 'NCR'],
  ['web', { href: '/abnahme.php?pid=7#a', pid: '7', title: 'X' }, '/abnahme.php?pid=7#a', 'Abnahme', 'Abnahme'],
  ['web', { href: '/foo.php?x=1', title: 'Plan' }, '/foo.php?x=1', 'Plan', 'Plan'],
  ['web', { href: '/foo.php?x=1' }, '/foo.php?x=1', '', '/foo.php'],
  ['notifications', { from: 'ü 5', hash: 'top', n: '2' }, '/app/notifications?from=ü 5&n=2', '', '/app/notifications'],
])('feedback from %s %j is about %s', (name, params, url, label, page) => {
  expect(feedbackPage(side, { name, params })).toEqual({ url, label, page });
});
