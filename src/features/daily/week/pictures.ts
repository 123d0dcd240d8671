import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = (view: string) => `/daily?pid=7&hash=/${view}`;

export const pictures: Picture[] = [
  { name: 'week', path: path('hafta') },
  { name: 'week-whole', path: path('hafta'), height: 8000 },
  {
    name: 'week-approve',
    path: path('hafta'),
    steps: page => press(page, called('day.approve')),
  },
  {
    name: 'week-typed',
    path: path('hafta'),
    async steps(page) {
      await press(page, called('day.bulk_fill'));
      await press(page, /^(ST|TR|PF)-\d/);
      await page.getByLabel(/ · /).first().fill('40');
    },
  },
  {
    name: 'week-stage',
    path: path('hafta'),
    async steps(page) {
      await press(page, called('day.stg_pick', ': '));
      await page.getByRole('radio').nth(1).click();
    },
  },
  {
    name: 'week-saved',
    path: path('hafta'),
    user: 'emre',
    async steps(page) {
      await press(page, called('day.bulk_fill'));
      await press(page, called('common.save'));
      await page.getByText(/^(Gespeicherte|Kaydedildi|Entries)/).waitFor();
    },
  },
  { name: 'week-foreman', path: path('hafta'), user: 'emre', height: 6000 },
  { name: 'week-reader', path: path('hafta'), user: 'friederike', height: 6000 },
  { name: 'week-plain', path: '/daily?pid=15&hash=/hafta', user: 'selin', height: 6000 },
  { name: 'week-year', path: path('ozet'), height: 2000 },
  { name: 'week-manual', path: path('elle'), height: 1700 },
];
