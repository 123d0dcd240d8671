import type { Picture } from '../../../../e2e/picture';

const path = '/schedule?pid=7';

export const pictures: Picture[] = [
  { name: 'schedule', path },
  {
    name: 'schedule-end',
    path,
    steps: page => page.getByText(/^(Projekttermine|Proje tarihleri|Project dates)$/).scrollIntoViewIfNeeded(),
  },
  { name: 'schedule-wide', path, width: 900 },
  {
    name: 'schedule-upload',
    path,
    steps: page => page.getByRole('button', { name: /^(Datei hochladen|Dosya yükle|Upload file)$/ }).click(),
  },
  { name: 'schedule-none', path: '/schedule?pid=12' },
];
