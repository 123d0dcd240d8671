/*
 * Lists two crew routes, each with the user and height for its picture.
 */
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'crew-certs', path: '/projcerts?pid=7', user: 'selin', height: 2000 },
  { name: 'crew-workers', path: '/workers?pid=7', user: 'selin', height: 2000 },
];
