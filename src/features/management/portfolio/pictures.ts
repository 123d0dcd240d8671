/*
 * Lists the pictures to take of the projects tab: all companies, the same with scrolling down to
 * the charts, and one company alone.
 */
import type { Picture } from '../../../../e2e/picture';
import { scroll } from '../../../../e2e/scroll';

const picture = (name: string, co = '', height = 2900): Picture => ({
  name,
  path: `/management?tab=prj&co=${co}`,
  user: 'selin',
  height,
});

export const pictures: Picture[] = [
  picture('portfolio'),
  {
    ...picture('portfolio-charts'),
    height: 3600,
    steps: scroll,
  },
  picture('portfolio-company', 'tavik_tr', 5200),
];
