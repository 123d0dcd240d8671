import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

const path = '/hse?pid=7';
// Each is found in whatever year it is.
const planned = `${path}&tab=tr&id=8`;
const accident = `${path}&id=401`;

export const pictures: Picture[] = [
  { name: 'safety', path, user: 'ayse', height: 2300 },
  { name: 'safety-company', path: '/hse', user: 'selin', height: 1900 },
  { name: 'safety-reporter', path, user: 'mehmet', height: 1400 },
  { name: 'safety-trainings', record: /^(UW|U|T)-\d+/, path: `${path}&tab=tr`, user: 'markus', height: 2300 },
  { name: 'safety-statistics', path: '/hse?tab=stat', user: 'ayse', height: 3000 },
  { name: 'safety-incident', path: accident, user: 'ayse', height: 1500 },
  {
    name: 'safety-edit',
    path: accident,
    user: 'ayse',
    height: 2200,
    steps: page => press(page, called('common.edit')),
  },
  { name: 'safety-quick', path, user: 'mehmet', height: 1100, steps: page => press(page, called('hse.btn_quick')) },
  { name: 'safety-training', path: planned, user: 'ayse', height: 1300 },
  {
    name: 'safety-plan',
    path: `${path}&tab=tr`,
    user: 'ayse',
    height: 1900,
    async steps(page) {
      await press(page, called('hse.btn_plan'));
      await press(page, called('hse.att_team_all'));
      await press(page, called('hse.tr_cert', ': '));
      await page.getByRole('radio', { name: called('hse.topic.height') }).click();
    },
  },
  {
    name: 'safety-done',
    path: planned,
    user: 'ayse',
    height: 1100,
    async steps(page) {
      await press(page, called('Kapat'));
      await press(page, called('hse.tr_done_btn'));
    },
  },
  { name: 'safety-list-page', path: planned, user: 'ayse', steps: page => press(page, called('hse.pdf_att')) },
  {
    name: 'safety-report-page',
    path: accident,
    user: 'ayse',
    height: 1100,
    steps: page => press(page, /^PDF$/),
  },
  {
    name: 'safety-month-page',
    path: '/hse?tab=stat',
    user: 'ayse',
    steps: page => press(page, called('hse.mr_title')),
  },
];
