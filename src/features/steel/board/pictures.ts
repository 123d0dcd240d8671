import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [{ name: 'board', path: '/board?pid=7' }];
