import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

/** The part of the sample that most has happened to. */
const path = '/part?pid=7&kind=group&id=g16';

export const pictures: Picture[] = [
  { name: 'part', path },
  { name: 'part-position', path: '/part?pid=7&kind=pos&id=p5' },
  { name: 'part-worker', path, user: 'mehmet' },
  { name: 'part-readonly', path, user: 'ayse' },
  { name: 'part-nok', path, steps: page => press(page, called('part.nok')) },
  { name: 'part-defect', path, steps: page => press(page, /^(Mangel melden|Eksik \/ hasar bildir|Report defect)/) },
  {
    name: 'part-missing',
    path,
    steps: async page => {
      await press(page, /^(Mangel melden|Eksik \/ hasar bildir|Report defect)/);
      await press(page, called('Eksik'));
      await page.getByRole('checkbox').click();
      await press(page, called('Kaydet'));
    },
  },
  { name: 'part-write', path, steps: page => press(page, called('Parçaya not yaz')) },
  {
    name: 'part-saved',
    path,
    width: 360,
    steps: async page => {
      await press(page, called('part.ok'));
      await press(page, called('Kaydet'));
      await page.locator('[aria-live=polite]', { hasText: /gespeichert|kaydedildi|saved/ }).waitFor();
    },
  },
  { name: 'part-shop', path: `${path}&tab=shop` },
  { name: 'part-quality', path: `${path}&tab=quality` },
  { name: 'part-site', path: `${path}&tab=site` },
  { name: 'part-history', path: `${path}&tab=history` },
];
