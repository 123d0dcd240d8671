import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

/** The part of the sample that most has happened to. */
const path = '/part?pid=7&kind=group&id=g16';

const press = (name: RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();

export const pictures: Picture[] = [
  { name: 'part', path },
  { name: 'part-position', path: '/part?pid=7&kind=pos&id=p5' },
  { name: 'part-worker', path, user: 'mehmet' },
  { name: 'part-readonly', path, user: 'ayse' },
  { name: 'part-nok', path, steps: press(called('part.nok')) },
  { name: 'part-defect', path, steps: press(/^(Mangel melden|Eksik \/ hasar bildir|Report defect)/) },
  {
    name: 'part-missing',
    path,
    steps: async page => {
      await press(/^(Mangel melden|Eksik \/ hasar bildir|Report defect)/)(page);
      await press(called('Eksik'))(page);
      await page.getByRole('checkbox').click();
      await press(called('Kaydet'))(page);
    },
  },
  { name: 'part-write', path, steps: press(/^(Notiz zum Teil|Parçaya not yaz|Note on the part)$/) },
  {
    name: 'part-saved',
    path,
    width: 360,
    steps: async page => {
      await press(called('part.ok'))(page);
      await press(called('Kaydet'))(page);
      await page.locator('[aria-live=polite]', { hasText: /gespeichert|kaydedildi|saved/ }).waitFor();
    },
  },
  { name: 'part-shop', path: `${path}&tab=shop` },
  { name: 'part-quality', path: `${path}&tab=quality` },
  { name: 'part-site', path: `${path}&tab=site` },
  { name: 'part-history', path: `${path}&tab=history` },
];
