import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'login', user: '' },
  { name: 'login-wide', user: '', width: 1280 },
  {
    name: 'login-refused',
    user: '',
    steps: async page => {
      await page.locator('input').first().fill('markus.brandstaetter@tavik-stahlbau.example');
      await page.locator('input').last().fill('x');
      await page.locator('input').last().press('Enter');
      await page.locator('[aria-live=polite]', { hasText: /\w/ }).waitFor();
    },
  },
  { name: 'password', user: 'jonas' },
];
