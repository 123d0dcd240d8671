import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { today, workday } from '../../../../standin/days';

const at = (view: string, day = today(), id = 31) => `/serial?id=${id}&v=${view}&d=${day}`;
const yesterday = workday(today(), -1);

export const pictures: Picture[] = [
  { name: 'serial-output', path: at('work'), user: 'markus' },
  { name: 'serial-output-past', path: at('work', yesterday), user: 'markus', height: 1900 },
  {
    name: 'serial-output-typed',
    path: at('work'),
    user: 'markus',
    height: 1900,
    async steps(page) {
      await page.getByLabel(/^GP-1100\s/).fill('42');
      await page.getByLabel(/^HV-M20-70\s/).fill('12,5');
    },
  },
  { name: 'serial-hours', path: at('puantaj', yesterday), user: 'markus', height: 1900 },
  {
    name: 'serial-hours-typed',
    path: at('puantaj', yesterday),
    user: 'markus',
    height: 1900,
    async steps(page) {
      await page.getByLabel(/^Tobias Grünwald\s/).fill('7,5,5');
      await page.getByLabel(called('common.delete', ': Piotr')).click();
    },
  },
  { name: 'serial-hours-none', path: at('puantaj'), user: 'markus' },
  {
    name: 'serial-hours-people',
    path: at('puantaj', yesterday),
    user: 'markus',
    steps: page =>
      page
        .getByRole('button', { name: called('p5.ser.add_person', '') })
        .first()
        .click(),
  },
];
