import type { Picture } from '../../../../e2e/picture';

const steps: Picture['steps'] = page =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2000 });

export const pictures: Picture[] = [
  { name: 'crew-certs', path: '/projcerts?pid=7', user: 'selin', steps },
  { name: 'crew-workers', path: '/workers?pid=7', user: 'selin', steps },
];
