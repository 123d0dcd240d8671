import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/productivity?pid=7';

const scrollTo = (title: RegExp) => async (page: Page) => {
  await page.getByRole('heading', { name: title }).evaluate(heading => heading.scrollIntoView());
};

export const pictures: Picture[] = [
  { name: 'productivity', path },
  { name: 'productivity-types', path, steps: scrollTo(/GEWERK|İŞ TÜRÜ|WORK TYPE/) },
  {
    name: 'productivity-rates',
    path,
    steps: async page => {
      await scrollTo(/NACH BEREICH|ALAN BAZINDA|BY AREA/)(page);
      await page.getByText(called('ÜRETKENLİK')).scrollIntoViewIfNeeded();
    },
  },
  {
    name: 'productivity-lowered',
    path,
    steps: async page => {
      const item = { group_id: 'g1', step_key: 'kay_ana', work_date: '2030-05-06' };
      for (const [pct, reason] of [[100], [70, 'Naht an der Kopfplatte nachschweißen']]) {
        const data = { items: [{ ...item, pct, reason }], source: 'app' };
        await page.request.post('/api.php?action=steel_save_group_progress&pid=7', { data });
      }
      await page.reload();
      await page.getByText(called('YENİ')).scrollIntoViewIfNeeded();
    },
  },
  {
    name: 'productivity-failed',
    path,
    steps: async page => {
      await page.request.post('/_standin/fault', { data: { path: '/api.php?action=steel_get_all', fault: 'broken' } });
      await page.reload();
    },
  },
  {
    name: 'productivity-no-hours',
    path,
    steps: async page => {
      await page.route('**/api.php?action=steel_pro*', route => route.abort());
      await page.getByRole('button', { name: /Letzte 7|Son 7|Last 7/ }).click();
    },
  },
];
